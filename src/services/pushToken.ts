import { type PushTokenBinding } from '@/contract/account';
import { anything } from '@/contract/read';
import { getPushToken } from '@/platform/pushToken';

import { path, post } from './requests';
import { login, userId } from './session';
import { storedRecord } from './storage';

const stored = storedRecord<string>('expo_token');

/**
 * Tells the service on which device its notifications reach the signed-in user. Nobody waits for it
 * and no failure is shown: the next start does it again. With `sendIfMissing`, a device that has no
 * push token tells the service that.
 */
export async function bindPushToken({ sendIfMissing = false } = {}): Promise<void> {
  try {
    const known = await stored.read();
    const token = known ?? (await getPushToken().catch(() => undefined));
    if (token && !known) void stored.write(token);
    if (token || sendIfMissing) await saveBinding(token || null);
  } catch {
    // Without a network the device keeps the binding it has.
  }
}

/** The signed-in user's notifications no longer come to this device. It never fails, nor takes long. */
export const releasePushToken = (): Promise<void> =>
  saveBinding(null, { timeoutMs: 5000 }).catch(() => undefined);

async function saveBinding(expoPushToken: string | null, options?: { timeoutMs: number }) {
  const record = login();
  const user = userId();
  if (!record || user === undefined) return;
  const { account, role } = record;
  const binding: PushTokenBinding = { userId: user, role, accountId: account.id, expoPushToken };
  await post(path`account/${account.id}/notification/token/save`, binding, anything, options);
}
