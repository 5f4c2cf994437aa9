/*
 * Runs the feedback screens from form to list and checks both what the user sees and which
 * requests were sent. `openScreen` starts a screen for a given role, with further real screens
 * named in `also` and failures described in `faults`. Many cases concern lost requests or replies,
 * where the app must neither drop a message nor send it twice unasked. Later steps build on
 * earlier ones within a test, so their order matters.
 */
import { within } from '@testing-library/react-native';

import { runTopBackAction } from '@/components/backActions';
import { label } from '@/i18n/labels';
import { copyText } from '@/platform/clipboard';
import { goTo, rootNavigation } from '@/services/navigation';
import {
  actAndSettle,
  answering,
  enter,
  field,
  goBack,
  openPages,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  topRoute,
  unreachable,
} from '@/testing';

// Supplies the one photo that the picker offers. The last test finds it by its file name.
jest.mock('@/platform/recentPhotos', () => ({
  recentPhotos: async () => [{ uri: 'file:///tyre.jpg', filename: 'tyre.jpg' }],
}));
// Returns undefined until a test sets a result, so a test that copies text must choose the outcome
// first.
jest.mock('@/platform/clipboard', () => ({ copyText: jest.fn() }));

const comments = 'Please input your comments';
const takePhoto = () => press(label('takePhoto'));

describe('a new feedback', () => {
  // Customers and retailers send all four ids, blank except for their own. The spread has to come
  // before the real id, or the blank would overwrite it. An employee's request has none of these
  // blanks.
  const nobody = { customerFeedbackId: '', customerId: '', retailerId: '', subRetailerId: '' };

  test.each([
    ['customer', { accountId: 13, ...nobody, customerId: 41 }],
    ['retailer', { accountId: 11, ...nobody, retailerId: 21 }],
    ['employee', { accountId: 11, subRetailerId: 31 }],
  ] as const)('from the %s appears in the list that replaces the form', async (as, writer) => {
    // The saved search does not match 'It hums.', so the new feedback would be missing from the
    // list if the form did not clear the search after sending.
    const { sent } = await openScreen('ConsumerFeedback', {
      as,
      also: ['MailList'],
      stored: { feedbackSearchKey: 'something else' },
    });
    enter(comments, 'It hums.');
    // Two quick presses must still give a single request, which the exact array below checks.
    await pressTwice('Submit');
    expect(sent('feedback/create').map(({ body }) => body)).toEqual([
      { ...writer, content: 'It hums.', contentImages: '' },
    ]);
    // OK is the prompt's confirm button. The list takes the place of the form, so going back from
    // it cannot reach a form that was already sent.
    await press('OK');
    expect(openPages()).toEqual(['Navigation', 'MailList']);
    expect(shows('It hums.')).toBe(true);
  });

  test('requires a text, and waits for pending photo uploads', async () => {
    const { sent, hold } = await openScreen('ConsumerFeedback', { as: 'customer' });
    // A photo alone is not enough, so the form shows the error for the missing text.
    await takePhoto();
    await press('Submit');
    expect(shows('Please enter your feedback')).toBe(true);

    // `hold` keeps the second upload pending until `stored` is called, which leaves time to test
    // the form while it waits.
    const stored = hold('file/upload');
    await takePhoto();
    // A single space counts as text here, so this submission passes the required check and goes on
    // to wait for the photo.
    enter(comments, ' ');
    await press('Submit');
    // Tries to leave the way the back button does: first the topmost back action, then navigation.
    // The blocking loader must keep the user on the form, with nothing sent yet.
    await actAndSettle(() => runTopBackAction() || rootNavigation.goBack());
    expect([topRoute()?.name, sent('feedback/create')]).toEqual(['ConsumerFeedback', []]);
    await stored();
    // Both photos arrive in one string, separated by a comma.
    expect(sent('feedback/create')[0].body.contentImages).toMatch(/^http[^,]+,http[^,]+$/);
    expect(sent('file/upload').map(({ query }) => query.groupType)).toEqual(['case', 'case']);
    await press('Cancel');
    expect(openPages()).toEqual(['Navigation']);
  });

  test('keeps its input when an upload fails or the service rejects it', async () => {
    // The two faults are met one after the other. The first submission stops at the upload, so no
    // feedback is sent; once uploads recover, the second one reaches the service and is rejected.
    const { sent, recover } = await openScreen('ConsumerFeedback', {
      as: 'customer',
      faults: [unreachable('file/upload'), refusing('feedback/create', 9, 'Not today.')],
    });
    enter(comments, 'It hums.');
    await takePhoto();
    await press('Submit');
    expect(sent('feedback/create')).toEqual([]);
    recover('file/upload');
    await press('Submit');
    // The rejected form still has its text and its one photo of nine.
    expect([shows('Not today.'), shows('1/9'), field(comments).props.value]).toEqual([
      true,
      true,
      'It hums.',
    ]);
  });

  // With a lost reply the service has the feedback, and the look-up recognises it by its photo, so
  // one request is enough. With a lost request the look-up finds nothing and the user has to send
  // again, which makes two. Either way the list ends up with one row.
  test.each([
    ['reply', 1],
    ['request', 2],
  ] as const)('arrives once though its %s is lost', async (lose, requests) => {
    const { sent } = await openScreen('ConsumerFeedback', {
      as: 'retailer',
      also: ['MailList'],
      faults: [{ path: 'feedback/create', lose }],
    });
    enter(comments, 'It hums.');
    await takePhoto();
    await press('Submit');
    // Submitting again after an unanswered request does not send at once; the user must first
    // confirm with 'sendAgain'.
    if (lose === 'request') {
      expect(shows(label('noAnswerTryAgain'))).toBe(true);
      await press('OK');
      await press('Submit');
      await press(label('sendAgain'));
    }
    await press('OK');
    expect(sent('feedback/create')).toHaveLength(requests);
    expect(screen.getAllByText('It hums.')).toHaveLength(1);
  });

  test('uses MY’s own placeholder in every language, but a reply does not', async () => {
    const start = { as: 'customer', market: 'MY', language: 'en' } as const;
    await openScreen('ConsumerFeedback', start);
    expect(field(comments).props.placeholder).toMatch(/^We are offering English/);
    // `FeedbackReply` passes no placeholder, so the form falls back to the translated text even in
    // the same market.
    await openScreen('FeedbackReply', { ...start, params: { feedbackId: 1 } });
    expect(field(comments).props.placeholder).toBe('Input detail descriptions here');
  });
});

