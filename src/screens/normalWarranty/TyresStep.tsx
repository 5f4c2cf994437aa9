import { useState } from 'react';

import { currentSettings } from '@/api/settings';
import { Card } from '@/components/Card';
import { must, validateAndShowErrors } from '@/components/forms/rules';
import { images } from '@/components/images';
import { TyreList } from '@/components/tyres/TyreList';
import { type Catalogue } from '@/components/tyres/useCatalogue';
import { type Place, type Position } from '@/components/tyres/wheels';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';
import { validateTyreData } from '@/services/tyreFacts';

import { type CaseTyre, type Facts, newTyre, noFacts } from './caseTyre';
import { changeTyre, type StepProps } from './records';
import { TyreSheet } from './TyreSheet';

const required = ['dot', 'dotWeek', 'pattern', 'sar'] as const;

/** Lists the case's tyres, up to four. Starts with the sheet open if there are none yet. */
export function TyresStep({
  records,
  frame,
  catalogue,
  onDone,
}: StepProps & { catalogue: Catalogue }) {
  const { t } = useTexts();
  const [tyres] = useRecord(records, 'tyres');
  const [{ plateNumber }] = useRecord(records, 'owner');
  const [zeroMileage] = useRecord(records, 'zeroMileage');
  const maxTyres = useQuery(currentSettings('registration_validation')).data?.tyre_max ?? Infinity;
  const settings = useQuery(currentSettings('product_validation')).data ?? {};
  /** Index of the tyre whose sheet is open. */
  const [open, setOpen] = useState(tyres.length === 0 ? 0 : undefined);
  const [lastAccepted, setLastAccepted] = useState<number>();

  function accept(place: number, facts: Facts) {
    const tyre = tyres.at(place) ?? newTyre(facts);
    if (place < tyres.length) changeTyre(records, tyre.key, () => ({ facts, verifyDot: true }));
    else records.change({ tyres: [...tyres, tyre] });
    setLastAccepted(tyre.key);
    setOpen(undefined);
  }

  function next() {
    const tooMany = `${t('consumer_register_tyre.add_up')} ${maxTyres} ${t('consumer_register_tyre.tyre_info')}`;
    const errors = tyres.flatMap(({ facts, verifyDot }) => [
      must(undefined, validateTyreData(facts, required), 'required_items_tip'),
      must(undefined, verifyDot, 'normal_warranty.tip.invalid_dot'),
    ]);
    if (validateAndShowErrors([...errors, tyres.length > maxTyres && { message: tooMany }]))
      onDone();
  }

  const [first, second, third, fourth] = tyres;
  const openAt = (position: Position) => setOpen(placeOf(position));
  return (
    <StepPage
      frame={frame}
      previous={{ title: t('common.previous'), onPress: frame.onBack }}
      continueTitle={t('common.next')}
      blocked={tyres.length === 0}
      onContinue={next}
    >
      {!zeroMileage.counts && (
        <Card rows={[{ icon: images.plateNumberIcon, text: plateNumber || '/' }]} />
      )}
      <TyreList
        places={{ 1: listed(first), 2: listed(second), 3: listed(third), 4: listed(fourth) }}
        required={required}
        onAdd={openAt}
        onEdit={openAt}
        onDelete={(position) =>
          records.change({ tyres: tyres.filter((_, place) => place !== placeOf(position)) })
        }
      />
      {open !== undefined && (
        <TyreSheet
          title={`${t('confirm_your_info.tyre_info')} ${open + 1}`}
          opened={tyres.at(open)?.facts ?? noFacts}
          previous={(tyres.find(({ key }) => key === lastAccepted) ?? tyres.at(-1))?.facts}
          catalogue={catalogue}
          settings={settings}
          onAccept={(facts) => accept(open, facts)}
          onClose={() => setOpen(undefined)}
        />
      )}
    </StepPage>
  );
}

const placeOf = (position: Position) => Number(position) - 1;

const listed = (tyre?: CaseTyre): Place => ({
  hasRegis: tyre !== undefined,
  data: { ...tyre?.facts, verifyDot: tyre?.verifyDot },
});
