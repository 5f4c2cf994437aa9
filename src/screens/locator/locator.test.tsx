/*
 * Tests the location tab and the choice of a retailer against a simulated service, with the web
 * page replaced by a recorder. A test opens a component or the chooser, fires the page's load
 * event, and posts a position as the page would. It then checks the requests sent, the texts shown
 * and the commands that reached the page. The recorder is shared by the tests, so its commands are
 * cleared before each one.
 */
import { fireEvent, waitFor } from '@testing-library/react-native';
import { type RefObject } from 'react';
import * as Linking from 'expo-linking';
import { PermissionStatus, requestForegroundPermissionsAsync } from 'expo-location';

import { type RetailerInfo } from '@/contract/locator';
import { t } from '@/i18n';
import { type PageCommand, type PageHandle, type WebPageProps } from '@/platform/pageBridge';
import { type Market, market } from '@/services/markets';
import { aMinute } from '@/services/timeout';
import {
  actAndSettle,
  advanceTime,
  answering,
  enter,
  goBack,
  leave,
  leaveAppFor,
  openComponent,
  press,
  refusing,
  screen,
  shows,
  type Start,
  topRoute,
  unreachable,
} from '@/testing';

import { distanceText } from './distance';
import LocationTab from './LocationTab';
import { chooseRetailer, RetailerChoice } from './public';

/** The props of the last rendered web page, and all commands sent to the pages. */
const mockPage: { props?: WebPageProps; commands: PageCommand[] } = { commands: [] };
// Jest lifts this call above the imports, and lets the factory use an outer variable only if its
// name starts with "mock". The fake page draws nothing: it keeps its props, so that tests can fire
// its events, and puts a handle in the ref that records commands in order.
jest.mock('@/platform/webPage', () => ({
  WebPage: (props: WebPageProps & { ref: RefObject<PageHandle> }) => {
    mockPage.props = props;
    props.ref.current = { send: (...commands) => mockPage.commands.push(...commands) };
    return null;
  },
}));
jest.mock('expo-location');
jest.mock('expo-linking');

/**
 * A coarse permission still counts as granted, so only the accuracy tells it from a fine one.
 */
const allow = (accuracy: 'fine' | 'coarse' | 'none') =>
  jest.mocked(requestForegroundPermissionsAsync).mockResolvedValue({
    status: PermissionStatus.GRANTED,
    expires: 'never',
    canAskAgain: true,
    granted: accuracy !== 'none',
    android: { accuracy },
  });
beforeEach(() => {
  mockPage.commands = [];
  jest.mocked(Linking.openURL).mockReset();
  allow('fine');
});

/**
 * The first commands follow a set-up delay after the load event, so this waits for them. It needs
 * an empty command list, or the wait ends at once. Tests that use fake timers to measure delays
 * fire the event and move the clock themselves.
 */
async function loadPage() {
  await actAndSettle(() => mockPage.props?.onLoad?.());
  await waitFor(() => expect(mockPage.commands).not.toEqual([]));
}
const postMessage = (message: object) =>
  actAndSettle(() => mockPage.props?.onMessage?.({ ...message }));
/**
 * The value of the latest `set` command, which is what the page would show now, or undefined if
 * none was sent.
 */
const markers = () => mockPage.commands.flatMap((each) => ('set' in each ? [each.to] : [])).at(-1);
/**
 * Keeps the parameters in the order of the query object, so a comparison with this string also
 * checks their order and that there are no others.
 */
const queryString = ({ query }: { query: object }) => new URLSearchParams({ ...query }).toString();

const here = { latitude: -35.27, longitude: 149.13 };
const position = 'latitude=-35.27&longitude=149.13';
const paging = 'page=0&pageSize=20&needDistance=true';

// The limits of the rounding: 999.5 rounds to 1000 but is still shown in metres, because
// kilometres start above 1000. 1150 / 100 = 11.5 rounds to 12, which gives 1.2km.
test.each([
  [undefined, true, 'Unknown'],
  [0, false, 'Unknown'],
  [0, true, '0m'],
  [999.5, false, '1000m'],
  [1000, false, '1000m'],
  [1000.04, false, '1.0km'],
  [1150, false, '1.2km'],
])('%s metres (0 is near: %s) read %s', (metres, zeroIsNear, text) =>
  expect(distanceText(t, metres, zeroIsNear)).toBe(text),
);

