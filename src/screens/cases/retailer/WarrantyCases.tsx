/*
 * Lists normal-warranty cases, or zero-mileage complaints when `zeroMile` is set. The flag goes
 * into the query, changes the card's title, icon and lines, and travels on to the details screen.
 * Each card folds its DOT codes into one line, and the fold state is held by the list rather than
 * by the card.
 */
import { StyleSheet, View } from 'react-native';

import { warrantyCases } from '@/api/normalWarranty';
import { images } from '@/components/images';
import { labelled } from '@/components/joinText';
import { PagedList } from '@/components/lists/PagedList';
import { SearchField } from '@/components/lists/SearchField';
import { usePagedList } from '@/components/lists/usePagedList';
import { PickerArrow } from '@/components/pickers/PickerField';
import { hp, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useOneOpen } from '@/components/useOneOpen';
import { anyStatus } from '@/contract/cases';
import { type NormalWarrantyRow } from '@/contract/normalWarranty';
import { useTexts } from '@/i18n/useTexts';
import { maskMobile } from '@/services/formats';
import { goTo } from '@/services/navigation';

import { warrantyStatusDisplay } from '../caseStatus';
import { CardLine, CaseCard } from './CaseCard';
import { type CaseFilter } from './StoreCases';

interface Props {
  /** Lists zero-mileage complaints (tyres that were never driven) instead of the other cases. */
  zeroMile?: boolean;
  filter: CaseFilter;
}

/** A store's normal-warranty cases. */
export function WarrantyCases({ zeroMile = false, filter }: Props) {
  const { t } = useTexts();
  // The caller creates a separate filter for each of the two kinds, so the search text here
  // belongs to this list alone.
  const { known, search, setSearch, status = anyStatus, searchField } = filter;
  // Held once for all rows and keyed by case id. `folds.of` supplies the `open` and `onPress`
  // props of `DotCodes`, which has no state of its own.
  const folds = useOneOpen();
  // Waits for `known`, as the store list does, so that the first request already carries the right
  // status.
  const list = usePagedList(known && warrantyCases(zeroMile, status, search));
  // A zero-mileage card has a fixed title and leaves out the plate icon and the mobile line. On
  // the other cards, a missing plate shows a dash and an empty masked number shows "/".
  return (
    <>
      <SearchField
        ref={searchField}
        placeholder={t('common.placeholder.search')}
        value={search}
        onChange={setSearch}
        onRepeat={list.refresh}
      />
      <PagedList
        list={list}
        renderItem={(one) => (
          <CaseCard
            title={zeroMile ? t('mileage.zero_mileage_complaint') : (one.plateNumber ?? '—')}
            icon={zeroMile ? undefined : images.plateNumberIcon}
            statusDisplay={warrantyStatusDisplay(one.status)}
            lines={[labelled(t('my_cases_retailer.case_number'), one.caseNumber ?? '/')]}
            onPress={() =>
              goTo('NWCaseDetails', { caseId: one.id, zeroMileageComplaint: zeroMile })
            }
          >
            <View style={styles.lines}>
              <DotCodes one={one} {...folds.of(one.id)} />
              {!zeroMile && (
                <CardLine>{`${t('common.name.mobile')}: ${maskMobile(one.phone) || '/'}`}</CardLine>
              )}
            </View>
          </CaseCard>
        )}
      />
    </>
  );
}

interface DotProps {
  one: NormalWarrantyRow;
  open: boolean;
  onPress: () => void;
}

/** Shows the first DOT code, and all of them once the line is pressed. */
function DotCodes({ one, open, onPress }: DotProps) {
  const { t } = useTexts();
  // Gathers the codes of all the case's items in order. An item without `productDot` adds nothing,
  // so the result can be empty.
  const codes = one.normalWarrantyCaseItems.flatMap(({ productDot }) => productDot ?? []);
  // This is -1 when there are no codes and 0 when there is one. Both count as nothing to unfold.
  const others = codes.length - 1;
  // With codes A, B and C, `others` is 2: closed, the line shows A followed by the "and more" text
  // with a count of 2, and open it shows "A, B, C". With no codes, `join` gives an empty string
  // and "/" is shown instead.
  const shown =
    others > 0 && !open
      ? codes[0] + t('normal_warranty.and_more', { counts: others })
      : codes.join(', ') || '/';
  const text = `${t('common.name.vehicleInfo.dot')}: ${shown}`;
  // With one code or none, a press would change nothing, so the line is plain text without an
  // arrow.
  if (others < 1) return <CardLine>{text}</CardLine>;
  // The visible text doubles as the accessible label, so a screen reader gets the same shortened
  // or full list, and `aria-expanded` tells the state.
  return (
    <Touchable label={text} aria-expanded={open} onPress={onPress} style={styles.fold}>
      <CardLine>{text}</CardLine>
      <PickerArrow open={open} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  lines: { gap: hp(6), marginTop: hp(-4) },
  fold: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: wp(8),
    maxWidth: '100%',
    // Enlarges the touch target without pushing the lines apart.
    marginVertical: -13,
    paddingVertical: 13,
    zIndex: 1,
  },
});
