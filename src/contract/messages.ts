import { FormConfig, type FormValues } from './forms';
import { flag, number, optional, type Read, record, text } from './read';

/** Messages, and the notices that open over the home. Paths stand below `account/{accountId}/`. */

/** Who receives messages and notices: `type` 1 is a retailer, 2 a customer, 3 an employee. */
export interface Receiver {
  receiverId: number;
  type: 1 | 2 | 3;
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

/** A notice as the message's page is given it. */
export interface NoticeMessage extends Pick<Notice, 'textContent'> {
  id: number;
  notification: Pick<Notice, 'details' | 'detailsConfig'>;
}
