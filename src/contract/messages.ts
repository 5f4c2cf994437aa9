import { FormConfig, FormValues } from './forms';
import {
  anyText,
  either,
  flag,
  type Id,
  id,
  json,
  list,
  number,
  optional,
  orElse,
  type Read,
  type Reader,
  record,
  text,
  timestamp,
  transform,
} from './read';
import { type Role } from './session';

/** Messages, feedback, and the notices that open over the home. Paths stand below `account/{accountId}/`. */

export const receiverTypes = { RETAILER: 1, CUSTOMER: 2, SUBACCOUNT: 3 } as const;

/** Who receives messages and notices. */
export interface Receiver {
  receiverId: number;
  type: (typeof receiverTypes)[Role];
}

/** An entry of GET `adv/check/popup?receiverId=&type=`. */
export const Notice = record({
  /** 10100 and 10200: a text; 20100 and 20200: a form. 10200 and 20100 have a picture at the top. */
  popup: number,
  popupConfig: optional(
    record({
      image1: optional(text),
      interactive: optional(FormConfig),
      /** `content` is HTML. */
      richText: optional(record({ content: optional(text), hasButton: optional(flag) })),
    }),
  ),
  /** What "Read more" opens: 30000 an address outside the app, anything else the message's page. */
  details: optional(number),
  detailsConfig: optional(record({ url: optional(text), interactive: optional(FormConfig) })),
  /** The notice is a message too, with this id. */
  messageRecordId: number,
  /** What the message's page says, in HTML. */
  textContent: optional(text),
});
export type Notice = Read<typeof Notice>;

/** POST `adv/update?messageRecordId=`: 0 closed, 1 the message's page opened, 2 the form sent. */
export interface NoticeReport {
  accountId: number;
  status: 0 | 1 | 2;
  submitData?: FormValues;
}

/** A message's `templateType`: what it is about. */
export const MessageKind = { feedback: 0, coupon: 1, caseFeedback: 2, pointsMall: 3 } as const;

/** A message's `notification.list`. Any other code is a classic card. */
export const CardKind = { classic: 100, bigImage: 300 } as const;

/** A message's `notification.details`. Any other code is a plain text. */
export const DetailsKind = { richText: 10100, form: 20000, outside: 30000 } as const;

/** Only a number is a code here. Null says that there is nothing to open; absence doesn't. */
const detailsCode: Reader<number | null | undefined> = (value) =>
  value === null || typeof value === 'number' ? value : undefined;

const cardFields = {
  title: optional(text),
  /** A "|" begins a paragraph. */
  content: optional(text),
  /** Of several, the first is shown. */
  images: optional(either(text, list(text))),
};

/**
 * A row of GET `message/notifications` (a page) and of GET `message/feedbacks` (a bare list), both
 * with `?receiverId=&type=&key=&page=&size=`.
 */
export const Message = record({
  id,
  ...cardFields,
  createDate: optional(timestamp),
  readStatus: optional(flag),
  templateType: optional(number),
  /** By its kind: a conversation, the record of a coupon, or a request for evidence. */
  referenceId: optional(id),
  /** The status of the coupon that it announces. */
  messageType: optional(number),
  /** HTML. */
  textContent: optional(text),
  /** The answers to its form, once they have been given. */
  jsonContent: optional(json(FormValues)),
  notification: optional(
    record({
      list: optional(number),
      listConfig: optional(record(cardFields)),
      details: detailsCode,
      detailsConfig: Notice.fields.detailsConfig,
    }),
  ),
});
export type Message = Read<typeof Message>;

/** Several values in one text, with commas between them. */
const joined = transform(orElse(anyText, ''), (all) =>
  all.split(',').flatMap((each) => each.trim() || []),
);

/** An entry of POST `feedback/message?feedbackId=`, oldest first. */
export const ThreadEntry = record({
  content: orElse(anyText, ''),
  contentImages: joined,
  createdAt: optional(timestamp),
  /** Who of the programme's people wrote it. */
  userId: optional(id),
});
export type ThreadEntry = Read<typeof ThreadEntry>;

/** What a user writes; `contentImages` are addresses with commas between them. */
export interface Feedback {
  content: string;
  contentImages: string;
}

/** POST `feedback/create`. The ids that aren't the writer's are empty; an employee names only his own. */
export interface NewFeedback extends Feedback {
  accountId: number;
  customerFeedbackId?: '';
  customerId?: number | '';
  retailerId?: number | '';
  subRetailerId?: number | '';
}

/** POST `admin/account/{accountId}/feedback/add`, which is not below the account's path. */
export interface FeedbackReply extends Feedback {
  accountId: number;
  customerFeedbackId: Id;
}

/** GET `case/feedback/get?caseFeedbackId=`: the programme asks for better evidence of a case. */
export const CaseFeedback = record({
  id,
  content: optional(text),
  programId: optional(id),
  /** The rules whose photos are asked for. */
  programRuleIds: joined,
  customerCaseId: optional(id),
});
export type CaseFeedback = Read<typeof CaseFeedback>;

/** An entry of GET `case/feedback/evidence/get?caseFeedbackId=`. There is none until the answer. */
export const GivenEvidence = record({
  imageUrl: optional(text),
  programRuleName: optional(text),
});
export type GivenEvidence = Read<typeof GivenEvidence>;

/** POST `case/feedback/add`, with one reply. */
export interface CaseFeedbackAnswer {
  accountId: number;
  caseFeedbackReplies: CaseFeedbackReply[];
  id: Id;
  status: 1;
}

export interface CaseFeedbackReply {
  accountId: number;
  caseFeedbackEvidences: CaseFeedbackEvidence[];
  caseFeedbackId: Id;
  content: string;
  operatorId?: number;
  operatorType?: Role;
  customerCaseId?: Id;
}

export interface CaseFeedbackEvidence {
  imageUrl: string;
  /** The rule's place among those asked for, from 0: not its own `orderIndex`. */
  orderIndex: number;
  programId?: number;
  programRuleId: number;
  programRuleName: string;
  accountId: number;
  caseFeedbackId: Id;
}
