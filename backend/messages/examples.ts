/*
 * Builds the example inbox of a programme's seeded users, with texts in the language of the
 * request. `exampleMessages` joins the notifications and the feedbacks, and derives each message's
 * date and id from its place, so the order of the arrays below matters. Feedback conversations
 * also begin a thread and refer to it by id, while requests for evidence and coupons refer to
 * records that exist elsewhere.
 */
import { type Context } from 'hono';

import { CardKind, DetailsKind, MessageKind } from '@/contract/messages';

import { examplePicture } from '../evidence/rules';
import { campaignTexts } from '../rewards/campaignTexts';
import { couponsOf } from '../rewards/coupons';
import { surveyForm } from '../rewards/forms';
import { seededUser } from '../shared/people';
import { inLanguage, type LocalizedText, onThisHost } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { daysFrom } from '../shared/time';
import { evidenceRequests } from './caseFeedback';
import { type InboxMessage } from './inbox';
import { messageTexts } from './messageTexts';
import { beginThread, type Entry } from './threads';

/**
 * An example leaves out what `exampleMessages` fills in. It may name its own lists to appear in
 * more or other ones than its group.
 */
type Example = Omit<InboxMessage, 'id' | 'createDate' | 'lists'> &
  Partial<Pick<InboxMessage, 'lists'>>;

/** Seeds messages of every kind for the first retailer, employee and customer. Others get none. */
export function exampleMessages(c: Context<SignedIn>): InboxMessage[] {
  const { programme, session } = c.var;
  const first = (['retailer', 'employee', 'customer'] as const).map((who) =>
    seededUser(programme, who),
  );
  // Compares user objects by identity, so the session must hold the same object that `seededUser`
  // returns.
  if (!first.includes(session.user)) return [];
  // Messages run from new to old: the first is 0.1 days old and the third 0.1 + 2 * 1.13 = 2.36
  // days. The example is spread last, so its own lists or read status replace the defaults.
  const inList = (list: InboxMessage['lists'][number], examples: Example[]) =>
    examples.map((example, place) => ({
      lists: [list],
      readStatus: true,
      createDate: daysAgo(0.1 + place * 1.13),
      ...example,
    }));
  // Places count on across both groups. With 44 notifications, the first feedback of account 7
  // gets 7,000,044. Adding an example in the middle shifts the ids of those after it.
  return [...inList('notifications', notifications(c)), ...inList('feedbacks', feedbacks(c))].map(
    (message, place) => ({ ...message, id: exampleId(c, place) }),
  );
}

/** A stable id, far above those that `newId` generates. */
const exampleId = (c: Context<SignedIn>, place: number) =>
  c.var.session.user.account.id * 1_000_000 + place;

const daysAgo = (days: number) => daysFrom(Date.now(), -days);

/**
 * Counts down, so that the highest number comes first, as the newest: numbered(3) gives 3, 2, 1.
 */
const numbered = (count: number) => Array.from({ length: count }, (_, place) => count - place);

const localized = (
  c: Context,
  { title, content }: { title: LocalizedText; content: LocalizedText },
) => ({
  title: inLanguage(c, title),
  content: inLanguage(c, content),
});

