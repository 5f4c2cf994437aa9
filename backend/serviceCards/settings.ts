/*
 * Starts with service cards, redeeming and issuing all switched on.
 */
import { type Settings } from '@/contract/settings';

export const serviceCardSettings = () =>
  ({
    service_card: { enabled: true, write_off_enable: true, issue_enable: true },
  }) satisfies Partial<Settings>;
