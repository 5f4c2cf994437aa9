import { notifyManager } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { type Page } from '@/contract/read';
import { queries } from '@/services/queries';
import { Refusal } from '@/services/refusal';

import { Text } from '../Text';
import { PagedList } from './PagedList';
import { usePagedList } from './usePagedList';

interface Mail {
  id: number;
  text: string;
}

/** Requests under way, oldest first; each is answered by the test. */
let asked: {
  page: number;
  filter: string;
  answer: (ids: number[], total?: number) => void;
  fail: () => void;
}[];

const load = (filter: string) => (page: number) =>
  new Promise<Page<Mail>>((resolve, reject) => {
    asked.push({
      page,
      filter,
      answer: (ids, totalAmount) =>
        resolve({ result: ids.map((id) => ({ id, text: `${filter} ${id}` })), totalAmount }),
      fail: () => reject(new Refusal('refused', { words: 'The line is busy' })),
    });
  });

function Mails({ filter }: { filter: string }) {
  const list = usePagedList<Mail>({
    key: ['mails', filter],
    size: 2,
    load: load(filter),
    idOf: (mail) => mail.id,
  });
  const read = (mail: Mail) =>
    list.change((other) => (other.id === mail.id ? { ...mail, text: 'read' } : other));
  return (
    <PagedList
      list={list}
      renderItem={(mail) => (
        <Text testID="row" onPress={() => read(mail)}>
          {mail.text}
        </Text>
      )}
    />
  );
}

const rows = () => screen.queryAllByTestId('row').map((row) => row.props.children);
const settle = (step: () => void) =>
  act(async () => {
    step();
    await new Promise((resolve) => setTimeout(resolve, 1));
  });
const reachEnd = () => settle(() => fireEvent(screen.getAllByTestId('row')[0], 'endReached'));

// Changes are told at once, so that a step has settled when its promises have.
notifyManager.setScheduler(queueMicrotask);

beforeEach(() => {
  asked = [];
  queries.setDefaultOptions({ queries: { ...queries.getDefaultOptions().queries, retry: false } });
});
afterEach(() => act(() => queries.clear()));

test('pages follow one another, one request at a time, until a short one', async () => {
  render(<Mails filter="a" />);
  await settle(() => asked[0].answer([1, 2]));
  await reachEnd();
  await reachEnd();
  expect(asked.map(({ page }) => page)).toEqual([0, 1]);
  // A mail that has come in since has moved number 2 to the second page.
  await settle(() => asked[1].answer([2, 3]));
  expect(rows()).toEqual(['a 1', 'a 2', 'a 3']);
  await reachEnd();
  await settle(() => asked[2].answer([4]));
  await reachEnd();
  expect(asked).toHaveLength(3);
});

test('where the service tells the total, neither a short page ends the list nor a full one prolongs it', async () => {
  render(<Mails filter="a" />);
  await settle(() => asked[0].answer([1], 4));
  await reachEnd();
  await settle(() => asked[1].answer([3, 4], 4));
  await reachEnd();
  expect(asked).toHaveLength(2);
});

test('a page that failed says so and is asked for again', async () => {
  render(<Mails filter="a" />);
  await settle(() => asked[0].fail());
  screen.getByText('The line is busy');
  await settle(() => fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  await settle(() => asked[1].answer([1, 2]));
  await reachEnd();
  await settle(() => asked[2].fail());
  expect(rows()).toEqual(['a 1', 'a 2']);
  await settle(() => fireEvent.press(screen.getByRole('button', { name: 'Try again' })));
  await settle(() => asked[3].answer([3]));
  expect(asked.map(({ page }) => page)).toEqual([0, 0, 1, 1]);
  expect(rows()).toEqual(['a 1', 'a 2', 'a 3']);
  expect(screen.queryByText('The line is busy')).toBeNull();
});

test('a late page of an earlier filter stays out of the new list', async () => {
  const { rerender } = render(<Mails filter="a" />);
  await settle(() => asked[0].answer([1, 2]));
  await reachEnd();
  await settle(() => rerender(<Mails filter="b" />));
  expect(rows()).toEqual([]);
  await settle(() => asked[2].answer([7]));
  await settle(() => asked[1].answer([3]));
  expect(rows()).toEqual(['b 7']);
});

test('starting anew begins with the first page, and what a row says can change', async () => {
  render(<Mails filter="a" />);
  await settle(() => asked[0].answer([1, 2]));
  await reachEnd();
  await settle(() => asked[1].answer([3, 4]));
  await settle(() => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh'));
  await settle(() => asked[2].answer([9, 1]));
  expect(asked.map(({ page }) => page)).toEqual([0, 1, 0]);
  expect(rows()).toEqual(['a 9', 'a 1']);
  await settle(() => fireEvent.press(screen.getByText('a 9')));
  expect(rows()).toEqual(['read', 'a 1']);
});

test('an empty list says that it is', async () => {
  render(<Mails filter="a" />);
  expect(screen.queryByText('No Result')).toBeNull();
  await settle(() => asked[0].answer([]));
  screen.getByText('No Result');
});