function notifications(c: Context<SignedIn>): Example[] {
  const { programme } = c.var;
  const { notice, survey } = campaignTexts[programme.market];
  const picture = (name: string) => onThisHost(c, `/pictures/${name}.jpg`);
  // Wraps each text in an element of its own and joins them without a separator.
  const tag = (name: string, texts: string[]) =>
    texts.map((text) => `<${name}>${text}</${name}>`).join('');
  // Shared by the open survey and the answered one. Only the answered one also carries
  // `jsonContent` with the answers.
  const form = { details: DetailsKind.form, detailsConfig: { interactive: surveyForm(programme) } };
  const tread = localized(c, messageTexts.tread);
  // Covers the ways a message can be shown: as plain text, with rich text, a form or an outside
  // page, and with details set to null. The newsletters come last and are therefore the oldest.
  return [
    { ...localized(c, messageTexts.maintenance), readStatus: false },
    {
      ...tread,
      textContent:
        `<h3>${tread.title}</h3><img src="${picture('wet-track')}">` +
        `${tag('p', [notice.text, ...notice.more])}<ul>${tag('li', notice.points)}</ul>`,
      notification: {
        list: CardKind.bigImage,
        listConfig: { ...tread, images: [picture('wet-track')] },
        details: DetailsKind.richText,
      },
    },
    { title: survey.title, content: survey.question, notification: form, readStatus: false },
    {
      notification: {
        list: CardKind.bigImage,
        listConfig: { ...localized(c, messageTexts.website), images: picture('new-wheel') },
        details: DetailsKind.outside,
        detailsConfig: { url: onThisHost(c, '/articles/new-wheel') },
      },
    },
    { ...localized(c, messageTexts.thanks), notification: { details: null } },
    {
      ...localized(c, messageTexts.answeredSurvey),
      notification: form,
      jsonContent: { matters: 2, comment: '★★★★★' },
    },
    ...numbered(38).map((issue) => {
      const { title, content } = localized(c, messageTexts.newsletter);
      return { title: `${title} ${issue}`, content };
    }),
  ];
}

function feedbacks(c: Context<SignedIn>): Example[] {
  // A null `userId` stands for the store's or customer's own side of the conversation, a number
  // for staff. Pictures become one string separated by commas.
  const entry = (
    days: number,
    text: LocalizedText,
    userId: number | null,
    pictures: string[] = [],
  ): Entry => ({
    content: inLanguage(c, text),
    contentImages: pictures.map((name) => examplePicture(c, name)).join(','),
    createdAt: daysAgo(days),
    userId,
  });
  // Entries must run from old to new, because the last one supplies the message's preview. Thread
  // ids start at place 501, beyond the places of the messages, and each conversation needs its own
  // number to keep them apart.
  const conversation = (number: number, entries: Entry[]): Example => ({
    templateType: MessageKind.feedback,
    referenceId: beginThread(c, entries, exampleId(c, 500 + number)),
    title: `${inLanguage(c, messageTexts.feedback)} ${number}`,
    content: entries.at(-1)?.content,
  });
  const staff = 7;
  const seven = [
    'whole-tyre',
    'damage',
    'dot',
    'tread-depth',
    'odometer',
    'scrapped',
    'whole-tyre',
  ];
  // The first seeded request becomes `open` and appears in both lists. The others are put in the
  // feedbacks alone further down, so the order of `evidenceRequests` decides which one is also a
  // notification.
  const [open, ...earlier] = evidenceRequests(c.var.programme).map((request): Example => ({
    lists: ['notifications', 'feedbacks'],
    templateType: MessageKind.caseFeedback,
    referenceId: request.id,
    title: `${inLanguage(c, messageTexts.evidenceWanted)} ${request.case.caseNumber}`,
    content: inLanguage(c, request.content),
  }));
  // The numbered conversations grow older as their number falls: 20 was asked 12 days ago and
  // closed 11 days ago, 1 was asked 31 days ago and closed 30 days ago.
  return [
    {
      ...conversation(21, [
        entry(4, messageTexts.question, null),
        entry(3, messageTexts.askForPhotos, staff, ['damage']),
        entry(2, messageTexts.hereTheyAre, null, seven),
        entry(0.1, messageTexts.answer, staff),
      ]),
      readStatus: false,
    },
    open,
    ...couponNews(c),
    { ...localized(c, messageTexts.order), templateType: MessageKind.pointsMall },
    localized(c, messageTexts.welcome),
    ...earlier.map((request): Example => ({ ...request, lists: ['feedbacks'] })),
    ...numbered(20).map((number) =>
      conversation(number, [
        entry(32 - number, messageTexts.question, null),
        entry(31 - number, messageTexts.closed, staff),
      ]),
    ),
  ];
}

/** Only customers have coupons. */
const couponNews = (c: Context<SignedIn>): Example[] =>
  couponsOf(c.var.programme, c.var.session.user)
    .slice(0, 4)
    .flatMap(({ recordId, log }) =>
      log.slice(-1).map(({ title, instruction, couponStatus }) => ({
        templateType: MessageKind.coupon,
        referenceId: recordId,
        messageType: couponStatus,
        title,
        content: instruction,
      })),
    );
