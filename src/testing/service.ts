import { cleanupAsync } from '@testing-library/react-native';

import { type BuildConfig } from '@/contract/build';
import { type Settings } from '@/contract/settings';
import { setLocale } from '@/i18n';
import * as files from '@/platform/files';
import { type Market, market as factsOf, setBuild } from '@/services/markets';
import { queryClient } from '@/services/queries';
import { saveLogin, setLogin } from '@/services/session';
import { clearStore, storeData } from '@/services/storage';

import { createService } from '../../backend/app';
import { lastCode } from '../../backend/shared/codes';
import { type Fault, faults } from '../../backend/shared/faults';
import { changeSettings } from '../../backend/shared/settings';
import { type Person } from '../../backend/shared/users';
import { clientOf } from '../../backend/testClient';
import { buildConfigFor } from '../../build.config';
import { connect, settle } from './network';
import { resetStores } from './stores';

export { type Person, phones } from '../../backend/shared/users';

/** Overrides by settings type. A key that is set to undefined is removed. */
type SettingChanges = { [Type in keyof Settings]?: Partial<Settings[Type]> };

export interface Start {
  /** Defaults to AU. */
  market?: Market;
  /** The signed-in user. By default nobody is signed in. */
  as?: Person;
  /** Defaults to the market's language. */
  language?: string;
  settings?: SettingChanges;
  faults?: Fault[];
  /** The initial contents of storage, by key. */
  stored?: Record<string, unknown>;
  build?: Partial<BuildConfig>;
}

export type Service = Awaited<ReturnType<typeof startService>>;

/**
 * Starts a new stand-in with empty storage, and connects the app to it. Everything is reset when
 * the test ends, or on the next call.
 */
export async function startService({ market = 'AU', as, ...start }: Start = {}) {
  await endService();
  const standIn = createService();
  const programme = standIn.programmeOf(market);
  const client = clientOf(standIn, market);
  const { sent, hold, disconnect } = connect(standIn.request);
  const upload = jest.spyOn(files, 'filePart').mockImplementation(attachPicture);
  end = () => {
    disconnect();
    upload.mockRestore();
  };

  const service = {
    sent,
    hold,
    /** Calls the service directly, as the same user. Its requests don't appear in `sent`. */
    client,
    /** Returns a client that is signed in as another user, as if on another device. */
    async clientAs(who: Person) {
      const other = clientOf(standIn, market);
      await other.signInAs(who);
      return other;
    },
    /** For access to the stand-in's data, as in `drafts(programme)`. */
    programme,
    /** The last SMS code sent to the number. */
    lastCode: (phone: string) => lastCode(programme, phone) ?? '',
    /**
     * Injects a fault into the next request whose URL contains its `path`, or into the next `times`
     * requests. Faults apply in the order they were added, but before any permanent one.
     */
    fail(fault: Fault) {
      const all = faults(programme);
      const lasting = all.findIndex(({ times }) => times === always);
      all.splice(lasting < 0 ? all.length : lasting, 0, { ...fault });
    },
    /** Removes the faults of a path, or all faults. */
    recover(path?: string) {
      const all = faults(programme);
      all.push(...all.splice(0).filter((fault) => path !== undefined && fault.path !== path));
    },
    changeSettings: (changes: SettingChanges) =>
      Object.entries(changes).forEach(([type, own]) => changeSettings(programme, type, own)),
    /** Signs a user in, replacing the current one. */
    async signIn(who: Person) {
      setLogin((await client.signInAs(who)).data);
      await saveLogin();
    },
  };

  const apiUrl = `http://${market.toLowerCase()}.localhost/api/`;
  setBuild({ ...buildConfigFor(market, apiUrl), ...start.build });
  await setLocale(start.language ?? factsOf(market).locale);
  if (as) await service.signIn(as);
  for (const [key, value] of Object.entries(start.stored ?? {})) await storeData(key, value);
  service.changeSettings(start.settings ?? {});
  start.faults?.forEach(service.fail);
  return service;
}

const always = Infinity;

/** A fault that makes matching requests succeed with this data. */
export const answering = (path: string, data: unknown, times = always): Fault => ({
  path,
  times,
  reply: { code: 0, success: true, data, message: 'success' },
});

/** A fault that makes the service reject matching requests. */
export const refusing = (path: string, code = 1, message = 'Refused.', times = always): Fault => ({
  path,
  times,
  reply: { code, success: false, data: null, message },
});

/**
 * A fault that makes matching requests fail with a network error. By default all requests match.
 */
export const unreachable = (path = '', times = always): Fault => ({ path, times, lose: 'request' });

/** Replaces every uploaded file with a PNG header, which the stand-in accepts as an image. */
async function attachPicture(form: FormData, field: string, _uri: string, name: string) {
  form.append(field, new Blob([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1')]), name);
}

let end: (() => void) | undefined;

async function endService() {
  if (!end) return;
  await cleanupAsync();
  end();
  end = undefined;
  await settle();
  resetStores();
  queryClient.clear();
  await Promise.all([clearStore(), setLocale('en')]);
}

afterEach(async () => {
  await endService();
  jest.useRealTimers();
});
