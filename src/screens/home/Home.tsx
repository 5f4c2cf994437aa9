/*
 * Builds the home screen from login role, permissions, queried data and visit state, and passes
 * the result to `HomeFrame` as tiles, header tools and overlays. Query results feed `tileStates`
 * and `strikeState`, whose answers decide how tiles look and whether a press goes straight
 * through. Presses on the tiles pass through `warned`, so a strike warning comes before
 * registering tyres or opening a list. Dialogs and pop-ups go into the frame's `above` slot,
 * outside the scrolling content.
 */
import { useNavigation } from '@react-navigation/native';
import { Suspense, useState } from 'react';

import { hasPhone } from '@/api/account';
import { retailerCounts, retailerStrikes } from '@/api/home';
import { checkDisableTyreRegistration } from '@/api/registration';
import { invitationCampaign, loyaltySetting } from '@/api/rewards';
import { serviceCardSetting } from '@/api/serviceCards';
import { images } from '@/components/images';
import { lazyWithRetry } from '@/components/lazyWithRetry';
import { useLargeText } from '@/components/Text';
import { useRetailerLeftProgramme } from '@/components/useRetailerLeftProgramme';
import { useTexts } from '@/i18n/useTexts';
import { scanAndRedeem } from '@/screens/serviceCards/public';
import { usePermissions } from '@/services/permissions';
import { showPrompt } from '@/services/prompt';
import { useQuery } from '@/services/queries';
import { useLogin } from '@/services/session';

import { openCases, openRegistrations, registerTyres } from './destinations';
import { HomeFrame, type Tool } from './HomeFrame';
import { ActionTile, ActionTiles, ListTile } from './HomeTiles';
import { FloatingInvitation, InvitationButton } from './InvitationButton';
import { HomePopups } from './popups/HomePopups';
import { showStrikes, StrikeNotice } from './StrikeNotice';
import { strikeState } from './strikes';
import { tileStates } from './tiles';
import { useUpgrade } from './useUpgrade';
import { useVisits } from './useVisits';

/**
 * Both lazy components are created once at module level. Created during render, they would be new
 * component types each time and lose their state. The `Suspense` around them has no fallback, so
 * nothing shows while their code loads.
 */
const LinkMobileDialog = lazyWithRetry(() => import('./LinkMobileDialog'));
const UpgradePopup = lazyWithRetry(() => import('./UpgradePopup'));

/** The home screen for all roles and markets, except IN (see `INHome`). */
export default function Home() {
  const { t } = useTexts();

  // One visits object serves two users: `useUpgrade` gets its `refreshes`, and `HomeFrame` runs
  // its `pull` on pull-to-refresh.
  const visits = useVisits();
  const [rewardRuns, setRewardRuns] = useState(0);
  // The updater form counts from the latest value, so a callback kept from an earlier render still
  // adds one correctly.
  const { upgrade, close } = useUpgrade(visits.refreshes, () => setRewardRuns((runs) => runs + 1));

  const role = useLogin()?.role;
  const customer = role === 'CUSTOMER';
  // Prefetches the setting for the profile tab.
  useQuery(role === 'RETAILER' && loyaltySetting());

  // A false condition hands `useQuery` false instead of a request. The hook itself must still run
  // on every render, so don't move these calls behind an `if`.
  const campaignId = useQuery(customer && invitationCampaign()).data;
  const counts = useQuery(!customer && retailerCounts()).data;
  const strikes = strikeState(useQuery(!customer && retailerStrikes()).data);
  // Counts as enabled until an answer arrives, so the tile isn't blocked while loading.
  const registrationDisabled = useQuery(checkDisableTyreRegistration()).data ?? false;
  const { caseAbility } = usePermissions();
  const states = tileStates({
    hasLeft: useRetailerLeftProgramme().hasLeft,
    registrationDisabled,
    strikes,
    caseAbility,
  });

  // Undefined until linking is first needed, which keeps the dialog's code unloaded. Afterwards it
  // is true or false, and false keeps the dialog mounted so its state survives closing.
  const [linking, setLinking] = useState<boolean>();
  // The disabled check comes first, so a customer isn't asked to link a number for a registration
  // that can't happen. Closing the dialog doesn't resume registration: the next press asks
  // `hasPhone` again.
  const register = async () => {
    if (registrationDisabled) showPrompt({ message: t('homeindex.registration.operation.tip') });
    else if (customer && !(await hasPhone())) setLinking(true);
    else registerTyres();
  };

  /** Wraps an action to show the strike warning first. The final strike blocks the action. */
  const warned = (action: () => void) => () => {
    if (strikes === 'none') action();
    else showStrikes(strikes, strikes === 'final-strike' ? undefined : action);
  };
  // Large text fills the tiles, so the floating invitation button would cover it.
  const largeText = useLargeText();
  // With no strikes this is false, which React renders as nothing.
  const notice = strikes !== 'none' && <StrikeNotice state={strikes} />;

  return (
    <HomeFrame
      visits={visits}
      tools={useServiceCardTools()}
      above={
        <>
          {campaignId && !largeText && <FloatingInvitation campaignId={campaignId} />}
          <HomePopups rewardRuns={rewardRuns} />
          <Suspense>
            {linking !== undefined && (
              <LinkMobileDialog open={linking} onClose={() => setLinking(false)} />
            )}
            {upgrade && <UpgradePopup upgrade={upgrade} onClose={close} />}
          </Suspense>
        </>
      }
    >
      <ActionTiles>
        <ActionTile
          title={t('homeindex.tyre_registration')}
          picture={images.tyreIcon}
          {...states.register}
          onPress={warned(register)}
        />
        <ActionTile
          title={t('homeindex.file_case')}
          picture={images.caseIcon}
          {...states.fileCase}
          onPress={warned(() => openRegistrations('file a case'))}
        />
      </ActionTiles>
      <ListTile
        title={t('homeindex.my_registration')}
        description={t('homeindex.my_registration_describe')}
        count={customer ? undefined : { value: counts?.registrations }}
        notice={notice}
        {...states.registrations}
        onPress={warned(() => openRegistrations('my registrations'))}
      />
      <ListTile
        title={t('homeindex.my_cases')}
        description={t('homeindex.my_cases_describe')}
        count={customer ? undefined : { value: counts?.cases }}
        notice={notice}
        {...states.cases}
        onPress={warned(() => openCases('ConsumerMyCases'))}
      />
      {campaignId && largeText && <InvitationButton campaignId={campaignId} />}
    </HomeFrame>
  );
}

/** Returns the header buttons to redeem and issue service cards, if the user may do so. */
function useServiceCardTools(): Tool[] {
  const { label } = useTexts();
  const navigation = useNavigation();
  const { serviceCards } = usePermissions();
  const setting = useQuery(serviceCards && serviceCardSetting()).data;
  // This return must stay below the hooks, since they have to run in the same order on every
  // render.
  if (!serviceCards || !setting?.enabled) return [];
  const redeem: Tool = {
    name: label('scan'),
    picture: images.homeScan,
    onPress: () => void scanAndRedeem(),
  };
  const issue: Tool = {
    name: label('serviceCards'),
    picture: images.homeServiceCard,
    onPress: () => navigation.navigate('RetailerServiceCardList'),
  };
  // Each switch adds its own button, with redeem first. If `write_off_enable` is false and
  // `issue_enable` true, the result is `[issue]`.
  return [...(setting.write_off_enable ? [redeem] : []), ...(setting.issue_enable ? [issue] : [])];
}
