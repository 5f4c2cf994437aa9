/*
 * Runs the list, its search field and their hooks together against a service that the test answers
 * by hand. Each load of a page adds an entry to `requests` and stays pending until the test
 * responds to it or fails it by its index there. Retries and refetches add entries too, so an
 * index says when a request was made, not which page it is for.
 */
import { fireEvent } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { invalidateTopics } from '@/services/changes';
import { pagedQuery } from '@/services/defineQuery';
import { RequestError } from '@/services/requestError';
import { getStoreData } from '@/services/storage';
import { actAndSettle, enter, leave, openComponent, press, screen, shows } from '@/testing';

import { Text } from '../Text';
import { PagedList } from './PagedList';
import { SearchField } from './SearchField';
import { useListFilter } from './useListFilter';
import { usePagedList } from './usePagedList';

interface Mail {
  id: number;
  text: string;
}

/** The requests made so far, oldest first. The test resolves or rejects each one. */
let requests: {
  page: number;
  search: string;
  respond: (ids: number[], total?: number) => void;
  fail: () => void;
}[];

/**
 * With a size of 2, a page of one row is partial, which ends a list that reports no total.
 */
const mails = pagedQuery<[string], Mail>(
  ({ page }, search) =>
    new Promise((resolve, reject) => {
      requests.push({
        page,
        search,
        respond: (ids, totalAmount) =>
          resolve({ result: ids.map((id) => ({ id, text: `${search}${id}` })), totalAmount }),
        fail: () => reject(new RequestError('refused', { serverMessage: 'The line is busy' })),
      });
    }),
  { size: 2, idOf: (mail) => mail.id, shows: ['messages'] },
);

function Mails() {
  const filter = useListFilter({ search: 'kept' });
  const list = usePagedList(filter.known && mails(filter.search));
  const read = (mail: Mail) =>
    list.change((other) => (other.id === mail.id ? { ...mail, text: 'read' } : other));
  return (
    <>
      <SearchField
        placeholder="Words"
        value={filter.search}
        onChange={filter.setSearch}
        onRepeat={list.refresh}
        searchOnBlur
      />
      <PagedList
        list={list}
        renderItem={(mail) => (
          <Text testID="row" onPress={() => read(mail)}>
            {mail.text}
          </Text>
        )}
      />
    </>
  );
}

/**
 * The stored search is read before the list gets a query, so the first request already carries it
 * and none goes out with an empty search.
 */
const open = (kept = 'a') => openComponent(<Mails />, { stored: { kept } });
const rows = () => screen.queryAllByTestId('row').map((row) => row.props.children);
const pages = () => requests.map(({ page }) => page);
const respond = (request: number, ids: number[], total?: number) =>
  actAndSettle(() => requests[request].respond(ids, total));
/**
 * The event goes up from the first row to the list's handler, so at least one row must be showing.
 */
const reachEnd = () => actAndSettle(() => fireEvent(screen.getAllByTestId('row')[0], 'endReached'));

beforeEach(() => {
  requests = [];
});

test('loads pages one request at a time, and stops after a partial page', async () => {
  await open();
  await respond(0, [1, 2]);
  await reachEnd();
  // The row count hasn't changed, so this is the same end as before and brings no second request.
  await reachEnd();
  expect(pages()).toEqual([0, 1]);
  // A new mail has pushed number 2 onto the second page.
  await respond(1, [2, 3]);
  expect(rows()).toEqual(['a1', 'a2', 'a3']);
  await reachEnd();
  await respond(2, [4]);
  await reachEnd();
  expect(requests).toHaveLength(3);
});

test.each([
  ['a full page that reaches the total', [1, 2], 2, [0]],
  ['a partial page below the total', [1], 2, [0, 1]],
])('the total decides where the list ends: %s', async (_, ids, total, expected) => {
  await open();
  await respond(0, ids, total);
  await reachEnd();
  expect(pages()).toEqual(expected);
});

test('a failed page shows its error and can be retried', async () => {
  await open();
  await actAndSettle(() => requests[0].fail());
  expect([shows('The line is busy'), shows('No Result')]).toEqual([true, false]);
  await press('Try again');
  await respond(1, [1, 2], 3);
  await reachEnd();
  await actAndSettle(() => requests[2].fail());
  // After an error, reaching the end again requests nothing and only the button does, so page 1 is
  // requested twice, not three times.
  await reachEnd();
  expect(rows()).toEqual(['a1', 'a2']);
  await press('Try again');
  await respond(3, [3], 3);
  expect(pages()).toEqual([0, 0, 1, 1]);
  expect(rows()).toEqual(['a1', 'a2', 'a3']);
  expect(shows('The line is busy')).toBe(false);
});

