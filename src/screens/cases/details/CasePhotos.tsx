/*
 * Matches a case's evidence to the photo rules of its program and shows one pressable row per rule
 * that has pictures. The program comes from the evidence itself, so the rules can only be
 * requested if there is some. Each row shows its first picture and hands all of its pictures to
 * the `PictureView` screen.
 */
import { Fragment } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { programRules } from '@/api/evidence';
import { Card } from '@/components/Card';
import { DashLine } from '@/components/DashLine';
import { Loaded } from '@/components/Loaded';
import { Section } from '@/components/summary/Section';
import { Text } from '@/components/Text';
import { colors, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type CaseDetails } from '@/contract/cases';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';
import { useQuery } from '@/services/queries';
import { type RouteParams } from '@/services/routes';

interface Props {
  evidence: CaseDetails['customerCaseEvidences'];
  /** The name of the photo rule whose row also shows the tyre's worn rate. */
  wornRateAt?: string;
}

/** A case's photos, with one row for each photo rule that has any. */
export function CasePhotos({ evidence, wornRateAt }: Props) {
  const { t } = useTexts();
  // The first item's program is used for the whole case. Without evidence this is undefined.
  const programId = evidence.at(0)?.programId;
  // The hook has to run on every render, so a missing program is passed as `false` instead of
  // skipping the call.
  const rules = useQuery(programId !== undefined && programRules(programId));
  // While the rules are loading, `data` is undefined rather than empty, so the section still
  // appears and `Loaded` handles the wait.
  if (programId === undefined || rules.data?.length === 0) return null;

  // Items without a rate are dropped and the last remaining one wins: undefined, 30, 45 gives 45.
  const wornRate = evidence.flatMap((item) => item.wornRate ?? []).at(-1);
  // Collects the pictures whose `orderIndex` equals that of a rule. With items at 1, 2 and 1,
  // place 1 gets two pictures. Items without an index, with index 0 or without a picture are left
  // out.
  const photosFor = (place: number) =>
    evidence.flatMap(({ orderIndex, imageUrl }) =>
      orderIndex && orderIndex === place && imageUrl ? [imageUrl] : [],
    );
  return (
    <Section title={t('case_details.image_list')}>
      <Loaded query={rules}>
        {(all) => (
          <Card>
            {all
              .filter(({ orderIndex }) => photosFor(orderIndex).length > 0)
              .map(({ id, name, orderIndex }, place) => (
                <Fragment key={id}>
                  {place > 0 && <DashLine />}
                  <Row
                    title={name}
                    imageUrl={photosFor(orderIndex)}
                    wornRate={name === wornRateAt ? wornRate : undefined}
                  />
                </Fragment>
              ))}
          </Card>
        )}
      </Loaded>
    </Section>
  );
}

/**
 * Takes exactly the parameters of the `PictureView` route, so pressing the row can forward its
 * props unchanged. `imageUrl` needs at least one entry for the thumbnail, which the filter in
 * `CasePhotos` ensures.
 */
function Row(pictures: RouteParams['PictureView']) {
  const { t } = useTexts();
  const { title, imageUrl, wornRate } = pictures;
  const worn = wornRate ? `${t('tread_depth.worn_rate')}: ${wornRate}%` : undefined;
  return (
    <Touchable
      label={[title, worn].filter(Boolean).join(', ')}
      onPress={() => goTo('PictureView', pictures)}
      style={styles.row}
    >
      <View style={styles.texts}>
        <Text>{title}</Text>
        {worn && <Text style={styles.note}>{worn}</Text>}
      </View>
      <Image source={{ uri: imageUrl[0] }} alt="" style={styles.photo} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: wp(12) },
  texts: { flex: 1 },
  note: { ...type.note, color: colors.faint },
  photo: { backgroundColor: colors.box, borderRadius: wp(27), height: wp(54), width: wp(54) },
});
