import { retailerProfile } from '@/api/account';
import { banners, retailerCounts, retailerStrikes } from '@/api/home';
import { newNotices, unreadCount } from '@/api/messages';
import { checkDisableTyreRegistration } from '@/api/registration';
import { invitationCampaign, loyaltySetting } from '@/api/rewards';
import { serviceCardSetting } from '@/api/serviceCards';
import { refresh } from '@/services/queries';

/** Refetches all home screen queries in parallel. The old data stays visible meanwhile. */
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
