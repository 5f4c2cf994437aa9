/*
 * Opens messages on the details screen, as route params or from a faked feedback list, and checks
 * what the user sees and which requests went out. The form tests share `question` and `locked`,
 * and steer the `adv/update` request so that it is refused, unreachable or late.
 */
import { type FormConfig } from '@/contract/forms';
import { label } from '@/i18n/labels';
import {
  advanceTime,
  answering,
  enter,
  field,
  goBack,
  openScreen,
  press,
  pressTwice,
  refusing,
  screen,
  shows,
  unreachable,
} from '@/testing';

// The split gives 'One', 'Two', '' and 'Four'; the three with text must appear.
test('each "|" begins a paragraph', async () => {
  const mailDetail = {
    id: 1,
    title: 'News',
    content: 'One|Two||Four',
    createDate: '2024-03-05T09:07:02',
  };
  await openScreen('MailDetails', { as: 'customer', params: { mailDetail } });
  expect(['News', '09:07:02 05/03/2024', 'One', 'Two', 'Four'].every(shows)).toBe(true);
});

test('HTML is shown without title and scripts', async () => {
  const textContent = '<p>Hello</p><script>steal()</script>';
  // These details lead to the HTML branch, which draws no heading, so 'News' must be absent
  // although the message has a title.
  const mailDetail = { id: 1, title: 'News', textContent, notification: { details: 10100 } };
  await openScreen('MailDetails', { as: 'customer', params: { mailDetail } });
  expect(['Hello', 'News', /steal/].map(shows)).toEqual([true, false, false]);
});

const interactive: FormConfig = {
  fields: [{ component: 'input', key: 'size', label: 'Shirt size' }],
  buttons: [{ type: 'submit', label: 'Send' }],
};
const question = {
  id: 5,
  title: 'Shirts',
  notification: { details: 20000, detailsConfig: { interactive } },
};
/**
 * Both signs are needed: the field can't be edited and the Send button is gone.
 */
const locked = () =>
  field('Shirt size').props.editable === false && !screen.queryByRole('button', { name: 'Send' });

test('a form keeps its answers after errors, and is read-only when reopened from the list', async () => {
  const { sent, fail } = await openScreen('FeedbackTab', {
    as: 'employee',
    also: ['MailDetails'],
    faults: [answering('feedbacks', [question]), refusing('adv/update', 1, 'No.', 1)],
  });
  await press(/^Shirts/);
  enter('Shirt size', 'XL');
  await press('Send');
  expect(shows('Submission failed')).toBe(true);
  fail(unreachable('adv/update', 1));
  await press('Send');
  expect(shows(label('mayHaveArrived'))).toBe(true);
  await press('OK');
  expect(locked()).toBe(false);

  // After an attempt whose outcome is unknown, Send asks first, and `sendAgain` confirms.
  await pressTwice('Send');
  await press(label('sendAgain'));
  expect(shows('Submission successful')).toBe(true);
  // The refused, the unreachable and the confirmed attempt make three; the double tap adds none.
  expect(sent('adv/update')).toHaveLength(3);
  expect(sent('adv/update')[2]).toMatchObject({
    query: { messageRecordId: '5' },
    body: { accountId: 12, status: 2, submitData: { size: 'XL' } },
  });

  // The faked list row has no answers, so they can only come from what the form passed to
  // `changeRows`.
  await goBack();
  await press(/^Shirts/);
  expect([field('Shirt size').props.value, locked()]).toEqual(['XL', true]);
});

test('if the first answers arrive late, they are shown, and the later ones are called unsaved', async () => {
  jest.useFakeTimers();
  const { hold, fail } = await openScreen('FeedbackTab', {
    as: 'employee',
    also: ['MailDetails'],
    faults: [answering('feedbacks', [question])],
  });
  await press(/^Shirts/);
  enter('Shirt size', 'XL');
  const release = hold('adv/update');
  await press('Send');
  // The first request is still held here, and the user dismisses the prompt and types something
  // else.
  await advanceTime(30_000);
  await press('OK');
  enter('Shirt size', 'M');
  await press('Send');
  fail(unreachable('adv/update'));
  await press(label('sendAgain'));
  // 'XL' now arrives after 'M' has failed, so the form must drop 'M' and lock itself with 'XL'.
  await release();
  expect(shows(label('changesNotSent'))).toBe(true);
  await press('OK');
  expect([field('Shirt size').props.value, locked()]).toEqual(['XL', true]);
});

test('answers that the service returns as a JSON string are shown too', async () => {
  await openScreen('FeedbackTab', {
    as: 'customer',
    also: ['MailDetails'],
    faults: [answering('feedbacks', [{ ...question, jsonContent: '{"size":"M"}' }])],
  });
  await press(/^Shirts/);
  expect([field('Shirt size').props.value, locked()]).toEqual(['M', true]);
});
