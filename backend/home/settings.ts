/*
 * Switches on the pop-up for new versions, in all markets alike.
 */
import { type Settings } from '@/contract/settings';

export const homeSettings = () =>
  ({
    app_setting: { version_update_popup: true },
  }) satisfies Partial<Settings>;