describe('the location tab', () => {
  const field = 'Enter retailer name/city/street';
  const open = (start: Start = {}) =>
    openComponent(<LocationTab />, { as: 'customer', language: 'en', ...start });
  async function openLocated(start?: Start) {
    const service = await open(start);
    await loadPage();
    await postMessage(here);
    return service;
  }
  async function search(keyword: string) {
    enter(field, keyword);
    await leave(field);
  }
  // The total equals the number of rows, so there is no further page to load.
  const page = (...result: object[]) => ({ result, totalAmount: result.length });

  test('searches around the position reported by the map page, and sets the markers', async () => {
    const { sent } = await open();
    expect(mockPage.commands).toEqual([]);
    await loadPage();
    expect(mockPage.commands).toContainEqual({ call: 'getCurrentLocation', with: [true] });
    // None of these is a valid position: one has no coordinates, one has text that would add a
    // parameter to a query string, and one has a latitude beyond 90. The search must use the valid
    // message that follows.
    for (const odd of [{}, { ...here, latitude: '1&x=y' }, { ...here, latitude: 91 }])
      await postMessage(odd);
    await postMessage(here);
    expect(sent('nearby').map(queryString).at(-1)).toBe(`key=&${position}&${paging}&nearBy=true`);
    expect(markers()).toHaveLength(20);

    // The spaces around the keyword are trimmed, and a search by keyword turns `nearBy` off.
    await search(' Braddon auto ');
    expect(queryString(sent('nearby').at(-1)!)).toBe(
      `key=Braddon+auto&${position}&${paging}&nearBy=false`,
    );
    expect(markers()).toEqual([expect.objectContaining({ retailer: 'Braddon Auto Care' })]);
    // An empty result must still send an empty list, or the markers of the previous search would
    // stay on the map.
    await search('nobody');
    expect(markers()).toEqual([]);
    await search('');
    expect(markers()).toHaveLength(20);
  });

  test('waits half a second after each page load before sending commands', async () => {
    jest.useFakeTimers();
    await open();
    // The second round covers a reload: `loads` falls back to 0 until the new delay has passed, so
    // nothing may be sent at 499 ms even though the page was ready before.
    for (let load = 0; load < 2; load += 1) {
      mockPage.commands = [];
      await actAndSettle(() => mockPage.props?.onLoad?.());
      await advanceTime(499);
      expect(mockPage.commands).toEqual([]);
      await advanceTime(1);
      expect(mockPage.commands).toContainEqual({ call: 'getCurrentLocation', with: [true] });
      expect(mockPage.commands).toContainEqual({ call: 'map.setOptions', with: [{ zoom: 13 }] });
      // Moves the stage to `found`, so that the next load has to start the search for a position
      // again.
      await postMessage(here);
    }
  });

  test.each([
    ['none', t('common.error_messages.no_location_permission')],
    ['coarse', /approximate location/],
  ] as const)(
    'with the permission “%s”, searches around the market’s centre',
    async (accuracy, reason) => {
      // Must come before the component opens, because the permission is requested as soon as the
      // screen has focus.
      allow(accuracy);
      const { sent } = await open();
      expect(shows(reason)).toBe(true);
      await press('Cancel');
      const { latitude, longitude } = market().mapCentre;
      // The page never loads here. A refusal ends the wait for a position, so the list starts at
      // once around the centre.
      expect(sent('nearby')[0].query).toMatchObject({
        latitude: `${latitude}`,
        longitude: `${longitude}`,
      });
      // The retailer is listed, but its distance reads "Unknown" and no number of metres or
      // kilometres appears, since it would be measured from the centre and not from the user.
      expect([shows('Kingston Tyre & Auto'), shows('Unknown'), shows(/\dk?m$/)]).toEqual([
        true,
        true,
        false,
      ]);
      await search('Hume');
      // A keyword search without a known position sends no coordinates at all.
      expect(queryString(sent('nearby')[1])).toBe(`key=Hume&${paging}&nearBy=false`);

      // The message was already shown and closed, but asking for the position by hand shows it
      // again.
      await press('Show my position');
      expect(shows(reason)).toBe(true);
    },
  );

  test('a failed page can be retried, and a late page is ignored after a new search', async () => {
    const { fail, hold, sent } = await openLocated();
    fail(refusing('nearby', 1, 'Not now.', 1));
    await press('Show more');
    expect(shows('Not now.')).toBe(true);
    await press('Try again');
    // The refused request and its repetition. The two pages of 20 rows then give 40 markers.
    expect(sent('page=1')).toHaveLength(2);
    expect(markers()).toHaveLength(40);

    // Page 2 of the old search is answered after the new search has finished. If its rows were
    // added, there would be more than the one marker.
    const release = hold('page=2');
    await press('Show more');
    await search('Braddon auto');
    await release();
    expect(markers()).toHaveLength(1);
  });

  test('after a break it looks for the user again, and only a new place starts the list over', async () => {
    jest.useFakeTimers();
    const { sent } = await open();
    await actAndSettle(() => mockPage.props?.onLoad?.());
    await advanceTime(500);
    await postMessage(here);
    await press('Show more');
    mockPage.commands = [];
    await leaveAppFor(5 * aMinute);
    // Only 0.0001 degrees from the first place, below the 0.001 limit of `isNear`, so the old
    // position is kept and the query doesn't change.
    await postMessage({ ...here, latitude: -35.2701 });
    // Sending the same markers again would close the shop that is open on the map.
    expect(mockPage.commands).toEqual([{ call: 'getCurrentLocation', with: [true] }]);
    // Once for "Show more" and once for the reload on return, which fetches the loaded pages
    // again.
    expect(sent('page=1')).toHaveLength(2);
    // Now 0.08 degrees away, which counts as a new place: the list returns to page 0, and its 20
    // markers replace the 40.
    await postMessage({ ...here, latitude: -35.35 });
    expect(sent('nearby').at(-1)?.query).toMatchObject({ latitude: '-35.35', page: '0' });
    expect(markers()).toHaveLength(20);
  });

  test('a failed search shows an error, not "no retailers"', async () => {
    await openLocated({ faults: [unreachable('nearby')] });
    // A failed list and an empty one both have no rows, so these texts are what tells them apart.
    expect([shows(t('timeout')), shows(t('retailer_location.no_retailers'))]).toEqual([
      true,
      false,
    ]);
  });

  // The two names differ to show which one a market gives to the maps app. The distance of 0 reads
  // differently by market, and the phone number contains characters that the link must leave out.
  const shop = {
    retailerId: '7',
    name: 'Firm',
    displayName: 'Shop',
    address1: 'Street',
    city: 'City',
    postalCode: '123',
    telPhone: '02 55-1',
    distance: 0,
    ...here,
  };
  // The columns are the market, the address lines in order, the text for a distance of 0, and the
  // destination's name. Without a name, the market offers no directions.
  test.each<[Market, string[], string, string?]>([
    ['AU', ['Street', 'City'], 'Unknown', 'Shop'],
    ['JP', ['123', 'City', 'Street'], 'Unknown', 'Shop'],
    ['TW', ['City', 'Street'], '0m', 'Firm'],
    ['KR', ['Street', 'City'], 'Unknown', undefined],
  ])(
    'a row in %s shows the market’s address, distance and buttons',
    async (code, address, distance, title) => {
      // Has no address, phone number or position, so it must add no address lines and no
      // directions button to those counted below.
      const bare = { retailerId: '8', name: 'Bare' };
      const { sent } = await openLocated({
        market: code,
        faults: [answering('nearby', page(shop, bare))],
      });
      expect(screen.getAllByText(/^(Street|City|123)$/).map(({ props }) => props.children)).toEqual(
        address,
      );
      expect(shows(distance)).toBe(true);
      // The tab uses the general path even in KR, where the pickers use this one.
      expect(sent('kr/nearby')).toEqual([]);

      await press(/^Call/);
      if (title) await press('Get Directions');
      expect(screen.queryAllByRole('button', { name: 'Get Directions' })).toHaveLength(
        title ? 1 : 0,
      );
      // The links are decoded to make them readable. The number "02 55-1" is dialled as 02551.
      expect(jest.mocked(Linking.openURL).mock.calls.flat().map(decodeURIComponent)).toEqual([
        'tel:02551',
        ...(title ? [`https://www.google.com/maps?daddr=-35.27,149.13 (${title})`] : []),
      ]);
      expect(sent('activity')[0].body).toMatchObject({
        detail: 'click phone button',
        sourcePage: 'retailer_location',
      });
    },
  );
});

