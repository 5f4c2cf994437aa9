import { caseVehicles, ownerCases } from '@/api/cases';
import { Button } from '@/components/Button';
import { DashLine } from '@/components/DashLine';
import { LoadError, NoRows } from '@/components/lists/notices';
import { PagedList } from '@/components/lists/PagedList';
import { PlateFold } from '@/components/lists/PlateFold';
import { usePagedList } from '@/components/lists/usePagedList';
import { LoadingTip } from '@/components/Loading';
import { useOneOpen } from '@/components/useOneOpen';
import { type OwnerCaseFilter } from '@/contract/cases';
import { useTexts } from '@/i18n/useTexts';

import { type CardConfig, OwnerCaseCard } from './OwnerCaseCard';

interface Props {
  filter: OwnerCaseFilter;
  config: CardConfig;
}

/** Lists the vehicles that have cases. One is expanded at a time. */
export function CasesByVehicle({ filter, config, productType }: Props & { productType?: 'PLT' }) {
  const list = usePagedList(caseVehicles({ productType, ...filter }));
  const folds = useOneOpen();
  const startOver = () => {
    folds.close();
    return list.refresh();
  };
  return (
    <PagedList
      // Refreshing collapses the expanded vehicle, since its cases may be stale too.
      list={{ ...list, refresh: startOver }}
      separator={Line}
      renderItem={({ id, plateNumber }) => (
        <PlateFold plate={plateNumber} {...folds.of(id)}>
          <VehicleCases filter={{ customerVehicleId: id, ...filter }} config={config} />
        </PlateFold>
      )}
    />
  );
}

const Line = () => <DashLine />;

/**
 * One vehicle's cases. They are nested in the vehicle list, so a button loads the next page instead
 * of scrolling to the end.
 */
function VehicleCases({ filter, config }: Props) {
  const { label } = useTexts();
  const list = usePagedList(ownerCases(filter));

  const foot = () => {
    if (list.error) return <LoadError error={list.error} retry={list.refresh} />;
    if (list.nextPageError) return <LoadError error={list.nextPageError} retry={list.more} />;
    if (list.loading || list.loadingMore) return <LoadingTip />;
    if (list.hasMore) return <Button kind="quiet" title={label('more')} onPress={list.more} />;
    return list.rows.length === 0 && <NoRows />;
  };

  return (
    <>
      {list.rows.map((one) => (
        <OwnerCaseCard key={one.id} one={one} config={config} />
      ))}
      {foot()}
    </>
  );
}

/** A flat list of cases, because truck tyres are registered without a vehicle. */
export function TruckCases({ filter, config }: Props) {
  const list = usePagedList(ownerCases({ productType: 'TT', ...filter }));
  return (
    <PagedList list={list} renderItem={(one) => <OwnerCaseCard one={one} config={config} />} />
  );
}
