/*
 * Loads the tyres of an expanded plate and offers them for filing in the way the market picks
 * tyres: several at once, by wheel, or each card by itself. `RowTyres` owns the query and chooses
 * the component, which keeps the ticks in its own state. Filing a single tyre goes through
 * `handOver` to the market's next page.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { tyresOfRow } from '@/api/filing';
import { Button } from '@/components/Button';
import { Loaded } from '@/components/Loaded';
import { Text } from '@/components/Text';
import { colors, minTouchSize, type, wp } from '@/components/theme';
import { TyreChoiceDiagram } from '@/components/tyres/TyreChoiceDiagram';
import { type Position } from '@/components/tyres/wheels';
import { useOnForeground } from '@/components/useOnForeground';
import { type PlateRow, type RegisteredTyre } from '@/contract/filing';
import { useTexts } from '@/i18n/useTexts';
import { goTo } from '@/services/navigation';
import { useQuery } from '@/services/queries';

import { handOver } from '../handOver';
import { cardStyleOf, footerOf, placesOf, type Viewer } from './cards';
import { RegistrationItemCard } from './RegistrationItemCard';
import { SeveralTyres } from './SeveralTyres';

interface Props {
  row: PlateRow;
  status: number | null;
  viewer: Viewer;
}

/** The tyres of an expanded row. */
export function RowTyres({ row, status, viewer }: Props) {
  const { t } = useTexts();
  const query = useQuery(tyresOfRow(viewer.rules.kind, row.id, status));
  // Reloads when the app comes back to the front, since a row stays expanded then and its tyres
  // may have changed.
  useOnForeground(query.reload);
  // Both candidates are defined at module level, so a reload renders the same component type and
  // the ticks survive.
  const Tyres = viewer.rules.picking === 'several' ? SeveralTyres : OneTyre;
  // Tyres without a card style render nothing. If that holds for all of them, the text is shown
  // instead of an empty row.
  return (
    <Loaded query={query} showRefetchError>
      {(tyres) =>
        tyres.some((tyre) => cardStyleOf(tyre, viewer)) ? (
          <Tyres row={row} tyres={tyres} viewer={viewer} />
        ) : (
          <Text style={styles.none}>{t('no_data')}</Text>
        )
      }
    </Loaded>
  );
}

export interface TyresProps {
  row: PlateRow;
  tyres: RegisteredTyre[];
  viewer: Viewer;
}

/** The cards for filing one tyre at a time. Each card has its own button. */
function OneTyre({ row, tyres, viewer }: TyresProps) {
  const { t } = useTexts();
  const [ticked, setTicked] = useState<Position[]>([]);
  const { picking, next } = viewer.rules;
  // Matched to `tyres` by index below, so neither list may be filtered or sorted on its own.
  const places = picking === 'wheels' ? placesOf(tyres) : [];

  // The data is handed over before navigating because `useHandedOver` reads the storage just once,
  // on mount.
  const fileCase = (tyre: RegisteredTyre) => {
    handOver({ row, tyre });
    goTo(next);
  };

  return (
    <>
      {picking === 'wheels' && (
        <TyreChoiceDiagram
          tyres={places.map((wheelPostion) => ({ wheelPostion }))}
          chosen={ticked}
          onChange={setTicked}
        />
      )}
      {tyres.map((tyre, index) => {
        // A tyre with a place is hidden until that place is ticked. Without the wheel diagram
        // `places` is empty, so `place` is undefined and every card shows.
        const place = places[index];
        if (place && !ticked.includes(place)) return null;
        return (
          <RegistrationItemCard key={tyre.id} plate={row.plateNumber} tyre={tyre} viewer={viewer}>
            {footerOf(tyre, viewer) === 'file' && (
              <Button
                title={t('my_registartions.file_a_case')}
                disabled={viewer.hasLeft}
                onPress={() => fileCase(tyre)}
                style={styles.button}
              />
            )}
          </RegistrationItemCard>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  none: { ...type.note, color: colors.faint, textAlign: 'center' },
  button: { alignSelf: 'flex-end', minHeight: minTouchSize, minWidth: wp(140) },
});
