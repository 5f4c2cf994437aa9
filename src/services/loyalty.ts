import { login, loyaltySetting, setLoyaltySetting } from './session';
import { readSettings } from './settings';

const aMinute = 60_000;

/** Asks how the retailers' points mall stands, where that isn't known or has grown old. */
export async function refreshLoyaltySetting(): Promise<void> {
  const known = loyaltySetting();
  const lifetime = (known?.refreshInterval || 60) * aMinute;
  if (!login()?.account?.id || (known && Date.now() - known.recordTime < lifetime)) return;
  const setting = await readSettings('loyalty_setting');
  // Without an answer the setting that is known stays, and the next refresh of the home asks again.
  if (!setting) return;
  setLoyaltySetting({
    showPointsMall: Boolean(setting.points_mall),
    refreshInterval: setting.refresh_interval,
    recordTime: Date.now(),
  });
}
