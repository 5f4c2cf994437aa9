/*
 * Turns a proof into a `TyreCard`: it collects the photos rule by rule and derives the warning and
 * the edge colour from the upload progress and `complete`.
 */
import { StyleSheet } from 'react-native';

import { photosOf } from '@/components/evidence/evidence';
import { colors } from '@/components/theme';
import { TyreCard } from '@/components/TyreCard';
import { useProgress } from '@/components/uploads';
import { useTexts } from '@/i18n/useTexts';

import { recordOf } from './caseTyre';
import { picturesOf, type Proof } from './proof';

interface Props {
  proof: Proof;
  place: number;
  /** Whether the tyre's evidence is complete. Omitted in the summary. */
  complete?: boolean;
  onPress?: () => void;
}

/** Shows a tyre with its removal reason and photos. A rule without photos shows its example. */
export function ProofCard({ proof, place, complete, onPress }: Props) {
  const { t, label } = useTexts();
  const { tyre, rules, evidence } = proof;
  // One failed upload is enough to mark the whole card.
  const failed = useProgress(picturesOf(proof)).some(({ error }) => error);
  // A rule with two photos adds two entries, and a rule without any adds one, its example.
  const photos = rules.flatMap((rule): { imageUrl?: string; examplePhoto?: string }[] => {
    const taken = photosOf(evidence, rule).map(({ uri }) => ({ imageUrl: uri }));
    return taken.length > 0 ? taken : [{ examplePhoto: rule.examplePhoto }];
  });
  // A failed upload takes precedence over missing evidence. The comparison with `false` matters:
  // without `complete` the card shows neither "required" nor a coloured edge.
  return (
    <TyreCard
      title={`${t('confirm_your_info.tyre_info')} ${place + 1}`}
      aside={failed ? t('image_upload_fail') : complete === false ? label('required') : undefined}
      tyre={{ ...recordOf(tyre.facts), removeReason: tyre.reason?.name }}
      photos={photos}
      onPress={onPress}
      style={complete !== undefined && [styles.edge, complete && !failed && styles.done]}
    />
  );
}

const styles = StyleSheet.create({
  edge: { borderLeftColor: colors.grey, borderLeftWidth: 4 },
  done: { borderLeftColor: colors.accent },
});
