/*
 * Tests the list of card types, the sheet that creates one and the list of issued cards, by
 * pressing and typing as an employee would. Each case opens the list first, and design fills in
 * the sheet where a complete type is needed. Some tests reach into programme, the backend's data,
 * to change it unseen by the app or to count what was really stored. Faults are registered before
 * the press whose requests they should hit.
 */
import { fireEvent } from '@testing-library/react-native';

import { runTopBackAction } from '@/components/backActions';
import { t } from '@/i18n';
import {
  actAndSettle,
  enter,
  field,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

import { cards, cardTypes } from '../../../../backend/serviceCards/examples';

const open = () =>
  openScreen('RetailerServiceCardList', { as: 'employee', also: ['RetailerServiceCardDetail'] });

async function design() {
  // The header tool and the footer button share this name, so an index picks one. The first test
  // below uses the other, which covers both.
  fireEvent.press(screen.getAllByRole('button', { name: 'Add a Card Type' })[0]);
  enter('Card Type', 'Oil change');
  await press('Oil', 'radio');
  enter('Terms & Conditions', 'Once a month');
}

describe('a new type', () => {
  test('needs title, icon and terms in this order, but no colour', async () => {
    const { sent } = await open();
    fireEvent.press(screen.getAllByRole('button', { name: 'Add a Card Type' })[1]);
    // Confirms, checks the message and dismisses it, leaving the sheet open for the next
    // correction.
    const expectMessage = async (message: string) => {
      await press(t('confirm'));
      expect(shows(message)).toBe(true);
      await actAndSettle(runTopBackAction);
    };
    // A title of nothing but spaces counts as missing.
    enter('Card Type', '   ');
    await expectMessage('Please enter card type name');
    enter('Card Type', 'Oil change');
    expect(shows('Oil change')).toBe(true);
    await expectMessage('Please select card icon');
    await press('Oil', 'radio');
    await expectMessage('Please enter terms and conditions');
    enter('Terms & Conditions', 'Once a month');
    // The double press must still produce a single request, as the list of bodies below has one
    // entry.
    await pressTwice(t('confirm'));

    // No colour was chosen, so '#B3B3B3' is the preselected one. The retailer's id isn't part of
    // the design and is added on the way to the backend.
    expect(sent('templates/create').map(({ body }) => body)).toEqual([
      {
        title: 'Oil change',
        icon: 'icon08',
        color: '#B3B3B3',
        termsConditions: 'Once a month',
        retailerId: 21,
      },
    ]);
    // The sheet has closed, and the new type is in the list behind it.
    expect([shows('Select Icon'), shows('Oil change')]).toEqual([false, true]);
  });

  test('keeps its input when Back leaves the terms field, and discards it when the sheet closes', async () => {
    await open();
    await design();
    // The focus event alone switches the sheet to its terms mode.
    fireEvent(field('Terms & Conditions'), 'focus');
    expect(shows('Select Icon')).toBe(false);
    // This first Back only leaves the terms mode. The second one unmounts the sheet, and the
    // design is lost with it.
    await actAndSettle(runTopBackAction);
    expect(field('Card Type')).toHaveDisplayValue('Oil change');
    await actAndSettle(runTopBackAction);
    expect(shows('Oil change')).toBe(false);
  });

  test('is created once, despite a rejection and a lost response', async () => {
    const { fail, programme } = await open();
    await design();
    // The faults are met in turn: the first attempt is refused with a message, the second is
    // stored but its reply gets lost.
    fail(refusing('templates/create', 9, 'Not today.', 1));
    fail({ path: 'templates/create', lose: 'reply' });
    await press(t('confirm'));
    expect(shows('Not today.')).toBe(true);
    await actAndSettle(runTopBackAction);
    await press(t('confirm'));
    expect(shows('Select Icon')).toBe(false);
    // Counting in the backend's data would reveal a duplicate even if the list on the screen
    // didn't show it.
    expect(cardTypes(programme).filter(({ title }) => title === 'Oil change')).toHaveLength(1);
  });
});

test('a new type is listed though its response was lost and the list didn’t load after it', async () => {
  const { fail } = await open();
  await design();
  fail({ path: 'templates/create', lose: 'reply' });
  // With nothing but a path, this entry lets one read pass, so that the next one fails on the read
  // after the send.
  fail({ path: 'service-card/templates?' }); // The read before the send works.
  fail(unreachable('service-card/templates?', 1));
  await press(t('confirm'));
  // The type appears because closing the sheet refreshes the list once more.
  expect([shows('Select Icon'), shows('Oil change')]).toEqual([false, true]);
});

describe('a type without cards', () => {
  test('doesn’t open, but can be issued', async () => {
    await open();
    // The pattern is anchored at the start, since the buttons for issuing and deleting also
    // contain the type's name.
    expect(screen.queryByRole('button', { name: /^Tyre rotation/ })).toBeNull();
    expect(screen.queryByRole('button', { name: 'Delete: Car wash' })).toBeNull();
    await press('Issue: Tyre rotation');
    expect(topRoute()).toMatchObject({ name: 'IssueCard', params: { id: 4 } });
  });

  test('is deleted after confirmation', async () => {
    const { sent } = await open();
    await press('Delete: Tyre rotation');
    // The title is the last line of the question, so the user sees which type is about to go.
    expect(shows(/card\? Tyre rotation$/)).toBe(true);
    await press(t('cancel'));
    expect(sent('delete')).toEqual([]);
    await press('Delete: Tyre rotation');
    await press(t('common.ok'));
    expect(shows('Tyre rotation')).toBe(false);
  });

  test('is not deleted, and the reason is shown, if a card was issued meanwhile', async () => {
    const { programme } = await open();
    // Moves a card to Tyre rotation behind the app's back. The list on the screen is now outdated
    // and still offers Delete.
    cards(programme)[0].template = cardTypes(programme)[3];
    await press('Delete: Tyre rotation');
    await press(t('common.ok'));
    expect(shows('Cannot delete template because it has issued service card.')).toBe(true);
    await actAndSettle(runTopBackAction);
    // The row has caught up with the backend: it counts the card and can be opened.
    expect(screen.getByRole('button', { name: 'Tyre rotation: 1 Active, 1 Issued' })).toBeTruthy();
  });
});

test('the list of issued cards ignores a late page of the previous filter', async () => {
  const { sent, hold } = await open();
  await press(/^Car wash/);
  // Holds back the answer for the second page until arrive is called, by which time the filter has
  // changed.
  const arrive = hold('page=1');
  await actAndSettle(() => fireEvent(screen.getAllByText('Times')[0], 'endReached'));
  await press('Status', 'combobox');
  await press('Invalid', 'radio');
  await arrive();
  // Rows of the late page would change this count, as they belong to the list before the filter.
  expect([screen.getAllByText('Times').length, shows('Balance')]).toEqual([5, false]);

  // The ampersand shows that the search text is escaped; otherwise the query would be split at it
  // and key would arrive as 'A'.
  enter('Enter to search', 'A&B');
  await press('Period', 'combobox');
  await press(t('serviceCard.ServiceCardDetail.dateSelect.-3'), 'radio');
  expect(shows(t('no_data'))).toBe(true);
  const firstQuery = {
    templateId: '1',
    page: '0',
    size: '20',
    status: '999',
    dateRange: '1',
    key: '',
  };
  // Typing and choosing a period lead to one request that carries both, so there are four in all
  // and none for the text alone.
  expect(sent('instances').map(({ query }) => query)).toEqual([
    firstQuery,
    { ...firstQuery, page: '1', sort: 'asc', retailerId: '21' },
    { ...firstQuery, status: '1' },
    { ...firstQuery, status: '1', dateRange: '-3', key: 'A&B' },
  ]);
});
