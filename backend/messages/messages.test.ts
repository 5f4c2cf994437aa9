/*
 * Runs the message, feedback and pop-up routes through a test client, with a new service for each
 * test. The tests follow the links and references in seeded messages, change a notice and look for
 * the effect in the inbox, and let one user try to reach the conversation of another.
 */
import { type Message, MessageKind, type Notice } from '@/contract/messages';
import { type Page } from '@/contract/read';
import { markets } from '@/services/marketTable';

import { createService } from '../app';
import { clientOf } from '../testClient';

const all = 'key=&page=0&size=100';

test.each(markets)('%s: everything that the seeded messages link to exists', async (market) => {
  const service = createService();
  const client = clientOf(service, market);
  await client.signInAs('employee');
  const mine = `receiverId=31&type=3&${all}`;
  const feedbacks = (await client.get<Message[]>(client.own(`message/feedbacks?${mine}`))).data;
  // Messages without a `referenceId` point to no conversation, so they are left out. For the
  // others, `templateType` decides which of the two routes must know the id.
  for (const { templateType, referenceId } of feedbacks.filter((one) => one.referenceId)) {
    const response = await (templateType === MessageKind.feedback
      ? client.post(client.own(`feedback/message?feedbackId=${referenceId}`))
      : client.get(client.own(`case/feedback/get?caseFeedbackId=${referenceId}`)));
    expect(response.code).toBe(0);
  }
  const notifications = await client.get(client.own(`message/notifications?${mine}`));
  // Searching the serialized reply also finds addresses nested inside HTML text. The pattern stops
  // at a backslash because a quote within a JSON string is written with one in front. The set
  // requests each address once.
  for (const address of new Set(JSON.stringify(notifications).match(/http:[^"\\]+/g))) {
    // Comparing the address together with the status makes a failure show which address was at
    // fault.
    expect([address, (await service.request(address)).status]).toEqual([address, 200]);
  }
});

test('a pop-up notice and its inbox message share their read status', async () => {
  const client = clientOf(createService(), 'AU');
  await client.signInAs('reader');
  const mine = 'receiverId=24&type=1';
  const notices = async () =>
    (await client.get<Notice[]>(client.own(`adv/check/popup?${mine}`))).data;
  const unread = async () => (await client.post(client.own(`message/count?${mine}`))).data;
  // The names rely on the order of the notices: the rain notice comes first, the question second.
  const [rain, question] = (await notices()).map(({ messageRecordId }) => messageRecordId);
  expect(await unread()).toBe(2);

  await client.get(client.own(`message/read-status/update?messageId=${rain}`));
  // Marking the inbox message as read must also take away the pop-up, so both numbers fall from
  // two to one.
  expect([await unread(), (await notices()).length]).toEqual([1, 1]);
  // Status 2 reports a submitted form. It marks the message as read and stores the answers as its
  // `jsonContent`, which the next two checks look for.
  const report = { accountId: 17, status: 2, submitData: { matters: 1 } };
  await client.post(client.own(`adv/update?messageRecordId=${question}`), report);
  const listed = await client.get<Page<Message>>(
    client.own(`message/notifications?${mine}&${all}`),
  );
  expect(listed.data.result.find(({ id }) => id === question)?.jsonContent).toEqual({ matters: 1 });
  expect(await unread()).toBe(0);
});

test('messages, conversations and requests for evidence are private', async () => {
  const service = createService();
  // Both clients use the same service and market. With separate ones, the second user would fail
  // to find the data even without any access check.
  const [writer, other] = [clientOf(service, 'AU'), clientOf(service, 'AU')];
  await writer.signInAs('customer');
  await other.signInAs('warnedRetailer');
  const feedback = { accountId: 13, content: 'Hello', contentImages: '' };
  const { data: id } = await writer.post<number>(writer.own('feedback/create'), {
    ...feedback,
    customerId: 41,
  });
  // The last request repeats the third as the writer. Its success shows that the body is
  // acceptable and that the third is refused because of who sends it.
  const responses = await Promise.all([
    other.get(other.own(`message/feedbacks?receiverId=41&type=2&${all}`)),
    other.post(other.own(`feedback/message?feedbackId=${id}`)),
    other.post('admin/account/13/feedback/add', { ...feedback, customerFeedbackId: id }),
    other.get(other.own('case/feedback/get?caseFeedbackId=801')),
    writer.post('admin/account/13/feedback/add', { ...feedback, customerFeedbackId: id }),
  ]);
  expect(responses.map(({ success }) => success)).toEqual([false, false, false, false, true]);
});
