/*
 * Shows a case to the retailer in one of two layouts, chosen by whether the program covers all
 * tyres of a vehicle. `OneTyre` loads a single record and adapts to the market through
 * `detailsRules`; `AllTyres` loads a list with one entry per tyre and adds the case's code. Both
 * pass their data to `Head`, which builds the lines for `CaseHead`, and to `Comments`. Case and
 * complaint numbers in the header come from the route, the other facts from the loaded data.
 */
import { type ComponentType } from 'react';

import { caseDetails, caseOfAllTyres } from '@/api/cases';
import { Card } from '@/components/Card';
import { labelled } from '@/components/joinText';
import { Loaded } from '@/components/Loaded';
import { Screen } from '@/components/Screen';
import { CaseCode } from '@/components/summary/CaseCode';
import { Section } from '@/components/summary/Section';
import { TyrePanel } from '@/components/summary/TyrePanel';
import { TyreFactsDiagram } from '@/components/tyres/TyreFactsDiagram';
import { type CaseDetails, type CaseOfTyre } from '@/contract/cases';
import { coversAllTyres } from '@/contract/filing';
import { useTexts } from '@/i18n/useTexts';
import { formatDay } from '@/services/dates';
import { maskMobile } from '@/services/formats';
import { type Market } from '@/services/markets';
import { useQuery } from '@/services/queries';
import { type CaseDetailsParams, type RouteProps } from '@/services/routes';

import { retailerStatusDisplay } from '../caseStatus';
import { CaseHead } from './CaseHead';
import { CasePhotos } from './CasePhotos';
import { Compensation } from './Compensation';

/**
 * What a market changes in the layout for one tyre. Each field is optional, and leaving it out
 * keeps the default.
 */
interface DetailsRules {
  hidesComments?: boolean;
  /** The name of the photo rule whose row also shows the tyre's worn rate. */
  wornRateAt?: string;
  /** Rendered above the photos. */
  Extra?: ComponentType<CaseDetailsParams>;
}

/**
 * Markets without an entry show the comments, no worn rate and nothing extra. The `wornRateAt`
 * value is compared with the photo rule's name as the service sends it, so it must match exactly
 * and must not be translated.
 */
const detailsRules: Partial<Record<Market, DetailsRules>> = {
  AU: { hidesComments: true },
  IN: { wornRateAt: 'Tread Depth' },
  TW: { Extra: Compensation },
};

/** The retailer's view of a case: owner, tyre, approver's comments and photos. */
export default function RetailerCaseDetails({
  route: { params },
  market,
}: RouteProps<'CaseDetails'> & { market: Market }) {
  const { t } = useTexts();
  // The two layouts are separate components because each calls `useQuery` with a different
  // request. Choosing the component here keeps the order of hooks fixed within each.
  const Tyres = coversAllTyres(params.programType) ? AllTyres : OneTyre;
  return (
    <Screen title={t('case_details.title')}>
      <Tyres params={params} market={market} />
    </Screen>
  );
}

interface Props {
  params: CaseDetailsParams;
  market: Market;
}

function OneTyre({ params, market }: Props) {
  const { t } = useTexts();
  // The empty object stands in for markets without rules, since destructuring undefined would
  // throw. `Extra` needs its capital letter for JSX to treat it as a component.
  const { hidesComments, wornRateAt, Extra } = detailsRules[market] ?? {};
  return (
    <Loaded query={useQuery(caseDetails(params.caseNumber))}>
      {(one) => (
        <>
          <Head one={one} name={one.name} params={params} market={market} />
          <Section title={t('case_details.tyre_info')}>
            <TyrePanel tyre={one} code={market} dot="ifKnown" />
          </Section>
          {!hidesComments && <Comments text={one.ochComment} />}
          {Extra && <Extra {...params} />}
          <CasePhotos evidence={one.customerCaseEvidences} wornRateAt={wornRateAt} />
        </>
      )}
    </Loaded>
  );
}

/**
 * Does not consult `detailsRules`; the market only reaches the header, where it selects the format
 * of the masked mobile number.
 */
function AllTyres({ params, market }: Props) {
  const { t } = useTexts();
  return (
    <Loaded query={useQuery(caseOfAllTyres(params.caseNumber))}>
      {(tyres) => {
        // The case's own fields win: those in a tyre may be about its registration.
        const first = { ...tyres[0].registrationItem, ...tyres[0] };
        // The header, the comments and the code's expiry date are taken from the first tyre's
        // merged fields, while the diagram gets the registration of every tyre. In the merge, a
        // field that is present but undefined in the tyre still hides the one from its
        // registration.
        return (
          <>
            <Head one={first} name={first.customerName} params={params} market={market} />
            <Section title={t('case_details.tyre_info')}>
              <TyreFactsDiagram tyres={tyres.map((tyre) => tyre.registrationItem)} />
            </Section>
            <Comments text={first.ochComment} />
            <CaseCode
              small
              caseNumber={params.caseNumber}
              validUntil={formatDay(first.expiresAt ?? first.validPeriod)}
            />
          </>
        );
      }}
    </Loaded>
  );
}

/**
 * Accepts either kind of loaded record. The name is a separate prop because the two records keep
 * it in different fields: `name` for one tyre, `customerName` for all tyres.
 */
function Head({
  one,
  name,
  params,
  market,
}: Props & { one: CaseDetails | CaseOfTyre; name?: string }) {
  const { t } = useTexts();
  return (
    <CaseHead
      plate={one.plateNumber}
      statusDisplay={retailerStatusDisplay(one.status)}
      name={name}
      lines={[
        labelled(t('case_details.mobile'), maskMobile(one.phone, { code: market })),
        labelled(t('case_details.och_complaint_number'), params.ochComplaintNumber),
        labelled(t('case_details.case_number'), params.caseNumber),
        labelled(t('case_details.case_submission_date'), formatDay(one.createdAt)),
      ]}
    />
  );
}

function Comments({ text }: { text?: string }) {
  const { t } = useTexts();
  // Missing and empty texts both hide the whole section, so its title never stands above an empty
  // card.
  if (!text) return null;
  return (
    <Section title={t('case_details.remark_info')}>
      <Card rows={[{ text }]} />
    </Section>
  );
}
