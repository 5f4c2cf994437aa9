/*
 * Loads one case by the id in the route and shows it to its owner from top to bottom: header,
 * tyre, retailer, an optional reminder and the code for the store. The status goes through
 * `ownerView`, which merges several internal statuses into "Completed" before `CaseHead`
 * translates it. The retailer section appears only if the case has a retailer, and the reminder
 * only if the market's rules name one.
 */
import { StyleSheet, View } from 'react-native';

import { ownerCase } from '@/api/cases';
import { labelled } from '@/components/joinText';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { CaseCode } from '@/components/summary/CaseCode';
import { RetailerPanel } from '@/components/summary/RetailerPanel';
import { Section } from '@/components/summary/Section';
import { TyrePanel } from '@/components/summary/TyrePanel';
import { Text } from '@/components/Text';
import { colors, hp, type } from '@/components/theme';
import { type OwnerCaseDetails as Details } from '@/contract/cases';
import { useTexts } from '@/i18n/useTexts';
import { formatDay } from '@/services/dates';
import { dial } from '@/services/externalLinks';
import { useQuery } from '@/services/queries';
import { type RouteProps } from '@/services/routes';

import { ownerView } from '../caseStatus';
import { ownerRules } from '../owner/markets';
import { CaseHead } from './CaseHead';

/** The owner's view of a case, with the retailer's details and the QR code to show at the store. */
export default function OwnerCaseDetails({ route }: RouteProps<'ConsumerCaseDetails'>) {
  const { t } = useTexts();
  // The flag comes from the screen that opened this one and decides how an expired case reads:
  // without it, status 5 is shown as 6, "Completed"; with it, 5 stays "Expired". A route without
  // the flag counts as no approval.
  const { caseDetailId, requireSalesApprove = false } = route.params;
  // `reminder` is a text key, not the text itself, so it still has to go through `t`.
  const { reminder } = ownerRules();
  // `useQuery` is called while this JSX is built, on every render. It must stay outside the
  // function given to `Loaded`, which needs the loaded case and so cannot be counted on to run
  // each time.
  return (
    <Screen title={t('case_details.title')}>
      <Loaded query={useQuery(ownerCase(caseDetailId))}>
        {(one) => (
          <>
            <CaseHead
              plate={one.vehicle?.plateNumber}
              statusDisplay={ownerView(requireSalesApprove).statusDisplay(one.statusInCustomerView)}
              lines={[
                labelled(t('get_a_qrcode.case_number'), one.caseNumber),
                labelled(t('case_details.case_submission_date'), formatDay(one.createdAt)),
                labelled(t('case_details.och_complaint_number'), one.ochComplaintNumber),
                labelled(t('case_details.operator'), employeeOf(one)),
              ]}
            />
            <Section title={t('confirm_your_info.tyre_info')}>
              <TyrePanel tyre={one.registrationItem} />
            </Section>
            {one.retailer && (
              <Section title={t('confirm_your_info.retailer_info')}>
                <RetailerPanel retailer={one.retailer} onCall={dial} />
              </Section>
            )}
            {reminder && <Text style={styles.reminder}>{t(reminder)}</Text>}
            <View style={styles.code}>
              <CaseCode small caseNumber={one.caseNumber} validUntil={formatDay(one.expiresAt)} />
            </View>
          </>
        )}
      </Loaded>
    </Screen>
  );
}

/**
 * Names the employee who handled the case, but only if a sub-account did so. The `name` is used
 * when `displayName` is null or undefined, while an empty `displayName` is kept. As a constant
 * declared below the component, it is ready by the time a render calls it.
 */
const employeeOf = ({ operatorType, retailerSubAccount: employee }: Details) =>
  operatorType === 'SUBACCOUNT' ? (employee?.displayName ?? employee?.name) : undefined;

const styles = StyleSheet.create({
  reminder: { ...type.small, color: colors.faint },
  code: { marginTop: hp(8) },
});
