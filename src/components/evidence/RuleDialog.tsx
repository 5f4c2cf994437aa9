/*
 * Shows the inputs that one rule asks for, above its notices and example photo. Depths and mileage
 * start as copies of the evidence and stay in local state until `done` merges them, whereas photo
 * changes go straight to the parent. Closing the dialog without "Done" therefore keeps the photos
 * but drops the typed values. `done` checks twice: values that fail the first check aren't saved,
 * while a failure in the second only keeps the dialog open.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { uploadPhoto, uploadStorePhoto } from '@/api/camera';
import { useTexts } from '@/i18n/useTexts';
import { takePhoto } from '@/services/camera';

import { Button } from '../Button';
import { DashLine } from '../DashLine';
import { Dialog } from '../Dialog';
import { validateAndShowErrors } from '../forms/rules';
import { Text } from '../Text';
import { colors, hp, type, wp } from '../theme';
import { UploadImages } from '../UploadImages';
import { type Picture, startUpload, useProgress } from '../uploads';
import { entryErrors, type Gathered, ruleErrors } from './checks';
import { type ChangeEvidence, depthsOf, photosOf, ruleInputs } from './evidence';
import { asDepth, asMileage, DepthFields, MileageField } from './Measures';

interface Props extends Gathered {
  onChange: ChangeEvidence;
  note?: string;
  onClose: () => void;
}

/** Collects the evidence for one rule. Photos are saved at once, typed values on "Done". */
export function RuleDialog({ rule, evidence, form, known = {}, onChange, note, onClose }: Props) {
  const { t } = useTexts();
  const inputs = ruleInputs(rule, form);
  const [depths, setDepths] = useState(() => depthsOf(evidence, form));
  const [mileage, setMileage] = useState(evidence.mileage ?? '');
  const photos = photosOf(evidence, rule);
  // If several uploads have failed, only the first error is shown.
  const error = useProgress(photos).find((progress) => progress.error)?.error;

  // Builds on the evidence passed in as `now`, not on the `evidence` prop, which may be outdated
  // once the camera returns. Only the list under this rule's `orderIndex` is replaced.
  const changePhotos = (change: (photos: readonly Picture[]) => Picture[]) =>
    onChange((now) => ({
      ...now,
      photos: { ...now.photos, [rule.orderIndex]: change(photosOf(now, rule)) },
    }));

  async function add() {
    const photo = await takePhoto({ upload: false, title: rule.name });
    // Without a photo, the evidence stays as it was.
    if (!photo) return;
    // The upload isn't awaited. The picture joins the evidence while it is still running, and
    // `useProgress` reports how it goes.
    const picture = startUpload(photo.localURL, (uri) =>
      form.storeKeepsPhotos ? uploadStorePhoto(uri) : uploadPhoto(uri, 'case'),
    );
    changePhotos((others) => [...others, picture]);
  }

  function done() {
    // Contains only what the rule asks for, so merging it can't overwrite the other values. A
    // depth of "5." is saved as "5.0".
    const entries = {
      ...(inputs.depths && { depths: depths.map(asDepth) }),
      ...(inputs.mileage && { mileage: asMileage(mileage) }),
    };
    // `onChange` doesn't alter the `evidence` of this render, so both checks need the new entries
    // merged in here.
    const gathered = { rule, evidence: { ...evidence, ...entries }, form, known };
    if (!validateAndShowErrors(entryErrors(gathered))) return;
    onChange((now) => ({ ...now, ...entries }));
    // Runs after saving: if a mandatory rule still lacks a photo, the dialog stays open but the
    // typed depths are already kept.
    if (validateAndShowErrors(ruleErrors(gathered))) onClose();
  }

  // A notice of "a|b" is listed as "1. a." and "2. b."
  const notices = rule.notice?.split('|') ?? [];
  const example = inputs.photos ? rule.examplePhoto : undefined;
  return (
    <Dialog title={rule.name} onClose={onClose}>
      {inputs.photos && (
        <View style={styles.lines}>
          <UploadImages
            size={91}
            data={{
              pictures: photos,
              limit: Math.max(1, rule.limitCount),
              add,
              remove: (place) => changePhotos((all) => all.filter((_, each) => each !== place)),
            }}
          />
          {error && (
            <Text role="alert" style={styles.error}>
              {error}
            </Text>
          )}
        </View>
      )}
      {note && <Text selectable>{note}</Text>}
      {inputs.depths && <DepthFields value={depths} onChange={setDepths} {...{ form, known }} />}
      {inputs.mileage && (
        <MileageField value={mileage} onChange={setMileage} {...{ form, known }} />
      )}
      <Button title={t('tread_depth.done')} onPress={done} />
      {(notices.length > 0 || example) && <DashLine />}
      {notices.length > 0 && (
        <View style={styles.lines}>
          {notices.map((notice, place) => (
            <Text key={place} style={styles.notice}>{`${place + 1}. ${notice}.`}</Text>
          ))}
        </View>
      )}
      {example && (
        <Image
          source={{ uri: example }}
          alt={t('mileage_example.title')}
          resizeMode="contain"
          style={styles.example}
        />
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  lines: { gap: hp(8) },
  error: { ...type.small, color: colors.error },
  notice: { ...type.small, color: colors.soft },
  example: { aspectRatio: 3 / 2, borderRadius: wp(8), width: '100%' },
});
