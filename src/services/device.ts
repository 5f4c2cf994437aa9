import { type DeviceDetails } from '@/contract/device';
import { deviceFacts } from '@/platform/deviceFacts';

import { config } from './markets';

/** The device and app version, sent with requests that the service may need to trace. */
export function deviceInfo(): Required<DeviceDetails> {
  const { os, osVersion, detail } = deviceFacts();
  const { appVersion, buildNumber } = config();
  return { os, osVersion, appVersion: `${appVersion}.${buildNumber}`, deviceDetail: detail };
}
