/*
 * Shows a request's text and below it either the form to answer it or thanks with the photos
 * already given. Two queries, one for the request and one for its evidence, decide which of them
 * appears. The form calls back when its answer is through, which switches the screen to the thanks
 * without waiting for the evidence to be loaded again.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { caseFeedback, givenEvidence } from '@/api/messages';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { Text, useLargeText } from '@/components/Text';
import { colors, hp, type, wp } from '@/components/theme';
import { type CaseFeedback, type GivenEvidence } from '@/contract/messages';
import { type Id } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { type QueryResult, useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';
import { useLogin } from '@/services/session';

import { Heading } from '../Heading';
import { AnswerPanel } from './AnswerPanel';

/** Shows the programme's request for more evidence on a case, and lets a retailer answer it. */
export default function CaseFeedbackDetails({ route }: RouteProps<'CaseFeedbackDetails'>) {
  const { t } = useTexts();
  const { mailDetail } = route.params;
  // Without this id only the heading is drawn and nothing is fetched. It is also the key of
  // `Request`, so that `answered` never carries over to another request.
  const { referenceId } = mailDetail;
  return (
    <Screen title={t('notifications.detail_title')}>
      <Heading message={mailDetail} />
      {referenceId !== undefined && <Request key={referenceId} id={referenceId} />}
    </Screen>
  );
}

function Request({ id }: { id: Id }) {
  const request = useQuery(caseFeedback(id));
  const evidence = useQuery(givenEvidence(id));
  // Others can read the request's text but get no form.
  const mayAnswer = useLogin()?.retailer !== undefined;
  // Tracked in state, because an answer without photos doesn't appear in the evidence.
  const [answered, setAnswered] = useState(false);
  // Empty also while the evidence is loading or has failed, so on its own it doesn't prove that
  // the request is unanswered.
  const given = evidence.data ?? [];

  return (
    <>
      {request.data?.content && (
        <Text selectable style={styles.content}>
          {request.data.content}
        </Text>
      )}
      {answered || given.length > 0 ? (
        <Thanks given={given} />
      ) : (
        <Loaded query={onceUnanswered(request, evidence)}>
          {(open) =>
            mayAnswer && <AnswerPanel id={id} request={open} onAnswered={() => setAnswered(true)} />
          }
        </Loaded>
      )}
    </>
  );
}

/** Withholds the request's data until the evidence has loaded, so it can't be answered twice. */
const onceUnanswered = (
  request: QueryResult<CaseFeedback>,
  evidence: QueryResult<GivenEvidence[]>,
): QueryResult<CaseFeedback> => ({
  ...request,
  data: evidence.data && request.data,
  error: request.error ?? evidence.error,
  // Either query may have caused the error, so a retry repeats both, at the same time.
  reload: async () => void (await Promise.all([request.reload(), evidence.reload()])),
});

/**
 * `given` is empty after an answer that had only a comment; the thanks then appear without tiles.
 */
function Thanks({ given }: { given: GivenEvidence[] }) {
  const { t } = useTexts();
  // Gives two tiles a row with large text, otherwise three: 3 × 33.3 % is 99.9 %, which still
  // fits.
  const width = useLargeText() ? '50%' : '33.3%';
  return (
    <>
      <View style={styles.tiles}>
        {given.map(({ imageUrl, programRuleName }, place) => (
          <View key={place} style={[styles.tile, { width }]}>
            <View style={styles.rim}>
              {imageUrl && <Image source={{ uri: imageUrl }} alt="" style={styles.photo} />}
            </View>
            <Text style={styles.name}>{programRuleName}</Text>
          </View>
        ))}
      </View>
      <Text role="status" style={styles.thanks}>
        {t('case_feedback.remind')}
      </Text>
    </>
  );
}

/**
 * Serves as width and height of the rim, and half of it as the radius, which makes a circle. The
 * rim's hidden overflow cuts the photo to that shape.
 */
const round = wp(88);

const styles = StyleSheet.create({
  content: { color: colors.soft },
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    paddingTop: hp(12),
    rowGap: hp(18),
  },
  tile: { alignItems: 'center', gap: hp(8), paddingHorizontal: wp(4) },
  rim: {
    backgroundColor: colors.box,
    borderColor: colors.accent,
    borderRadius: round / 2,
    borderWidth: 2,
    height: round,
    overflow: 'hidden',
    width: round,
  },
  photo: { height: '100%', width: '100%' },
  name: { ...type.small, color: colors.soft, textAlign: 'center' },
  thanks: {
    ...type.title,
    color: colors.accent,
    fontWeight: '600',
    paddingVertical: hp(16),
    textAlign: 'center',
  },
});
