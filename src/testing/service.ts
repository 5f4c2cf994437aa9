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

/** By type; a key that is undefined is taken out. */
type SettingChanges = { [Type in keyof Settings]?: Partial<Settings[Type]> };

export interface Start {
  /** AU when left out. */
  market?: Market;
  /** Who is signed in; nobody when left out. */
  as?: Person;
  /** The market's own when left out. */
  language?: string;
  settings?: SettingChanges;
  faults?: Fault[];
  /** What is on the device already, by its key. */
  stored?: Record<string, unknown>;
  build?: Partial<BuildConfig>;
}

export type Service = Awaited<ReturnType<typeof startService>>;

/**
 * Gives the app a fresh stand-in to speak to, and a fresh device. All of it ends with the test, or
 * with the next start.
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
    /** Speaks to the service beside the app, as the same user; `sent` doesn't list it. */
    client,
    /** Another user, on another device. */
    async clientAs(who: Person) {
      const other = clientOf(standIn, market);
      await other.signInAs(who);
      return other;
    },
    /** For the stand-in's own records: `drafts(programme)`. */
    programme,
    /** The last SMS code sent to the number. */
    lastCode: (phone: string) => lastCode(programme, phone) ?? '',
    /**
     * Makes the next request with this in its address go wrong, or the next `times`. Faults take
     * their turns, and go before one that lasts.
     */
    fail(fault: Fault) {
      const all = faults(programme);
      const lasting = all.findIndex(({ times }) => times === always);
      all.splice(lasting < 0 ? all.length : lasting, 0, { ...fault });
    },
    /** Takes back the faults of a path, or all. */
    recover(path?: string) {
      const all = faults(programme);
      all.push(...all.splice(0).filter((fault) => path !== undefined && fault.path !== path));
    },
    changeSettings: (changes: SettingChanges) =>
      Object.entries(changes).forEach(([type, own]) => changeSettings(programme, type, own)),
    /** Signs somebody in, in place of whoever was. */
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

/** The fault that every such request is answered with this data. */
export const answering = (path: string, data: unknown, times = always): Fault => ({
  path,
  times,
  reply: { code: 0, success: true, data, message: 'success' },
});

/** The fault that every such request is refused. */
export const refusing = (path: string, code = 1, message = 'Refused.', times = always): Fault => ({
  path,
  times,
  reply: { code, success: false, data: null, message },
});

/** The fault that no such request gets through; without a path, none at all. */
export const unreachable = (path = '', times = always): Fault => ({ path, times, lose: 'request' });

/** Every file of the device is a picture, as far as its first bytes tell. */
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
