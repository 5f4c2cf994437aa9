/*
 * Checks the functions behind a registration list's cards: card style, footer, wheel position and
 * filing limits. `viewer` takes its rules from the real `listRules`, so the tables test the market
 * rules and the functions together. The results for a row are joined into one string, with a dash
 * where the function returns nothing.
 */
import { type RegisteredTyre, type TyreProgramme } from '@/contract/filing';
import { type Market } from '@/services/markets';

import { cardStyleOf, filingLimits, footerOf, placesOf, type Viewer } from './cards';
import { listRules, type Side } from './markets';

const viewer = (market: Market, side: Side, caseAbility = true): Viewer => ({
  market,
  side,
  rules: listRules(market, side),
  caseAbility,
  hasLeft: false,
});

const tyre = (own: Partial<RegisteredTyre>): RegisteredTyre => ({
  id: 1,
  status: 1,
  programs: [],
  ...own,
});

// The expected strings list the card styles for the statuses 1 to 7, then 999.
test.each<[Market, Side, string]>([
  ['AU', 'retailer', 'active filed over - - - - over'],
  ['IN', 'owner', 'active filed over - - - - over'],
  ['JP', 'owner', 'active filed over - - - - over'],
  ['KR', 'retailer', 'active filed over - - - over over'],
  ['KR', 'owner', 'active filed over over:999 over:999 over:999 over over'],
  ['TW', 'retailer', 'active filed over over:waiting over:failed over:failed over:none over'],
  ['TW', 'owner', 'active filed over active:waiting active:failed active:waiting active:none over'],
  ['TH', 'owner', 'active filed over over over over over over'],
])('%s, %s: each status gets the right card style', (market, side, expected) => {
  const cardStyles = [1, 2, 3, 4, 5, 6, 7, 999].map((status) => {
    const cardStyle = cardStyleOf(tyre({ status }), viewer(market, side));
    // A mark takes precedence over a label: in TW, status 4 has the label `none` as well, but a
    // retailer's card gives `over:waiting`.
    return cardStyle
      ? [cardStyle.look, cardStyle.mark ?? cardStyle.label].filter(Boolean).join(':')
      : '-';
  });
  expect(cardStyles.join(' ')).toBe(expected);
});

/**
 * The order matters: each word in the footer table below belongs to the programme list at the same
 * index.
 */
const programmes: TyreProgramme[][] = [
  [{ name: 'runs' }],
  [{ name: 'expired', expired: true }],
  [{ name: 'used up', status: 7 }],
  [{ name: 'extended', type: 'EW' }],
  [],
];

// AU offers filing even for an expired programme, while JP needs a usable one. JP checks the
// ability first, so without it even an empty list gets no note. TH leaves that check to its shared
// button.
test.each<[Market, Side, boolean, string]>([
  ['AU', 'retailer', true, 'file file file file noProgramme'],
  ['MY', 'retailer', false, '- - - - noProgramme'],
  ['KR', 'owner', true, 'file file file file noProgramme'],
  ['JP', 'retailer', true, 'file - - file noProgramme'],
  ['JP', 'retailer', false, '- - - - -'],
  ['JP', 'owner', true, 'file - - - noProgramme'],
  ['TH', 'retailer', false, 'file file file file noProgramme'],
])(
  '%s, %s, may file: %s, the card’s footer depends on the programmes',
  (market, side, able, expected) => {
    const footers = (status: number) =>
      programmes.map((programs) =>
        footerOf(tyre({ status, programs }), viewer(market, side, able)),
      );
    expect(
      footers(1)
        .map((footer) => footer ?? '-')
        .join(' '),
    ).toBe(expected);
    // Only `file` is ruled out, because in TH a tyre without programmes gets the note whatever its
    // status.
    expect([2, 3, 4, 7, 999].flatMap(footers)).not.toContain('file');
  },
);

test('a tyre without a wheel position gets a free one, if any is left', () => {
  // Neither undefined nor 0 is a position, so the free places 2 and 3 go to the first two such
  // tyres. The third gets none, and the repeated 1 is kept.
  const wheels = [undefined, 1, 4, 0, undefined, 1];
  const places = placesOf(wheels.map((wheelPostion) => tyre({ wheelPostion })));
  expect(places).toEqual(['2', '1', '4', '3', undefined, '1']);
});

// A limit of 0 counts as unset, so 0 and 0 become 1 and Infinity.
test.each([
  [undefined, 1, Infinity],
  [{}, 1, 1],
  [{ allow_file_multiple_cases: { enabled: false, min: 2, max: 3 } }, 1, 1],
  [{ allow_file_multiple_cases: { enabled: true, min: 0, max: 0 } }, 1, Infinity],
  [{ allow_file_multiple_cases: { enabled: true, min: 2, max: 3 } }, 2, 3],
])('reads the filing limits from %j', (settings, min, max) => {
  expect(filingLimits(settings)).toEqual({ min, max });
});
