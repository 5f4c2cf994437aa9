/*
 * Shows the plates that match a search text and a status, and loads the tyres of a row when it is
 * expanded. The filter lives in storage, so it outlasts the screen, and the market's rules supply
 * the statuses, texts and search behaviour. One fold state is shared by all rows, and the handlers
 * here close it whenever the tyres below might no longer fit the list.
 */
import { plateRows } from '@/api/filing';
import { DashLine } from '@/components/DashLine';
import { PagedList } from '@/components/lists/PagedList';
import { PlateFold } from '@/components/lists/PlateFold';
import { SearchField } from '@/components/lists/SearchField';
import { useListFilter } from '@/components/lists/useListFilter';
import { usePagedList } from '@/components/lists/usePagedList';
import { DropDown } from '@/components/pickers/DropDown';
import { Screen } from '@/components/Screen';
import { useOneOpen } from '@/components/useOneOpen';
import { useOnReturn } from '@/components/useOnReturn';
import { useRetailerLeftProgramme } from '@/components/useRetailerLeftProgramme';
import { registrationFilter } from '@/flow/onDevice';
import { useTexts } from '@/i18n/useTexts';
import { type Market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { usePermissions } from '@/services/permissions';

import { type Viewer } from './cards';
import { listRules, type Side } from './markets';
import { RowTyres } from './RowTyres';

/** Lists the registered tyres, grouped by plate. Filing a case starts here. */
export default function RegistrationList({ market, side }: { market: Market; side: Side }) {
  const { t } = useTexts();
  const rules = listRules(market, side);
  const { caseAbility } = usePermissions();
  const { hasLeft, reload: reloadStore } = useRetailerLeftProgramme();
  // Bundles what the cards need to decide on looks and buttons, so it can be passed down as one
  // value.
  const viewer: Viewer = { market, side, rules, caseAbility, hasLeft };

  const { searchField, ...filter } = useListFilter(registrationFilter.keys);
  // A stored status that this market doesn't offer, or none at all, falls back to the first
  // option. `id` identifies the option on the device, `sent` is the value for the requests.
  const status = rules.statuses.find(({ id }) => id === filter.status) ?? rules.statuses[0];
  // No query is passed until the stored filter is known. Otherwise an unfiltered list would be
  // requested first.
  const list = usePagedList(filter.known && plateRows(rules.kind, filter.search, status.sent));
  const folds = useOneOpen();

  const startOver = () => {
    folds.close();
    return list.refresh();
  };
  useOnReturn((fromBackground) => {
    // The user may have ticked tyres before taking a call.
    if (!fromBackground) folds.close();
    // Whether the retailer has left is loaded again too, as it dims the drafts link and disables
    // filing.
    return Promise.all([list.reload(), reloadStore()]);
  });

  // Choosing a status also applies text that was typed but not searched. Picking the current
  // status again doesn't change the filter, so the search is started directly.
  const choose = ({ id }: { id: number }) => {
    folds.close();
    if (id === status.id) searchField.current?.search();
    else filter.setStatus(id);
  };

  return (
    <Screen
      scroll={false}
      title={
        <DropDown
          label={t('my_registartions.title')}
          options={rules.statuses.map(({ id, name }) => ({ id, name: t(name) }))}
          value={status.id}
          onChange={choose}
        />
      }
    >
      <SearchField
        ref={searchField}
        placeholder={t(rules.texts.search)}
        value={filter.search}
        onChange={filter.setSearch}
        onRepeat={list.refresh}
        searchOnBlur={rules.searchOnBlur}
        onLeave="search"
      />
      <PagedList
        // Refreshing collapses the expanded row, since its tyres may be stale too.
        list={{ ...list, refresh: startOver }}
        link={{
          title: t(rules.texts.drafts),
          dim: hasLeft,
          onPress: () =>
            goTo(side === 'owner' ? 'ConsumerRegistartionDraft' : 'MyRegistrationsDraft'),
        }}
        separator={Line}
        renderItem={(row) => (
          <PlateFold plate={row.plateNumber} {...folds.of(row.id)}>
            <RowTyres row={row} status={status.sent} viewer={viewer} />
          </PlateFold>
        )}
      />
    </Screen>
  );
}

/**
 * Defined outside the component to keep its identity. A function made during rendering would be a
 * new component type each time and remount the separators.
 */
const Line = () => <DashLine />;
