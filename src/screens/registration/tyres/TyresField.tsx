/*
 * Connects the tyre map that the parent owns with the view that picks a position and the sheet
 * that edits it. A press goes through `open`, which checks the vehicle and the entry lock before
 * it stores the position, and the sheet stays mounted while a position is stored. Edits go through
 * `change` to the parent, which must pass the new map back in, because the next edit builds on
 * `tyres`. Accepting a tyre updates the map and then closes the sheet in the same way as Close
 * does.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { patternBlacklist, recordSerial, tyrePatterns, tyreSizes } from '@/api/registration';
import { mayAddTyres } from '@/api/vehicles';
import { Text } from '@/components/Text';
import { hp, type } from '@/components/theme';
import { TyreEntryDiagram } from '@/components/tyres/TyreEntryDiagram';
import { TyreList } from '@/components/tyres/TyreList';
import { useCatalogue } from '@/components/tyres/useCatalogue';
import { type Position, positionName } from '@/components/tyres/wheels';
import { useTexts } from '@/i18n/useTexts';
import { withLoading } from '@/services/loading';
import { showPrompt } from '@/services/prompt';
import { fetchQuery, useQuery } from '@/services/queries';

import { type RegistrationSettings } from '../useRegistrationSettings';
import { type Tyre, type TyresStep, type WheelMap } from './types';
import { TyreSheet } from './TyreSheet';
import { acceptedPositions, withoutListed, withWheel } from './wheels';

interface Props {
  step: TyresStep;
  settings: RegistrationSettings;
  tyres: WheelMap;
  /** Called on every change, even for a partly entered tyre. */
  onChange: (tyres: WheelMap) => void;
  /** The plate of the vehicle that the tyres are for. */
  plateNumber: string;
}

interface Opened {
  position: Position;
  scanAtOnce?: boolean;
}

/** Shows a registration's tyres as a car diagram or a list, and opens the sheet to enter one. */
export function TyresField({ step, settings, tyres, onChange, plateNumber }: Props) {
  const { label, t } = useTexts();
  const catalogue = useCatalogue(tyreSizes(), tyrePatterns(), patternBlacklist());
  const [opened, setOpened] = useState<Opened>();
  // The last position that was closed with a pattern. Keeping the position and not the tyre means
  // that pasting uses that wheel's current data.
  const [previous, setPrevious] = useState<Position>();
  const listed = step.shownAs === 'list';

  const { entryLock } = step;
  // Prefetch, so that opening the first tyre doesn't have to wait.
  useQuery(entryLock && plateNumber !== '' && mayAddTyres(plateNumber));

  // Adding, scanning and editing all start here. Deleting from the list doesn't, so it needs
  // neither a vehicle nor an unlocked entry.
  const open = async (next: Opened) => {
    if (step.needsVehicle && !plateNumber) {
      return showPrompt({ message: t('consumer_register_tyre.choose_car') });
    }
    // The sheet opens only after the answer has arrived, so a refused vehicle gets the prompt and
    // no sheet.
    if (entryLock && !(await withLoading(fetchQuery(mayAddTyres(plateNumber))))) {
      return showPrompt({ message: t('register_tyre.registration_item_tip.type_edit') });
    }
    setOpened(next);
  };

  const wheel = opened && tyres[opened.position];
  // The update is spread last, so `deleted` is cleared unless the update sets it. A deleted tyre
  // that is typed into thus becomes an ordinary unfinished one.
  const change = (update: Parameters<typeof withWheel>[2]) =>
    opened && onChange(withWheel(tyres, opened.position, { deleted: undefined, ...update }));
  const close = (tyre: Tyre) => {
    // Ten characters count as a complete serial number. The report isn't awaited, so the sheet
    // closes at once.
    if (step.entry.reportsSerials && tyre.serialNumber.length === 10) report(tyre);
    // A tyre without a pattern leaves the earlier source for pasting in place.
    if (tyre.pattern) setPrevious(opened?.position);
    setOpened(undefined);
  };

  return (
    <>
      {step.title && (
        <Text role="heading" style={styles.title}>
          {t(step.title)}
        </Text>
      )}
      {listed ? (
        <TyreList
          places={tyres}
          onAdd={(position) => open({ position })}
          onScan={(position) => open({ position, scanAtOnce: true })}
          onEdit={(position) => open({ position })}
          onDelete={(position) => onChange(withoutListed(tyres, position))}
        />
      ) : (
        <TyreEntryDiagram places={tyres} onPress={(position) => open({ position })} />
      )}
      {opened && wheel && (
        <TyreSheet
          title={listed ? label('tyre') : `${positionName(opened.position, t)} ${label('tyre')}`}
          wheel={wheel}
          entry={step.entry}
          settings={settings}
          catalogue={catalogue}
          others={acceptedPositions(tyres)
            .filter((position) => position !== opened.position)
            .map((position) => tyres[position].data)}
          previous={previous && tyres[previous].data}
          scanAtOnce={opened.scanAtOnce}
          shownFirst={!listed}
          onDelete={() => {
            // Bypasses `close`, so deleting neither reports the serial number nor makes this wheel
            // the source for pasting.
            change({ hasRegis: false, deleted: true });
            setOpened(undefined);
          }}
          onType={change}
          onAccept={(accepted) => {
            change({ ...accepted, hasRegis: true });
            // Passes the accepted data on directly, because `tyres` in this closure is still the
            // map from before the change.
            close(accepted.data);
          }}
          onClose={close}
        />
      )}
    </>
  );
}

const report = (tyre: Tyre) =>
  recordSerial({
    productId: tyre.serialNumber,
    productAspect: tyre.aspect,
    productPattern: tyre.pattern,
    productRim: tyre.rim,
    productSection: tyre.section,
  });

const styles = StyleSheet.create({
  title: { ...type.lead, fontWeight: '600', paddingTop: hp(8) },
});
