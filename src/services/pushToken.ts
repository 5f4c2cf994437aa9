import { type PushTokenBinding } from '@/contract/account';
import { anything } from '@/contract/read';
import { getPushToken } from '@/platform/pushToken';

import { inAccount, post } from './requests';
import { accountId, login, userId } from './session';
import { storedRecord } from './storage';

const stored = storedRecord<string>('expo_token');

/**
 * Registers this device's push token for the signed-in user. Errors are ignored, since the next
 * start tries again. With `sendIfMissing`, a device without a token sends null.
 */
export async function bindPushToken({ sendIfMissing = false } = {}): Promise<void> {
  try {
    const known = await stored.read();
    const token = known ?? (await getPushToken().catch(() => undefined));
    if (token && !known) void stored.write(token);
    if (token || sendIfMissing) await saveBinding(token || null);
  } catch {
    // On error the service keeps the previous binding.
  }
}

/** Stops the user's push notifications to this device. Never rejects, and times out quickly. */
export const releasePushToken = (): Promise<void> =>
  saveBinding(null, { timeoutMs: 5000 }).catch(() => undefined);

async function saveBinding(expoPushToken: string | null, options?: { timeoutMs: number }) {
  const record = login();
  const user = userId();
  if (!record || user === undefined) return;
  const { role } = record;
  const binding: PushTokenBinding = { userId: user, role, accountId: accountId(), expoPushToken };
  await post(inAccount`notification/token/save`, binding, anything, options);
}
