/*
 * Files the confirmed case as soon as the page opens and turns the answer into one of two
 * outcomes. `send` runs `fileHandedOver`, which checks the hand-over and makes the request, and
 * stores the result in `outcome`, which decides what is drawn. Success shows the case numbers;
 * failure shows a message, with a second attempt only where the first may have reached the server.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { confirmedCustomer } from '@/api/account';
import { fileCases } from '@/api/filing';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { hp } from '@/components/theme';
import { type FiledCase } from '@/contract/filing';
import { DoneButtons } from '@/flow/DoneButtons';
import { openCaseValidation } from '@/flow/openValidation';
import { withFirstMayHaveArrived } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';
import { codeTextOrMessage } from '@/services/errorMessages';
import { withLoading } from '@/services/loading';
import { goHome } from '@/services/navigation';
import { useQuery } from '@/services/queries';
import { RequestError, toResult } from '@/services/requestError';

import { CaseNumbers } from './CaseNumbers';
import { type HandedOver, readHandedOver } from './handOver';
import { filingRules } from './markets';
import { filingOrder } from './order';

/**
 * `one` files the handed-over tyre, `all` files the whole `tyres` list of the hand-over.
 */
type Scope = 'one' | 'all';

/**
 * Told apart by the presence of `filed`, so a failure must not carry that key.
 */
type Outcome = { filed: Filed } | { message: string; mayHaveArrived: boolean };

/**
 * The hand-over is kept with the cases, so the validation uses the same data that was filed.
 */
interface Filed {
  handed: HandedOver;
  cases: FiledCase[];
}

/** On mount, files the case that the retailer has confirmed, then shows the result. */
export default function FilingPage({ scope }: { scope: Scope }) {
  const { label, t } = useTexts();
  const [outcome, setOutcome] = useState<Outcome>();

  async function send({ repeated = false } = {}) {
    const { data: filed, error } = await toResult(
      withLoading(fileHandedOver(scope), { blocking: true }),
    );
    if (!error) return setOutcome({ filed });
    const { mayHaveArrived } = error;
    const reason = codeTextOrMessage(error);
    // A refused repeat says nothing about the first attempt. For example, the first try times out
    // and `mayHaveArrived` is true; the user tries again and is refused. The plain reason would
    // suggest that nothing was filed, so the text adds that the first may have arrived.
    const refused = repeated ? withFirstMayHaveArrived(reason) : reason;
    setOutcome({ mayHaveArrived, message: mayHaveArrived ? label('mayHaveArrived') : refused });
  }

  // Strict mode runs effects twice, but the case must be filed only once.
  const opened = useRef(false);
  // Lets the effect call `send` with an empty dependency list, so a new render doesn't file again.
  const sendAtOnce = useEffectEvent(send);
  useEffect(() => {
    if (!opened.current) void sendAtOnce();
    opened.current = true;
  }, []);

  // Blank only during the first attempt. A repeat leaves the old outcome in place, so its message
  // stays until the new answer comes.
  if (!outcome) return <Screen onBack={false}>{null}</Screen>;
  if ('filed' in outcome) return <OneCase scope={scope} {...outcome.filed} />;

  // Another attempt is offered only when the outcome is uncertain. After a clear refusal, the one
  // button leads home.
  return (
    <Screen
      footer={
        outcome.mayHaveArrived ? (
          <DoneButtons
            home={t('case_submit_successfully.go_home')}
            nextTitle={label('tryAgain')}
            onNext={() => send({ repeated: true })}
          />
        ) : (
          <Button kind="quiet" title={t('case_submit_successfully.go_home')} onPress={goHome} />
        )
      }
    >
      <View role="alert" style={styles.middle}>
        <Icon source={images.validateErrorIcon} size={72} />
        <Text style={styles.centred}>{outcome.message}</Text>
      </View>
    </Screen>
  );
}

async function fileHandedOver(scope: Scope): Promise<Filed> {
  const handed = await readHandedOver();
  // `one` wraps its single tyre in a list, so both scopes continue alike. A missing hand-over or
  // `tyres` list becomes an empty list, which is refused below.
  const tyres = (scope === 'all' ? handed?.tyres : handed && [handed.tyre]) ?? [];
  const lacksProgramme = filingRules().needsProgramme && handed?.programId === undefined;
  // Stops before any request is made. The error passes through `toResult` in `send`, so it is
  // shown like a refusal by the server. A missing programme counts only in markets whose rules
  // need one.
  if (!handed || tyres.length === 0 || lacksProgramme) throw new RequestError('refused');
  const { programId, programName } = handed;
  return { handed, cases: await fileCases(filingOrder({ scope, tyres, programId, programName })) };
}

function OneCase({ scope, handed, cases }: Filed & { scope: Scope }) {
  const { row, tyre, programId, programType } = handed;
  const { customerId, internalProductId, invoiceNumber } = tyre;
  // Only `all` hands over customer data, so only then is the owner looked up.
  const owner = useQuery(
    scope === 'all' && customerId !== undefined && confirmedCustomer(customerId),
  );
  // `owner.data` is undefined until the answer is there; the empty object keeps the destructuring
  // from throwing.
  const { name, phone } = owner.data ?? {};
  // Opens the first case, even if several were filed, with the product and invoice of the
  // handed-over tyre.
  const validate = () =>
    openCaseValidation({
      caseNumber: cases[0].caseNumber,
      internalProductId,
      invoiceNumber,
      customer: scope === 'all' ? { name, phone, plateNumber: row.plateNumber } : undefined,
      programId,
      programType,
    });
  return <CaseNumbers cases={cases} message="confirm_your_info_end.info" onValidate={validate} />;
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', flexGrow: 1, gap: hp(28), justifyContent: 'center' },
  centred: { textAlign: 'center' },
});