describe('the choice of a retailer', () => {
  async function openChooser(code: Market = 'AU') {
    const service = await openComponent(<></>, {
      as: 'customer',
      market: code,
      language: 'en',
      also: [
        'ConsumerSelectRetailer',
        'ConsumerSelectYourRetailer',
        'TWConsumerSelectYourRetailer',
        'SelectRetailerNear',
      ],
    });
    // Stays empty while the chooser is open, and gets undefined if it closes without a choice, so
    // tests can tell the two apart.
    const results: (RetailerInfo | undefined)[] = [];
    await actAndSettle(() => chooseRetailer({ name: 'Former' }).then((shop) => results.push(shop)));
    return { ...service, results };
  }

  test.each<[Market, string, string, string]>([
    ['AU', 'Search', 'google-map/nearby', `${position}&key=&${paging}`],
    ['KR', 'Search', 'google-map/kr/nearby', `${position}&key=&${paging}`],
    ['TW', 'Search', 'google-map/nearby', `${position}&key=&city=&${paging}`],
    ['AU', 'Near', 'google-map/nearby', `${position}&${paging}&nearBy=true`],
    ['KR', 'Near', 'google-map/kr/nearby', `${position}&${paging}&nearBy=true`],
  ])(
    '%s, %s: pressing a row returns the retailer’s full details',
    async (code, way, path, query) => {
      const { sent, fail, results } = await openChooser(code);
      // The row has only a numeric id and a name. The `id` of 501 expected below isn't in this
      // answer, so it has to come from a further lookup.
      fail(answering('nearby', { result: [{ retailerId: 200001, name: 'Shop' }], totalAmount: 1 }));
      await press(way);
      await loadPage();
      await postMessage(here);
      // Exactly one request: the list waits for the position instead of first loading around the
      // centre.
      expect(sent(path).map(queryString)).toEqual([query]);
      await press(/^Shop/);
      expect(results).toEqual([expect.objectContaining({ id: 501, retailerId: '200001' })]);
      // The picker and the chooser have both closed, so neither is on top.
      expect(topRoute()?.name).toBe('Part');
    },
  );

  test('an unknown dealer code changes nothing, and a failed scan can be repeated', async () => {
    const { camera, fail, results } = await openChooser();
    // The scanned text must be looked up as one code. If it were put into the query string
    // unescaped, it would add a second `retailerId` that does exist.
    camera.willScan('1&retailerId=100100');
    await press('Scan');
    expect([shows('There is no retailer with this code.'), shows('Former')]).toEqual([true, true]);
    fail(unreachable('retailer/info', 1));
    // The same code is scanned twice. The first lookup fails and leaves the chooser open without a
    // result, and the second one succeeds.
    for (const expected of [[], [21]]) {
      camera.willScan('100100');
      await press('Scan');
      expect(results.map((shop) => shop?.id)).toEqual(expected);
    }
  });

  test('TW: the list loads without a position, and is filtered by city', async () => {
    jest.useFakeTimers();
    const { sent, results } = await openChooser('TW');
    await press('Search');
    // The web page never loads, so the wait for a position ends at its longer limit of 5000 ms.
    await advanceTime(5000);
    await press('City', 'combobox');
    await press('高雄市', 'radio');
    expect(sent('nearby').map(({ query }) => query.city)).toEqual(['', '高雄市']);
    expect([shows('左營順發輪胎行'), shows('信義輪胎行')]).toEqual([true, false]);
    // The first step back closes the list and the second the chooser, which then resolves without
    // a retailer.
    await goBack();
    await goBack();
    expect(results).toEqual([undefined]);
  });

  test('a stored code is looked up, can be retried, and never overrides a later choice', async () => {
    const onChosen = jest.fn();
    const { hold, camera } = await openComponent(
      <RetailerChoice storedCode="200001" onChosen={onChosen} />,
      {
        as: 'customer',
        faults: [unreachable('retailer/info', 1)],
      },
    );
    // Holds the answer to the retry, so that the scan can finish before it.
    const release = hold('retailerId=200001');
    await press('Try again');
    camera.willScan('200002');
    // The loading overlay blocks new taps, but not a press that had already started.
    await actAndSettle(() =>
      fireEvent.press(screen.getByLabelText('Scan', { includeHiddenElements: true })),
    );
    await release();
    // 502 belongs to the scanned code. The stored code's retailer, 501, arrives last and must not
    // be reported at all.
    expect(onChosen.mock.calls.map(([{ id }]) => id)).toEqual([502]);
  });
});
