import { useQuery } from '@tanstack/react-query';

import { type Envelope } from '@/contract/envelope';
import { t } from '@/i18n';
import {
  countUnreadMessages,
  findInvitationCampaign,
  getBanners,
  getRetailerCounts,
  getStrikes,
} from '@/services/home';
import { currentScreen } from '@/services/navigation';
import { showPrompt } from '@/services/prompt';
import { dataOf, queries } from '@/services/queries';
import { checkDisableTyreRegistration } from '@/services/registration';
import { isNonParticipatorRetailer } from '@/services/retailer';
import { readSettings } from '@/services/settings';

/**
 * What the home shows of the service's data. It is kept while the app runs: a home that opens again
 * has it at once, and a failed request leaves what was known.
 */
const known = <T>(name: string, load: () => Promise<T>) => ({
  queryKey: ['home', name],
  queryFn: load,
  retry: false,
  gcTime: Infinity,
});

const given =
  <T>(ask: () => Promise<Envelope<T | null>>) =>
  async (): Promise<T> => {
    const data = dataOf(await ask());
    if (data === null || data === undefined) throw new Error('no data');
    return data;
  };

/** News that can't be read must not take the home with them. */
export const useBanners = () => {
  const { data } = useQuery(known('banners', given(getBanners)), queries);
  return Array.isArray(data) ? data : [];
};

export const useUnread = () => (useQuery(known('unread', countUnread), queries).data ?? 0) > 0;

async function countUnread(): Promise<number> {
  const asker = currentScreen();
  const reply = await countUnreadMessages();
  if (!reply.success && reply.status !== 401 && asker === currentScreen()) {
    showPrompt({ message: t('get_data_fail') });
  }
  return dataOf(reply);
}

export const useRetailerCounts = (enabled: boolean) =>
  useQuery({ ...known('counts', given(getRetailerCounts)), enabled }, queries).data;

export const useStrikes = (enabled: boolean) =>
  useQuery({ ...known('strikes', given(getStrikes)), enabled }, queries).data;

export const useNonParticipating = () =>
  useQuery(known('nonParticipating', isNonParticipatorRetailer), queries).data ?? false;

export const useRegistrationDisabled = () =>
  useQuery(known('registrationDisabled', checkDisableTyreRegistration), queries).data ?? false;

export const useServiceCardSetting = (enabled: boolean) =>
  useQuery({ ...known('serviceCards', readServiceCardSetting), enabled }, queries).data;

async function readServiceCardSetting() {
  const setting = await readSettings('service_card', { cache: true });
  if (!setting) throw new Error('no setting');
  return setting;
}

/** The id of the customer's invitation campaign, while there is one. */
export const useInvitationCampaign = (enabled: boolean) =>
  useQuery({ ...known('invitation', findCampaign), enabled }, queries).data;

async function findCampaign() {
  const { success, data } = await findInvitationCampaign();
  return success ? data : null;
}

/** Asks for all of it anew, side by side. What is on the screen stays until there is an answer. */
export const refreshHome = () =>
  queries.refetchQueries({ queryKey: ['home'] }, { cancelRefetch: false });
