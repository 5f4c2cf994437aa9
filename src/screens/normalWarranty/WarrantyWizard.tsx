/*
 * Runs the four steps of a warranty case and sends the result. What the retailer enters lives in
 * one records object shared by the steps. On each render the owner, then the tyres, then their
 * proofs are derived from it, so going back and changing an earlier answer reaches the later steps
 * without any copying. The summary step triggers the sending, and success ends the flow.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import {
  fileWarrantyCase,
  removalReasons,
  warrantyPatterns,
  warrantySizes,
} from '@/api/normalWarranty';
import { vehicleCategories } from '@/api/vehicles';
import { useCatalogue } from '@/components/tyres/useCatalogue';
import { withLoneCategory } from '@/components/vehicle/VehicleFields';
import { OpeningPage } from '@/flow/OpeningPage';
import { useRecord } from '@/flow/records';
import { useFlow } from '@/flow/useFlow';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { useQuery } from '@/services/queries';

import { caseBody } from './caseBody';
import { EvidenceStep } from './EvidenceStep';
import { OwnerStep } from './OwnerStep';
import { proofOf } from './proof';
import { createWarrantyRecords, ownerOf, tyresOf } from './records';
import { sameCase } from './sameCase';
import { SummaryStep } from './SummaryStep';
import { TyresStep } from './TyresStep';

/**
 * The wizard in which a retailer files a normal warranty case. The tyres need not be registered.
 */
export default function WarrantyWizard() {
  const { t, tCode } = useTexts();
  const navigation = useNavigation();
  // Passing the function itself makes React call it once per mount, so the entries survive step
  // changes.
  const [records] = useState(createWarrantyRecords);
  const [entered] = useRecord(records, 'owner');
  const [found] = useRecord(records, 'found');
  const [zeroMileage] = useRecord(records, 'zeroMileage');
  const [allTyres] = useRecord(records, 'tyres');
  // Fetched up front, so that the later steps don't have to wait.
  const reasons = useQuery(removalReasons());
  const catalogue = useCatalogue(warrantySizes(), warrantyPatterns());
  const categories = useQuery(vehicleCategories()).data;
  const submitOnce = useSubmitOnce('normal warranty');

  const flow = useFlow({
    steps: {
      owner: t('normal_warranty.step_bar.customer_info'),
      tyres: t('normal_warranty.step_bar.tyre_info'),
      evidence: t('normal_warranty.step_bar.image_info'),
      summary: t('normal_warranty.step_bar.confirm'),
    },
    records,
    onLeave: () => navigation.goBack(),
  });

  // Zero mileage only hides the owner here. What was typed stays in the records and counts again
  // once the box is unticked.
  const owner = zeroMileage.counts
    ? undefined
    : withLoneCategory(ownerOf(entered, found), categories);
  const tyres = tyresOf(allTyres, owner?.plateNumber);
  // No owner means an unused tyre. A missing or empty mileage becomes 0, and '9000' becomes 9000.
  const driven = { unused: !owner, registeredMileage: Number(owner?.mileage ?? 0) };
  const proofs = tyres.map((tyre) => proofOf(tyre, driven));

  // One body serves both the search for an already filed case and the sending, so the two can't
  // describe different cases.
  const send = () => {
    const body = caseBody(owner, proofs);
    return submitOnce({
      ...sameCase(body),
      send: () => fileWarrantyCase(body),
      onDone: () => flow.end('CaseSubmitSuccessfully', undefined),
      // An error without a code falls back to the default message.
      errorPrompt: ({ code }) => ({ message: tCode('common.error_messages', code ?? 'default') }),
    });
  };

  const frame = { ...flow.frame, title: t('normal_warranty.header_title') };
  const step = { records, frame, onDone: flow.next };
  switch (flow.step) {
    case undefined:
      return <OpeningPage {...flow.opening} />;
    case 'owner':
      return <OwnerStep {...step} />;
    case 'tyres':
      return <TyresStep {...step} {...{ tyres, catalogue }} plate={owner?.plateNumber} />;
    case 'evidence':
      return <EvidenceStep {...step} proofs={proofs} reasons={reasons} />;
    case 'summary':
      // Unlike the other steps, this one sends the case instead of calling flow.next.
      return <SummaryStep frame={frame} owner={owner} proofs={proofs} onDone={send} />;
  }
}
