/*
 * Shows a pressable row for each evidence rule and, once a row is pressed, the dialog in which
 * that rule's evidence is entered. The evidence belongs to the parent: rows and dialog read the
 * same `evidence`, `form` and `known`, and changes go up through `onChange`. The list itself holds
 * just the id of the open rule. Each row works out its edge, tick and summary from the evidence
 * and the progress of its uploads.
 */
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';

import { type ProgramRule } from '@/contract/evidence';
import { useTexts } from '@/i18n/useTexts';

import { Icon } from '../Icon';
import { images } from '../images';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { Touchable } from '../Touchable';
import { useProgress } from '../uploads';
import { type Gathered, isDone, isHighlighted } from './checks';
import { type ChangeEvidence, depthsOf, photosOf, ruleInputs } from './evidence';
import { RuleDialog } from './RuleDialog';

interface Props extends Omit<Gathered, 'rule'> {
  rules: readonly ProgramRule[];
  onChange: ChangeEvidence;
  /** Returns a note to show below the photos in a rule's dialog. */
  noteFor?: (rule: ProgramRule) => string | undefined;
}

/** Lists the evidence that a programme requires. Each rule is a row that opens a dialog. */
export function EvidenceList({ rules, onChange, noteFor, ...gathered }: Props) {
  // Holds the id rather than the rule, so the dialog gets the current object when `rules` changes,
  // and disappears if the id is no longer among them.
  const [openId, setOpenId] = useState<number>();
  const openRule = rules.find(({ id }) => id === openId);

  function open({ id }: ProgramRule) {
    const { form, known } = gathered;
    // Fills in every depth when `unused` is set and the original depth is known: with 3 depths and
    // an original of 8, the evidence gets ['8', '8', '8']. `DepthFields` locks its inputs under
    // the same condition, so the user couldn't type them.
    if (known?.unused && known.originalDepth) {
      const depths = Array.from({ length: form.depths }, () => String(known.originalDepth));
      onChange((now) => ({ ...now, depths }));
    }
    // The dialog copies the depths into its own state once, when it mounts, so the prefill above
    // has to happen in the same press.
    setOpenId(id);
  }

  // The dialog is keyed by the rule's id, so another rule gets a fresh dialog instead of the typed
  // values of the previous one.
  return (
    <View style={styles.list}>
      {rules.map((rule) => (
        <RuleRow key={rule.id} rule={rule} {...gathered} onPress={() => open(rule)} />
      ))}
      {openRule && (
        <RuleDialog
          key={openRule.id}
          rule={openRule}
          {...gathered}
          note={noteFor?.(openRule)}
          onChange={onChange}
          onClose={() => setOpenId(undefined)}
        />
      )}
    </View>
  );
}

function RuleRow({ onPress, ...gathered }: Gathered & { onPress: () => void }) {
  const { t, label } = useTexts();
  const { rule, evidence, form } = gathered;
  const inputs = ruleInputs(rule, form);
  const photos = photosOf(evidence, rule);
  const progress = useProgress(photos);
  const failed = progress.some(({ error }) => error);
  // An upload with neither an address nor an error is still running.
  const uploading = progress.some(({ address, error }) => !address && !error);
  // The checks count photos whatever became of their upload, so a failure has to cancel both the
  // edge and the tick here.
  const highlighted = isHighlighted(gathered) && !failed;
  const done = isDone(gathered) && !failed;

  // Leaves out empty fields: ['5', '', '6'] becomes "5 / 6".
  const depths = depthsOf(evidence, form).filter(Boolean).join(' / ');
  // Entries that the rule doesn't ask for, or that are still empty, are falsy and get filtered out
  // below. A `limitCount` of 0 is shown as 1, the same limit that the dialog uses.
  const facts = [
    inputs.photos && `${photos.length}/${Math.max(1, rule.limitCount)}`,
    inputs.depths && depths && `${depths} ${t('tread_depth.mm')}`,
    inputs.mileage && evidence.mileage && `${evidence.mileage} ${t('validate.km')}`,
  ];
  // A failed upload replaces the facts, both on screen and in the row's accessibility label.
  const state = failed ? t('image_upload_fail') : facts.filter(Boolean).join('  ·  ');
  const picture = photos[0]?.uri ?? rule.coverImageUrl;

  return (
    <Touchable
      label={[rule.name, rule.mandatory && label('required'), state].filter(Boolean).join(', ')}
      onPress={onPress}
      style={styles.row}
    >
      <View style={[styles.edge, highlighted && styles.highlighted, failed && styles.failed]} />
      <View style={styles.texts}>
        <Text>
          {rule.name}
          {rule.mandatory && <Text style={styles.star}>{'\u00a0*'}</Text>}
        </Text>
        {state !== '' && <Text style={[styles.state, failed && styles.error]}>{state}</Text>}
      </View>
      {done && <Icon source={images.duihaoYellowIcon} size={18} />}
      {inputs.photos && (
        <View style={styles.round}>
          {picture && (
            <Image
              source={{ uri: picture }}
              alt=""
              style={[styles.picture, photos.length === 0 && styles.cover]}
            />
          )}
          {uploading && (
            <ActivityIndicator aria-label={t('loading')} color={colors.text} style={styles.busy} />
          )}
        </View>
      )}
    </Touchable>
  );
}

/**
 * The row's minimum height is derived from this diameter, so the circle fits in it.
 */
const round = wp(54);

const styles = StyleSheet.create({
  list: { gap: hp(10) },
  row: {
    alignItems: 'center',
    backgroundColor: colors.panel,
    borderRadius: wp(12),
    flexDirection: 'row',
    gap: wp(12),
    minHeight: round + hp(20),
    overflow: 'hidden',
    paddingRight: wp(12),
  },
  edge: { alignSelf: 'stretch', backgroundColor: colors.grey, width: 4 },
  highlighted: { backgroundColor: colors.accent },
  failed: { backgroundColor: colors.error },
  texts: { flex: 1, gap: hp(4), paddingVertical: hp(10) },
  star: { color: colors.accent },
  state: { ...type.small, color: colors.faint },
  error: { color: colors.error },
  round: {
    backgroundColor: colors.box,
    borderRadius: round / 2,
    height: round,
    overflow: 'hidden',
    width: round,
  },
  picture: { height: '100%', width: '100%' },
  // Fades the rule's cover image so that it isn't mistaken for the user's photo.
  cover: { opacity: 0.55 },
  busy: { ...StyleSheet.absoluteFill, backgroundColor: colors.shade },
});