describe('a conversation', () => {
  const params = { mailDetail: { id: 1, title: 'Bulge', referenceId: 7 } };

  test('shows a reply once, at the end and in its list row, when the response is lost', async () => {
    const { sent } = await openScreen('FeedbackTab', {
      as: 'employee',
      also: ['MailFeedback', 'FeedbackReply'],
      faults: [{ path: 'feedback/add', lose: 'reply' }],
    });
    await press(/^Feedback 21/);
    await press('Reply');
    enter(comments, 'Will do.');
    // The photo lets the look-up prove that the reply arrived. The form can then close by itself
    // although the response was lost.
    await takePhoto();
    await press('Reply');
    expect(sent('feedback/add').map(({ path }) => path)).toEqual(['admin/account/11/feedback/add']);
    expect(openPages()).toEqual(['Navigation', 'FeedbackTab', 'MailFeedback']);
    expect(within(screen.getAllByTestId('right').at(-1)!).getByText('Will do.')).toBeTruthy();

    await goBack();
    // The row shows the new text although the list was requested only once: the conversation
    // changed the row through `changeRows`.
    expect(screen.getByRole('button', { name: /^Feedback 21, Will do\./ })).toBeTruthy();
    expect(sent('message/feedbacks')).toHaveLength(1);
  });

  // These replies have no photos, so no look-up is made. After a lost reply the app can only say
  // that the message may have arrived.
  test('accepts the same text a second time, though a lost reply or a colleague had it too', async () => {
    const { fail, sent } = await openScreen('FeedbackTab', {
      as: 'employee',
      also: ['MailFeedback', 'FeedbackReply'],
    });
    const sayYes = async () => {
      await press('Reply');
      enter(comments, 'Yes');
      await press('Reply');
    };
    await press(/^Feedback 21/);
    await sayYes();
    fail({ path: 'feedback/add', lose: 'reply' });
    await sayYes();
    expect(shows(label('mayHaveArrived'))).toBe(true);
    await press('OK');
    await goBack();
    // The first 'Yes' and the one whose reply was lost are both stored, so the reloaded
    // conversation shows two.
    expect(screen.getAllByText('Yes')).toHaveLength(2);
    // Repeating the text that is still in doubt asks for confirmation first, so the count stays at
    // two requests until 'sendAgain' is pressed.
    await sayYes();
    expect(sent('feedback/add')).toHaveLength(2);
    await press(label('sendAgain'));
    expect(screen.getAllByText('Yes')).toHaveLength(3);
  });

  // The form's submission key contains the conversation id, so an unanswered 'Yes' in conversation
  // 1 must not hold back the same text in conversation 2.
  test('gets a reply that another conversation has got too', async () => {
    const { sent, fail } = await openScreen('FeedbackReply', {
      as: 'employee',
      params: { feedbackId: 1 },
      faults: [answering('feedback/message', [], 1), { path: 'feedback/add', lose: 'reply' }],
    });
    fail(unreachable('feedback/message', 1));
    enter(comments, 'Yes');
    await press('Reply');
    await press('OK');
    await goBack();
    // Conversation 2 already has a 'Yes' from someone else. It must not be taken for this reply,
    // which still has to be sent.
    fail(answering('feedback/message', [{ content: 'Yes' }]));
    await actAndSettle(() => goTo('FeedbackReply', { feedbackId: 2 }));
    enter(comments, 'Yes');
    await press('Reply');
    expect(sent('feedback/add').map(({ body }) => body.customerFeedbackId)).toEqual([1, 2]);
  });

  test('shows the user’s messages on the right, copies a text, and opens a picture', async () => {
    // Four forms of a missing user id, each of which must put the entry on the right, followed by
    // one real id for the left.
    const entries = [
      ...[undefined, null, '', 0].map((userId) => ({ content: 'Mine', userId })),
      {
        content: 'Theirs\n',
        userId: 7,
        contentImages: 'https://x/1,,https://x/2',
        createdAt: '2024-03-07',
      },
    ];
    const { fail } = await openScreen('MailFeedback', {
      as: 'customer',
      params,
      faults: [answering('feedback/message', entries, 1)],
    });
    expect(screen.getAllByTestId('right')).toHaveLength(4);
    expect(within(screen.getByTestId('left')).getByText('2024/03/07')).toBeTruthy();

    // The first copy fails and the second succeeds, so each prompt is seen once. The copied text
    // keeps its final line break.
    jest.mocked(copyText).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    await press(/^Theirs/);
    expect(shows('Failed')).toBe(true);
    await press(/^Theirs/);
    expect([shows('Copied'), jest.mocked(copyText).mock.lastCall]).toEqual([true, ['Theirs\n']]);

    // Neither an empty response nor a network error removes the entries.
    for (const fault of [answering('feedback/message', [], 1), unreachable('feedback/message')]) {
      // The fault is set before the picture opens, because coming back from it is what reloads the
      // conversation.
      fail(fault);
      // The second label opens the second address, so the blank between the two commas takes no
      // number.
      await press(`${label('showPhoto')} 2`);
      expect(topRoute()).toMatchObject({ name: 'ImageView', params: { file: 'https://x/2' } });
      await goBack();
      expect(shows('Mine')).toBe(true);
    }
    // The last fault was the network error, which offers a retry below the entries that were kept.
    expect(shows(label('tryAgain'))).toBe(true);
  });

  test('without an id is not fetched and has no Reply button', async () => {
    const { sent } = await openScreen('MailFeedback', {
      as: 'customer',
      params: { mailDetail: { id: 1 } },
    });
    expect([sent('feedback'), shows('Reply')]).toEqual([[], false]);
  });
});

test('the picker returns the uploaded picture to the previous screen', async () => {
  const { sent } = await openScreen('SwitchFeedbackImage', {
    as: 'customer',
    params: { pathFrom: 'ImageView' },
    below: ['Navigation', 'ImageView'],
  });
  await press('tyre.jpg');
  // The picker uploads to the group 'feedback', unlike the form's own photos, which go to 'case'.
  expect(sent('file/upload')[0].query.groupType).toBe('feedback');
  expect(openPages()).toEqual(['Navigation', 'ImageView']);
  expect(topRoute()?.params).toEqual({ file: expect.stringMatching(/^http/) });
});
