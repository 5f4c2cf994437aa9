/*
 * Depending on the market, Continue either proves the owner's SMS code or runs the DOT check
 * directly. With SMS, the check is tied to the send buttons instead: they call dot.check, and
 * sms.send is handed to useDotCheck as the step that follows. Without SMS, onDone takes that
 * place. While dot.correction is set, the correction dialog is shown on top with those values as
 * its props.
 */
import { StyleSheet, View } from 'react-native';

import { filled, validateAndShowErrors } from '@/components/forms/rules';
import { SendCodeButton } from '@/components/smsCode/SendCodeButton';
import { sendLabels } from '@/components/smsCode/sendLabels';
import { SmsCodePanel } from '@/components/smsCode/SmsCodePanel';
import { useSmsCode } from '@/components/smsCode/useSmsCode';
import { showWrongCode } from '@/components/smsCode/verifySmsCode';
import { OwnerFacts } from '@/components/summary/OwnerFacts';
import { Section } from '@/components/summary/Section';
import { TyrePanel } from '@/components/summary/TyrePanel';
import { Text } from '@/components/Text';
import { colors, type, wp } from '@/components/theme';
import { TyreFactsDiagram } from '@/components/tyres/TyreFactsDiagram';
import { useBusy } from '@/components/useBusy';
import { ErrorCode } from '@/contract/errorCodes';
import { useRecord } from '@/flow/records';
import { StepPage } from '@/flow/StepPage';
import { useTexts } from '@/i18n/useTexts';
import { maskMobile } from '@/services/formats';
import { withLoading } from '@/services/loading';
import { showError } from '@/services/prompt';
import { isRefused, toResult } from '@/services/requestError';
import { proveSmsCode } from '@/services/smsCode';

import { DotCorrection } from './DotCorrection';
import { type StepProps } from './records';
import { useDotCheck } from './useDotCheck';

/**
 * Shows the case's owner and tyre. The DOT code is checked before the owner is sent an SMS code.
 */
export function CheckStep({ market, records, frame, onDone }: StepProps) {
  const { t } = useTexts();
  const [tyres] = useRecord(records, 'tyres');
  const [{ written }] = useRecord(records, 'dot');
  const [invoiceNumber] = useRecord(records, 'invoiceNumber');
  // Owner details come from the first tyre, even in markets that display all tyres. The phone
  // falls back to an empty string because the SMS hook and the mask both take a string.
  const [{ plateNumber, name, phone = '' }] = tyres;
  const labels = market.sms?.labels ?? sendLabels.usual;
  const sms = useSmsCode({ labels, countsFrom: 'reply', smsType: 3 }, phone);
  // The third argument decides what the check leads to: sending the code where the market uses
  // SMS, or leaving the step where it doesn't.
  const dot = useDotCheck(market, records, market.sms ? sms.send : onDone);

  // Runs on both the Enter key and the Continue button.
  const [, proveCode] = useBusy(async () => {
    // A missing code is reported on the field and ends here, before any request is made.
    if (!validateAndShowErrors([filled('code', sms.code, 'verification_code_tip')])) return;
    // toResult hands a failure back as a value, so the three outcomes below can be told apart
    // without a try block.
    const { error } = await toResult(withLoading(proveSmsCode(phone, sms.code)));
    // Only a proven code leaves the step. A refusal with this one error code is shown as a wrong
    // code; other failures, such as a lost connection, go to the general error display.
    if (!error) onDone();
    else if (!isRefused(error, ErrorCode.CASE_VALIDATE_SEND_SMS_FAILED)) showError(error);
    else showWrongCode();
  });

  // Undefined both without SMS and when the market names no button, which hides the send button
  // and the code panel. "besideMobile" splits them: the button sits next to the mobile number and
  // the panel gets the form "entry".
  const button = market.sms?.button;
  return (
    <StepPage frame={frame} onContinue={market.sms ? proveCode : dot.check}>
      <OwnerFacts plate={plateNumber} />
      <Section title={t('validate.tyre_info')}>
        {market.allTyres ? (
          <TyreFactsDiagram tyres={tyres} />
        ) : (
          <TyrePanel
            tyre={tyres[0]}
            code={market.code}
            dot="ifKnown"
            dotChecked={written}
            invoiceNumber={market.showsInvoice && invoiceNumber}
          />
        )}
      </Section>
      <View style={styles.owner}>
        <View style={styles.facts}>
          <OwnerFacts name={name} mobile={maskMobile(phone, { code: market.code })} />
        </View>
        {button === 'besideMobile' && (
          <SendCodeButton sms={sms} onSend={dot.check} style={styles.send} />
        )}
      </View>
      {button && (
        <SmsCodePanel
          sms={sms}
          form={button === 'besideMobile' ? 'entry' : button}
          onSend={dot.check}
          onSubmit={() => void proveCode()}
        />
      )}
      {market.sms?.remark && <Text style={styles.remark}>{`* ${t(market.sms.remark)}`}</Text>}
      {dot.correction && <DotCorrection market={market} records={records} {...dot.correction} />}
    </StepPage>
  );
}

const styles = StyleSheet.create({
  owner: { alignItems: 'flex-end', flexDirection: 'row', gap: wp(12) },
  facts: { flex: 1 },
  send: { maxWidth: '55%' },
  remark: { ...type.small, color: colors.faint },
});
