/*
 * Lists the case's tyres in numbered slots, opens a sheet to add or edit one, and lets the wizard
 * go on only when the tyres pass their checks. The tyres arrive as a prop that the wizard derives
 * from the shared records. Accepting or deleting therefore writes to the records, and the new list
 * comes back with the next render. Only the open slot and the last accepted key are kept here.
 */
import { useState } from 'react';

import { currentSettings } from '@/api/settings';
import { Card } from '@/components/Card';
import { must, validateAndShowErrors } from '@/components/forms/rules';
import { images } from '@/components/images';
import { TyreList } from '@/components/tyres/TyreList';
import { type Catalogue } from '@/components/tyres/useCatalogue';
import { type Place, positions } from '@/components/tyres/wheels';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';
import { validateTyreData } from '@/services/tyreFacts';

import { type CaseTyre, type Facts, newTyre, noFacts } from './caseTyre';
import { changeTyre, type StepProps } from './records';
import { TyreSheet } from './TyreSheet';

const required = ['dot', 'dotWeek', 'pattern', 'sar'] as const;

interface Props extends StepProps {
  tyres: readonly CaseTyre[];
  /** Undefined for a zero-mileage complaint. */
  plate?: string;
  catalogue: Catalogue;
}

/**
 * Lists the case's tyres. Starts with the sheet open if there are none yet. Typed and registered
 * tyres together can be more than four; the retailer then chooses which to delete.
 */
export function TyresStep({ records, frame, tyres, plate, catalogue, onDone }: Props) {
  const { t } = useTexts();
  // Until the setting has loaded, or if it is absent, Infinity leaves the number of wheel
  // positions as the limit. With four positions, a setting of 2 gives 2 and a setting of 6 gives
  // 4.
  const { tyre_max = Infinity } = useQuery(currentSettings('registration_validation')).data ?? {};
  const maxTyres = Math.min(tyre_max, positions.length);
  const settings = useQuery(currentSettings('product_validation')).data ?? {};
  /** Index of the tyre whose sheet is open. */
  const [open, setOpen] = useState(tyres.length === 0 ? 0 : undefined);
  const [lastAccepted, setLastAccepted] = useState<number>();

  // An occupied place gets new facts under its old key. Any other place appends to the full list
  // in the records, so with one tyre, filling slot 4 still adds the tyre at the end.
  function accept(place: number, facts: Facts) {
    const tyre = tyres.at(place) ?? newTyre(facts);
    if (place < tyres.length) changeTyre(records, tyre.key, () => ({ facts, verifyDot: true }));
    else records.change({ tyres: [...records.read('tyres'), tyre] });
    // The key is kept rather than the index, because deleting an earlier tyre shifts the indexes
    // and the sheet would be offered another tyre's facts.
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

  // Keys start at 1. Five tyres with four positions give slots 1 to 5, so the surplus tyre can be
  // seen and deleted; one tyre leaves the other slots empty.
  const slots = Array.from(
    { length: Math.max(tyres.length, positions.length) },
    (_, place) => [place + 1, listed(tyres.at(place))] as const,
  );
  const openAt = (position: string) => setOpen(placeOf(position));
  return (
    <StepPage
      frame={frame}
      previous={{ title: t('common.previous'), onPress: frame.onBack }}
      continueTitle={t('common.next')}
      blocked={tyres.length === 0}
      onContinue={next}
    >
      {plate !== undefined && (
        <Card rows={[{ icon: images.plateNumberIcon, text: plate || '/' }]} />
      )}
      <TyreList
        places={Object.fromEntries(slots)}
        required={required}
        onAdd={openAt}
        onEdit={openAt}
        onDelete={(position) => {
          // The slot must hold a tyre, or the destructuring throws. Removal goes by key from the
          // records' own list, since indexes in the derived prop need not match it.
          const { key } = tyres[placeOf(position)];
          records.change({ tyres: records.read('tyres').filter((tyre) => tyre.key !== key) });
        }}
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

const placeOf = (position: string) => Number(position) - 1;

const listed = (tyre?: CaseTyre): Place => ({
  hasRegis: tyre !== undefined,
  data: { ...tyre?.facts, verifyDot: tyre?.verifyDot },
});
