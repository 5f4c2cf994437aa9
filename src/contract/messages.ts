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

/**
 * Messages, feedback, and the notices that pop up on the home screen. Paths are relative to
 * `account/{accountId}/`.
 */

export const receiverTypes = { RETAILER: 1, CUSTOMER: 2, SUBACCOUNT: 3 } as const;

/** Who receives messages and notices. */
export interface Receiver {
  receiverId: number;
  type: (typeof receiverTypes)[Role];
}

/** An entry of GET `adv/check/popup?receiverId=&type=`. */
export const Notice = record({
  /** 10100, 10200: a text. 20100, 20200: a form. 10200 and 20100 have an image at the top. */
  popup: number,
  popupConfig: optional(
    record({
      image1: optional(text),
      interactive: optional(FormConfig),
      /** `content` is HTML. */
      richText: optional(record({ content: optional(text), hasButton: optional(flag) })),
    }),
  ),
  /** What "Read more" opens: an external URL for 30000, otherwise the message's page. */
  details: optional(number),
  detailsConfig: optional(record({ url: optional(text), interactive: optional(FormConfig) })),
  /** The notice is a message too, with this id. */
  messageRecordId: number,
  /** The content of the message's page, in HTML. */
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

/** Accepts only a number or null. Null means "nothing to open", which a missing value doesn't. */
const detailsCode: Reader<number | null | undefined> = (value) =>
  value === null || typeof value === 'number' ? value : undefined;

const cardFields = {
  title: optional(text),
  /** A "|" begins a paragraph. */
  content: optional(text),
  /** If there are several images, the first is shown. */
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
  /**
   * The id of a feedback thread, coupon record or evidence request, depending on `templateType`.
   */
  referenceId: optional(id),
  /** The status of the coupon that the message announces. */
  messageType: optional(number),
  /** HTML. */
  textContent: optional(text),
  /** The user's answers to the message's form, once submitted. */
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

/** Reads a comma-separated string as an array. */
const commaSeparated = transform(orElse(anyText, ''), (all) =>
  all.split(',').flatMap((each) => each.trim() || []),
);

/** An entry of POST `feedback/message?feedbackId=`, oldest first. */
export const ThreadEntry = record({
  content: orElse(anyText, ''),
  contentImages: commaSeparated,
  createdAt: optional(timestamp),
  /** The staff member who wrote the entry, if it is from the programme. */
  userId: optional(id),
});
export type ThreadEntry = Read<typeof ThreadEntry>;

/** A user's feedback. `contentImages` is a comma-separated list of URLs. */
export interface Feedback {
  content: string;
  contentImages: string;
}

/** POST `feedback/create`. Ids that don't apply are empty. An employee sends only their own id. */
export interface NewFeedback extends Feedback {
  accountId: number;
  customerFeedbackId?: '';
  customerId?: number | '';
  retailerId?: number | '';
  subRetailerId?: number | '';
}

/** POST `admin/account/{accountId}/feedback/add`. Note the `admin/` prefix. */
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
  programRuleIds: commaSeparated,
  customerCaseId: optional(id),
});
export type CaseFeedback = Read<typeof CaseFeedback>;

/** An entry of GET `case/feedback/evidence/get?caseFeedbackId=`. Empty until the store answers. */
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
  /** The rule's position among the requested rules, from 0. Not the rule's own `orderIndex`. */
  orderIndex: number;
  programId?: number;
  programRuleId: number;
  programRuleName: string;
  accountId: number;
  caseFeedbackId: Id;
}
