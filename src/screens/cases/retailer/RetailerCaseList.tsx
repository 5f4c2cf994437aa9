/*
 * Shows a retailer's cases under a status filter, either as one store list or as three tabs for
 * markets with a normal warranty. Filter state is created here and passed down twice: to
 * `FilteredPage`, which draws the status menu, and to the list, which queries with it. The menu
 * depends on the approval setting unless a caller supplies its own.
 */
import { type ReactNode } from 'react';

import { useListFilter } from '@/components/lists/useListFilter';
import { Tabs } from '@/components/Tabs';
import { useOnReturn } from '@/components/useOnReturn';
import { useTab } from '@/components/useTab';
import { anyStatus } from '@/contract/cases';
import { caseFilter } from '@/flow/onDevice';
import { useTexts } from '@/i18n/useTexts';
import { country, type Market } from '@/services/markets';
import { type RouteProps } from '@/services/routes';

import { retailerMenu, type StatusMenu, warrantyMenu } from '../caseStatus';
import { StatusPage } from '../StatusPage';
import { useApproval } from '../useApproval';
import { type CaseFilter, StoreCases } from './StoreCases';
import { WarrantyCases } from './WarrantyCases';

/** A store's cases. A pending case can be opened for validation. */
export function RetailerCaseList({ market }: { market: Market }) {
  const filter = useListFilter(caseFilter.keys);
  return (
    <FilteredPage filter={filter}>
      <StoreCases market={market} filter={filter} />
    </FilteredPage>
  );
}

/** The case list for markets with a normal warranty: three tabs that share one status filter. */
export function CaseTabs({ route: { params } }: RouteProps<'NWRetailerCaseList'>) {
  const { t } = useTexts();
  const store = useListFilter(caseFilter.keys);
  // These two have a search text of their own, which isn't stored.
  const warranty = useListFilter({ status: caseFilter.keys.status });
  // Kept apart from `warranty` so that a search typed in one tab doesn't filter the other.
  const zeroMile = useListFilter({ status: caseFilter.keys.status });
  // Writes to all three filters, so a status chosen in one tab still applies after switching. The
  // page shows the status of `store`, which stays right only while the three are set together.
  const setStatus = (status: number) =>
    [store, warranty, zeroMile].forEach((filter) => filter.setStatus(status));
  // Without a tab in the route params, the first tab (0) opens. Tabs 1 and 2 use `warrantyMenu`.
  const [tab, setTab] = useTab(params, params?.tab ?? 0);
  return (
    <FilteredPage filter={{ ...store, setStatus }} menu={tab > 0 ? warrantyMenu : undefined}>
      <Tabs
        index={tab}
        onChange={setTab}
        pages={[
          { name: t('extended_warranty'), page: <StoreCases market={country()} filter={store} /> },
          { name: t('normal_warranty.title'), page: <WarrantyCases filter={warranty} /> },
          {
            name: t('normal_warranty.zero_mileage_complaint.title'),
            page: <WarrantyCases zeroMile filter={zeroMile} />,
          },
        ]}
      />
    </FilteredPage>
  );
}

interface Props {
  filter: CaseFilter;
  /** The options of the status filter. Defaults to `retailerMenu`. */
  menu?: StatusMenu;
  children: ReactNode;
}

function FilteredPage({ filter: { status = anyStatus, setStatus }, menu, children }: Props) {
  const { t } = useTexts();
  const { approval, reload } = useApproval();
  // The menu is built from the approval setting, so it is read again when the user comes back to
  // this screen.
  useOnReturn(reload);
  // A given `menu` wins over the approval setting. Until that setting has loaded, `approval` is
  // false and the menu is the one for markets without approval.
  const statuses = (menu ?? retailerMenu(approval)).map(([id, key]) => ({ id, name: t(key) }));
  return (
    <StatusPage statuses={statuses} status={status} onChange={setStatus}>
      {children}
    </StatusPage>
  );
}