test('ignores a late response for an earlier search', async () => {
  await open();
  await respond(0, [1, 2]);
  enter('Words', 'b');
  // The typed text isn't applied until the field is left, so this still requests page 1 of 'a'.
  // Its answer comes last and must not end up among the rows of 'b'.
  await reachEnd();
  await leave('Words');
  expect(rows()).toEqual([]);
  await respond(2, [7]);
  await respond(1, [3]);
  expect(requests.map(({ search }) => search)).toEqual(['a', 'a', 'b']);
  expect(rows()).toEqual(['b7']);
  expect(await getStoreData('kept')).toBe('b');
});

test('refreshing restarts at the first page, and rows can be updated in place', async () => {
  await open();
  await respond(0, [1, 2]);
  await reachEnd();
  await respond(1, [3, 4]);
  // Refreshing first cuts the cached pages down to one, so only page 0 is requested though two
  // were loaded.
  await actAndSettle(() => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh'));
  await respond(2, [9, 1], 2);
  expect(pages()).toEqual([0, 1, 0]);
  expect(rows()).toEqual(['a9', 'a1']);
  await actAndSettle(() => fireEvent.press(screen.getByText('a9')));
  expect(rows()).toEqual(['read', 'a1']);
});

test('refetches when its topic is invalidated, and shows the error if that fails', async () => {
  await open();
  await respond(0, []);
  await actAndSettle(() => invalidateTopics(['messages']));
  // A list that was empty may have got its first row.
  expect(shows('No Result')).toBe(false);
  await respond(1, [1]);
  await actAndSettle(() => invalidateTopics(['messages']));
  await actAndSettle(() => requests[2].fail());
  expect([rows(), shows('The line is busy')]).toEqual([['a1'], true]);
  // The text is unchanged, so the search button refreshes the list instead of starting a new
  // search.
  await press('Search');
  await respond(3, []);
  expect([rows(), shows('The line is busy'), shows('No Result')]).toEqual([[], false, true]);
});

test('an end that is reached during a refetch loads the next page afterwards', async () => {
  await open();
  await respond(0, [1, 2], 6);
  await actAndSettle(() => invalidateTopics(['messages']));
  await reachEnd();
  // No next page is loaded during a refetch. The end is remembered instead, and as there are still
  // two rows after request 1, page 1 follows without another scroll.
  expect(pages()).toEqual([0, 0]);
  await respond(1, [1, 2], 6);
  await respond(2, [3, 4], 6);
  expect([pages(), rows()]).toEqual([
    [0, 0, 1],
    ['a1', 'a2', 'a3', 'a4'],
  ]);
});

test('after a failed refetch the end says so, and loads on when the user tries again', async () => {
  await open();
  await respond(0, [1, 2], 6);
  await actAndSettle(() => invalidateTopics(['messages']));
  await actAndSettle(() => requests[1].fail());
  await reachEnd();
  expect(pages()).toEqual([0, 0]);
  // The header and the end of the list both show the error. The second button belongs to the end:
  // it refetches page 0, and page 1 then follows by itself.
  await actAndSettle(() => fireEvent.press(screen.getAllByText('Try again')[1]));
  await respond(2, [1, 2], 6);
  await respond(3, [3, 4], 6);
  expect([rows().length, shows('The line is busy')]).toEqual([4, false]);
});

test('loaded pages are refetched side by side, and a restarted refetch ignores the first', async () => {
  await open();
  await respond(0, [1, 2], 4);
  await reachEnd();
  await respond(1, [3, 4], 4);
  await actAndSettle(() => invalidateTopics(['messages']));
  await actAndSettle(() => invalidateTopics(['messages']));
  expect(pages()).toEqual([0, 1, 0, 1, 0, 1]);
  // Requests 2 and 3 belong to the first refetch, 4 and 5 to the second. Only the second counts,
  // so the last row is number 4 from request 5.
  await respond(4, [1, 2], 3);
  await respond(2, [1, 2], 4);
  await respond(3, [3, 4], 4);
  await respond(5, [4], 3);
  expect(rows()).toEqual(['a1', 'a2', 'a4']);
});

test('no row is skipped if others have left the list meanwhile', async () => {
  await open();
  await respond(0, [1, 2], 5);
  await reachEnd();
  // Number 1 has left, so number 3 is on the first page now.
  await respond(1, [4, 5], 4);
  // The total fell from 5 to 4, which makes the list refetch both pages. Joining the pages as they
  // were would give 1, 2, 4, 5, without number 3.
  await respond(2, [2, 3], 4);
  await respond(3, [4, 5], 4);
  expect([pages(), rows()]).toEqual([
    [0, 1, 0, 1],
    ['a2', 'a3', 'a4', 'a5'],
  ]);
});
