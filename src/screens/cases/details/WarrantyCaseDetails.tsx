/*
 * Loads one normal-warranty case by the id in the route parameters and lays it out as a header, a
 * vehicle card and a card per tyre. Loaded receives the query and hands the case to its child
 * function, so the code in there can read the case's fields directly. A zero-mileage complaint
 * takes a shorter form: the header has a fixed title instead of the plate, and the owner lines and
 * the vehicle card are left out. Vehicle picks its rows by the field names in the market's
 * configuration.
 */
import { warrantyCase } from '@/api/normalWarranty';
import { Card } from '@/components/Card';
import { images } from '@/components/images';
import { labelled } from '@/components/joinText';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { TyreCard } from '@/components/TyreCard';
import { type NormalWarrantyCase } from '@/contract/normalWarranty';
import { useTexts } from '@/i18n/useTexts';
import { formatDay } from '@/services/dates';
import { maskMobile, shorten } from '@/services/formats';
import { market } from '@/services/markets';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { warrantyStatusDisplay } from '../caseStatus';
import { CaseHead } from './CaseHead';

/** The details of a normal-warranty case: owner, vehicle, and each tyre with its removal reason. */
export default function WarrantyCaseDetails({ route }: RouteProps<'NWCaseDetails'>) {
  const { t } = useTexts();
  // The flag comes from the screen that navigates here, not from the loaded case, so a caller that
  // omits it gets the ordinary layout.
  const { caseId, zeroMileageComplaint: neverDriven } = route.params;
  // The name stored on the case wins over the one in the customer record. With ??, an empty name
  // on the case still counts as present and hides the other.
  const owner = ({ customerName, customer }: NormalWarrantyCase) => [
    labelled(t('common.name.name'), shorten(customerName ?? customer?.name, 20)),
    labelled(t('common.name.mobile'), maskMobile(customer?.phone)),
  ];
  return (
    <Screen title={t('case_details.title')}>
      <Loaded query={useQuery(warrantyCase(caseId))}>
        {(one) => (
          <>
            <CaseHead
              plate={neverDriven ? undefined : one.plateNumber}
              title={neverDriven ? t('mileage.zero_mileage_complaint') : undefined}
              statusDisplay={warrantyStatusDisplay(one.status)}
              lines={[
                ...(neverDriven ? [] : owner(one)),
                labelled(t('normal_warranty.case_number'), one.caseNumber ?? '/'),
                labelled(t('case_details.och_complaint_number'), one.ochComplaintNumber),
                labelled(t('case_details.case_submission_date'), formatDay(one.createdAt)),
              ]}
            />
            {!neverDriven && <Vehicle one={one} />}
            {one.normalWarrantyCaseItems.map((tyre, place) => (
              <TyreCard
                key={place}
                title={`${t('confirm_your_info.tyre_info')} ${place + 1}`}
                tyre={tyre}
                photos={tyre.normalWarrantyCaseItemEvidences}
              />
            ))}
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/** Shows the plate number and the vehicle fields that the market uses. */
function Vehicle({ one: { plateNumber, mileage, customerVehicle } }: { one: NormalWarrantyCase }) {
  const { t } = useTexts();
  // A case without a vehicle record still renders: the three names are then undefined.
  const { categoryName, manufacturerName, modelName } = customerVehicle ?? {};
  // A market with no normal-warranty settings ends up with an empty list, which leaves the plate
  // number as the card's one row.
  const fields = market().normalWarranty?.vehicleFields ?? [];
  // The keys must match the names used in vehicleFields. Rows keep the order written here,
  // whatever order the market lists its fields in. The && passes a missing mileage on as it is,
  // instead of printing "undefined" in front of the unit.
  const facts = Object.entries({
    category: labelled(t('common.name.vehicleInfo.vehicleCategory'), categoryName),
    manufacturer: labelled(t('common.name.vehicleInfo.vehicleManufacturer'), manufacturerName),
    model: labelled(t('common.name.vehicleInfo.vehicleModel'), modelName),
    mileage: labelled(t('mileage.title'), mileage && `${mileage} ${t('mileage.km')}`),
  });
  return (
    <Card
      title={t('common.name.vehicle')}
      icon={images.vehicleIcon}
      rows={[
        { text: labelled(t('common.name.vehicleInfo.vehiclePlateNumber'), plateNumber) },
        ...facts.filter(([field]) => fields.includes(field)).map(([, text]) => ({ text })),
      ]}
    />
  );
}
