/*
 * Lets an owner check the details, settle on a retailer and file. The retailer in use is the one
 * picked here, or else the one on the first tyre. Confirm runs in a fixed order: a retailer must
 * be there for a single tyre, then the retailer's ability is checked in markets that ask for it,
 * and then the case is filed and the result screen opens. A refused retailer sets `unqualified`,
 * which blocks Confirm and turns the choose button red until another one is picked.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { filingSettings } from '@/api/filing';
import { Icon } from '@/components/Icon';
import { images } from '@/components/images';
import { RetailerPanel } from '@/components/summary/RetailerPanel';
import { Section } from '@/components/summary/Section';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type CaseRetailer } from '@/contract/filing';
import { type Id } from '@/contract/read';
import { useTexts } from '@/i18n/useTexts';
import { chooseRetailer } from '@/screens/locator/public';
import { recordActivity } from '@/services/activity';
import { dial } from '@/services/externalLinks';
import { maskedMobile, maskPhone } from '@/services/formats';
import { market } from '@/services/markets';
import { goTo } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';

import { filingRules } from '../markets';
import { type Filing, type Scope } from '../order';
import { ConfirmPage } from './ConfirmPage';
import { useFiling } from './useFiling';
import { useTyresToFile } from './useTyresToFile';

interface Props {
  scope: Scope;
  route: { params?: { registrationItemIds: Id[] } };
}

/** The confirm screen for owners, who file with their registration's retailer or choose another. */
export default function OwnerConfirm({ scope, route }: Props) {
  const { t } = useTexts();
  const tyres = useTyresToFile(scope, route.params?.registrationItemIds);
  // The settings decide just whether a batch may go to another retailer, so the other scopes skip
  // the request.
  const settings = useQuery(scope === 'each' && filingSettings());
  const { qualifies, file } = useFiling();
  // Kept apart from the registration's retailer, because `confirm` sends a retailer id only if the
  // owner picked one.
  const [picked, setPicked] = useState<CaseRetailer>();
  const [unqualified, setUnqualified] = useState(false);
  const retailer = picked ?? tyres.first?.retailer;
  const { checksCaseAbility, dialingCode } = market();
  const { callsAhead, omitsDiallingCode } = filingRules();

  const change = async () => {
    const chosen = await chooseRetailer(retailer);
    // Leaving the chooser without a choice keeps the current retailer, and also keeps Confirm
    // blocked if that retailer was refused.
    if (!chosen) return;
    setPicked(chosen);
    // The refusal belonged to the previous retailer. Without this reset Confirm would stay
    // disabled after a new choice.
    setUnqualified(false);
  };

  const confirm = async (filing: Filing) => {
    // Comes before the ability check, which would otherwise run with an empty dealer code.
    if (!retailer && scope === 'one')
      return showPrompt({ message: t('select_retailer_first_tip') });
    if (checksCaseAbility) {
      const verdict = await qualifies(retailer?.retailerId);
      // An `undefined` verdict means a failed request or a lost focus, not a refusal. It stops
      // this attempt but leaves Confirm enabled, so the owner can press it again.
      setUnqualified(verdict === false);
      if (!verdict) return;
    }
    // Filing takes the retailer's `id`, while the check above takes its `retailerId`, the dealer
    // code. If nothing was picked, the id is undefined. A batch passes on the whole array of
    // cases, the other scopes just the first case.
    await file({ ...filing, retailerId: picked?.id }, (cases) =>
      scope === 'each'
        ? goTo('ConsumerBatchFileCaseResult', { file_a_case_success_data: cases })
        : goTo('ConsumerGetAQRCode', { file_a_case_success_data: cases[0] }),
    );
  };

  // For a batch the button stays hidden until the settings have loaded, so it can't appear and
  // then vanish. It also needs a retailer to replace.
  const mayChoose = {
    one: true,
    // A case on all tyres stays with the registration's retailer, if it has one.
    all: !tyres.first?.retailer,
    each: retailer && !settings.loading && !settings.data?.disable_different_retailer_file_case,
  }[scope];

  // A batch shows the full number, such as '+66 800000003' for the code '+66' and the phone
  // '800000003'. The other scopes mask it.
  const mobile = (phone: string) => {
    if (scope === 'each') return omitsDiallingCode ? phone : `${dialingCode} ${phone}`;
    return omitsDiallingCode ? maskPhone(phone) : maskedMobile(phone);
  };

  return (
    <ConfirmPage tyres={tyres} mobile={mobile} blocked={unqualified} onConfirm={confirm}>
      {(retailer || mayChoose) && (
        <Section title={t('confirm_your_info.retailer_info')}>
          {retailer && callsAhead && (
            <Text style={styles.reminder}>{t('select_retailer_reminder')}</Text>
          )}
          {retailer && <RetailerPanel retailer={retailer} onCall={callsAhead ? call : undefined} />}
          {mayChoose && (
            <Touchable
              label={t('confirm_your_info.select_retailer')}
              onPress={change}
              style={[styles.choose, !retailer && styles.empty, unqualified && styles.urgent]}
            >
              {!retailer && <Icon source={images.plusIcon} size={18} />}
              <Text style={[styles.chooseLabel, unqualified && styles.urgentLabel]}>
                {t('confirm_your_info.select_retailer')}
              </Text>
            </Touchable>
          )}
        </Section>
      )}
    </ConfirmPage>
  );
}

/**
 * Dialling comes first, and the press is recorded whether or not a call follows.
 */
function call(number: string) {
  dial(number);
  recordActivity({ detail: 'click phone button', sourcePage: 'consumer_confirm_your_info' });
}

const styles = StyleSheet.create({
  reminder: { ...type.small, color: colors.soft },
  choose: {
    alignItems: 'center',
    borderColor: colors.grey,
    borderRadius: minTouchSize / 2,
    borderWidth: 1,
    flexDirection: 'row',
    gap: wp(10),
    justifyContent: 'center',
    minHeight: minTouchSize,
    paddingHorizontal: wp(16),
  },
  empty: { borderRadius: wp(14), borderStyle: 'dashed', minHeight: hp(88) },
  chooseLabel: { color: colors.soft, flexShrink: 1, textAlign: 'center' },
  urgent: { borderColor: colors.error },
  urgentLabel: { color: colors.error },
});
