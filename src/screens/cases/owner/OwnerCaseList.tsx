/*
 * Builds the two case list pages for owners, one grouped by vehicle and one split into passenger
 * and truck tabs. Each page holds the chosen status in its own state, and derives from one view
 * both the status menu and the filter sent with the requests. FilteredPage turns the menu's codes
 * into named choices around the list.
 */
import { type ReactNode, useState } from 'react';

import { Tabs } from '@/components/Tabs';
import { useTexts } from '@/i18n/useTexts';
import { invalidateTopics } from '@/services/changes';

import { everyStatus, ownerFilter, ownerView, statusName, truckOwnerView } from '../caseStatus';
import { StatusPage } from '../StatusPage';
import { useApproval } from '../useApproval';
import { allFacts, numbersOnly } from './OwnerCaseCard';
import { CasesByVehicle, TruckCases } from './ownerLists';

/** An owner's cases, grouped by vehicle. */
export function OwnerCaseList() {
  const { approval } = useApproval();
  const [status, setStatus] = useState(everyStatus);
  const view = ownerView(approval);
  // The list is keyed by status, so a new choice mounts a fresh one with no vehicle expanded.
  // Without the key, the old expanded vehicle would carry over.
  return (
    <FilteredPage menu={view.menu} status={status} onChange={setStatus}>
      <CasesByVehicle
        key={status}
        filter={ownerFilter(view, status)}
        config={{ view, facts: allFacts, requireSalesApprove: approval }}
      />
    </FilteredPage>
  );
}

/** The owner's cases in two tabs, passenger and truck tyres, which share one status filter. */
export function TruckOwnerCaseList() {
  const { t } = useTexts();
  const [status, setStatus] = useState(everyStatus);
  const [tab, setTab] = useState(0);
  const view = truckOwnerView;
  // Built once for both tabs, so they can't differ in filter or card format.
  const shown = { filter: ownerFilter(view, status), config: { view, facts: numbersOnly } };
  // A page is rendered just while its tab is selected, so switching tabs discards its expanded
  // vehicle and loaded rows. The status lives above the tabs and survives.
  return (
    <FilteredPage menu={view.menu} status={status} onChange={setStatus}>
      <Tabs
        index={tab}
        onChange={setTab}
        onRepeat={reloadCases}
        pages={[
          {
            name: t('in.passenger_tyre'),
            page: tab === 0 && <CasesByVehicle key={status} productType="PLT" {...shown} />,
          },
          { name: t('in.truck_tyre'), page: tab === 1 && <TruckCases {...shown} /> },
        ]}
      />
    </FilteredPage>
  );
}

const reloadCases = () => invalidateTopics(['cases']);

interface Props {
  menu: readonly number[];
  status: number;
  onChange: (status: number) => void;
  children: ReactNode;
}

/**
 * A code without a name becomes an empty label, because the menu entries need a string.
 */
function FilteredPage({ menu, ...page }: Props) {
  const texts = useTexts();
  const statuses = menu.map((id) => ({ id, name: statusName(texts, id) ?? '' }));
  return <StatusPage {...page} statuses={statuses} />;
}
