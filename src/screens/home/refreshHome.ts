import { retailerProfile } from '@/api/account';
import { banners, retailerCounts, retailerStrikes } from '@/api/home';
import { newNotices, unreadCount } from '@/api/messages';
import { checkDisableTyreRegistration } from '@/api/registration';
import { invitationCampaign, loyaltySetting } from '@/api/rewards';
import { serviceCardSetting } from '@/api/serviceCards';
import { refresh } from '@/services/queries';

/** Asks anew for all that a home shows, side by side. What is there stays until there is an answer. */
export const refreshHome = () =>
  refresh(
    banners,
    unreadCount,
    newNotices,
    retailerCounts,
    retailerStrikes,
    retailerProfile,
    checkDisableTyreRegistration,
    serviceCardSetting,
    invitationCampaign,
    loyaltySetting,
  );
