import { type DeviceDetails } from '@/contract/device';
import { deviceFacts } from '@/platform/deviceFacts';

import { config } from './markets';

/** Goes with requests that the programme may have to trace back to a device and a version. */
export function deviceInfo(): Required<DeviceDetails> {
  const { os, osVersion, detail } = deviceFacts();
  const { appVersion, buildNumber } = config();
  return { os, osVersion, appVersion: `${appVersion}.${buildNumber}`, deviceDetail: detail };
}
