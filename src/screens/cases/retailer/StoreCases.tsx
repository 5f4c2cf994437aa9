/*
 * Lists a store's cases on registered tyres and leads from each to its details or its validation.
 * The filter passed in drives the paged query, and the market selects both the query and the rules
 * for opening a case. Whether the retailer has left the programme is read once for the whole list
 * and handed to each row, where it greys the "deal now" button and changes what it opens.
 */
import { StyleSheet } from 'react-native';

import { storeCasesOf } from '@/api/cases';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { labelled } from '@/components/joinText';
import { PagedList } from '@/components/lists/PagedList';
import { SearchField } from '@/components/lists/SearchField';
import { type useListFilter } from '@/components/lists/useListFilter';
import { usePagedList } from '@/components/lists/usePagedList';
import { Text } from '@/components/Text';
import { colors, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { useOnReturn } from '@/components/useOnReturn';
import { useRetailerLeftProgramme } from '@/components/useRetailerLeftProgramme';
import { anyStatus, CaseStatus, type CustomerCase } from '@/contract/cases';
import { useTexts } from '@/i18n/useTexts';
import { maskMobile } from '@/services/formats';
import { type Market } from '@/services/markets';
import { goTo } from '@/services/navigation';

import { retailerStatusDisplay } from '../caseStatus';
import { CaseCard } from './CaseCard';
import { caseListRules } from './markets';
import { openDetails, openPending, scanCase } from './openCase';

/**
 * Derived from the hook, so the filter's type follows whatever `useListFilter` returns.
 * `WarrantyCases` and the page around the lists use it too.
 */
export type CaseFilter = ReturnType<typeof useListFilter>;

/** The cases on registered tyres, with a search field and a button to scan an owner's QR code. */
export function StoreCases({ market, filter }: { market: Market; filter: CaseFilter }) {
  const { label, t } = useTexts();
  const rules = caseListRules[market];
  // `status` can be undefined when none has been chosen, and the query then asks for any status.
  const { known, search, setSearch, status = anyStatus, searchField } = filter;
  const { hasLeft, reload: reloadStore } = useRetailerLeftProgramme();
  // While `known` is false, the list gets `false` instead of a query. This keeps it from loading
  // with a status or search that is about to be replaced.
  const list = usePagedList(known && storeCasesOf(market)(status, search));
  // Validating a case or leaving the programme can happen on another screen, so both the rows and
  // the store's standing are reloaded on return.
  useOnReturn(() => Promise.all([list.reload(), reloadStore()]));

  // The scan button needs the market's rules only, not the list: the scanned case may be one that
  // the current filter or the loaded pages don't show.
  return (
    <>
      <SearchField
        ref={searchField}
        placeholder={t('my_cases_retailer.vehicle_plate')}
        value={search}
        onChange={setSearch}
        onRepeat={list.refresh}
        searchOnBlur
        onLeave="search"
      >
        <IconButton
          label={label('scan')}
          picture={images.saomaIcon}
          size={24}
          onPress={() => scanCase(rules)}
        />
      </SearchField>
      <PagedList
        list={list}
        link={{
          title: t('my_cases_draft.title'),
          dim: hasLeft,
          onPress: () => goTo('MyCasesDraft'),
        }}
        renderItem={(one) => <StoreCase one={one} market={market} hasLeft={hasLeft} />}
      />
    </>
  );
}

interface Props {
  one: CustomerCase;
  market: Market;
  /** A retailer who has left the programme can view a pending case, but not validate it. */
  hasLeft: boolean;
}

/**
 * Pressing the card opens the details whatever the status. The extra button appears for a pending
 * case alone.
 */
function StoreCase({ one, market, hasLeft }: Props) {
  const { t } = useTexts();
  const rules = caseListRules[market];
  // Only India's rules turn this on. Elsewhere the number stays undefined even if the row has one.
  const complaintNumber = rules.showsComplaintNumber ? one.ochComplaintNumber : undefined;
  // Uses `||` rather than `??`, so an empty string shows a dash as well: a missing serial number
  // gives "name : —".
  const line = (name: string, value?: string) => `${name} : ${value || '—'}`;
  // `openDetails` and `openPending` are both called with the rules and the row, so the button only
  // has to pick one. After the retailer has left it stays pressable but leads to the details,
  // skipping the lookup that precedes a validation.
  return (
    <CaseCard
      title={one.plateNumber ?? '—'}
      icon={images.plateNumberIcon}
      statusDisplay={retailerStatusDisplay(one.status)}
      lines={[
        line(t('my_cases_retailer.case_number'), one.caseNumber),
        labelled(t('case_details.och_complaint_number'), complaintNumber),
        line(t('common.name.vehicleInfo.serialNumber'), one.registrationItem?.productId),
        line(t('my_cases_retailer.mobile'), maskMobile(one.phone, { code: market })),
      ]}
      onPress={() => openDetails(rules, one)}
      beside={
        one.status === CaseStatus.PENDING_TO_SUBMIT && (
          <Touchable
            label={t('my_cases_retailer.deal_now')}
            onPress={() => (hasLeft ? openDetails : openPending)(rules, one)}
            style={[styles.deal, hasLeft && styles.grey]}
          >
            <Text style={styles.dealLabel}>{t('my_cases_retailer.deal_now')}</Text>
          </Touchable>
        )
      }
    />
  );
}

/**
 * The radius is half the minimum height, which gives the button fully rounded ends at that height.
 * `grey` comes after `deal` in the style array, so its background replaces the accent colour.
 */
const styles = StyleSheet.create({
  deal: {
    backgroundColor: colors.accent,
    borderRadius: minTouchSize / 2,
    justifyContent: 'center',
    minHeight: minTouchSize,
    paddingHorizontal: wp(14),
  },
  grey: { backgroundColor: colors.faint },
  dealLabel: { ...type.note, color: colors.onAccent, fontWeight: '600' },
});
