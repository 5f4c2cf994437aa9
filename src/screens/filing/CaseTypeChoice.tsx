/*
 * Offers the programmes under which a handed-over tyre can be filed and passes the choice on to a
 * confirm page. The tyre comes from the earlier hand-over and the programme details from a query;
 * a programme is offered only if it is in both. Continuing writes a new hand-over with the
 * programme added, then opens the page for the user's side and the programme's type.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { caseTypesOf } from '@/api/filing';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { ListPlaceholder } from '@/components/lists/notices';
import { type OfferedProgram, ProgramList } from '@/components/ProgramList';
import { Screen } from '@/components/Screen';
import { Section } from '@/components/summary/Section';
import { Text } from '@/components/Text';
import { colors, type } from '@/components/theme';
import { type CaseType, coversAllTyres, type RegisteredTyre } from '@/contract/filing';
import { useTexts } from '@/i18n/useTexts';
import { isForCustomers } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { sameId } from '@/services/sameId';

import { handOver, useHandedOver } from './handOver';
import { type Side } from './list/markets';
import { isUsable } from './programmes';

/**
 * `all` is for programme types that cover all tyres, `one` for the rest.
 */
const confirmPages = {
  retailer: { one: 'ConfirmYourInfo', all: 'JPConfirmYourInfo' },
  owner: { one: 'ConsumerConfirmYourInfo', all: 'JPConsumerConfirmYourInfo' },
} as const;

/** JP: lets the user choose which of the tyre's programmes to file the case under. */
export default function CaseTypeChoice({ side }: { side: Side }) {
  const { t } = useTexts();
  const { reading, handed } = useHandedOver();
  // Needs the tyre's registration id, so it waits until the hand-over has been read.
  const known = useQuery(handed && caseTypesOf(handed.tyre.customerTyreRegistrationId));
  // Stays empty until both sources are there, and is also empty if no programme matches. The
  // placeholder below covers both cases.
  const offered = handed && known.data ? offeredPrograms(handed.tyre, known.data, side) : [];
  const [pressed, setPressed] = useState<OfferedProgram>();
  // The press is matched by id against the current offer instead of being used directly. If the
  // pressed programme is no longer offered, or nothing has been pressed yet, the first one counts
  // as chosen.
  const chosen = offered.find(({ id }) => id === pressed?.id) ?? offered.at(0);

  const goOn = () => {
    // An owner has the button even when nothing is offered, so a press can get here without a
    // programme and is answered with the tip.
    if (!handed || !chosen) return showPrompt({ message: t('case_type_tip') });
    const { row, tyre } = handed;
    // Comes before `goTo`, because the next page takes the programme from the hand-over and not
    // from route params.
    handOver({
      row,
      tyre,
      programId: chosen.id,
      programType: chosen.type,
      programName: chosen.name,
    });
    goTo(confirmPages[side][coversAllTyres(chosen.type) ? 'all' : 'one']);
  };

  // Covers both waits, for the hand-over and for the programmes. The button stays disabled until
  // they are over.
  const loading = reading || known.loading;
  // A retailer sees no button until there is a programme to choose, whereas an owner sees it from
  // the start.
  return (
    <Screen
      title={t('select_case.title')}
      footer={
        (chosen || side === 'owner') && (
          <Button title={t('continue')} disabled={loading} onPress={goOn} />
        )
      }
    >
      {chosen ? (
        <ProgramList programs={offered} chosen={chosen.id} onChoose={setPressed} />
      ) : (
        <ListPlaceholder error={known.error} loading={loading} retry={known.reload} />
      )}
      <Section title={t('tip')}>
        <Card>
          <Text style={styles.tip}>{t('select_case.tip')}</Text>
        </Card>
      </Section>
    </Screen>
  );
}

/**
 * Returns the tyre's usable programmes, each with the type and expiry date stored on the tyre. Only
 * retailers can file under the extended warranty (EW).
 */
const offeredPrograms = (tyre: RegisteredTyre, known: CaseType[], side: Side): OfferedProgram[] =>
  tyre.programs.filter(isUsable).flatMap(({ programId, type, expiredAt }) =>
    known
      .filter((program) => sameId(program.id, programId))
      .filter((program) => side === 'retailer' || isForCustomers(program))
      .map((program) => ({ ...program, type, validUntil: expiredAt })),
  );

const styles = StyleSheet.create({ tip: { ...type.note, color: colors.soft } });
