import { type Context } from 'hono';

import { type PhoneRequest } from '@/contract/signin';

import { buildConfigFor } from '../../build.config';
import { body, type Fields, text } from '../read';
import { checkPhone } from './people';
import { type Open } from './programme';
import { ApiError } from './replies';

/** Only the programme's own apps may send phone numbers and identities. */
export function checkApp(
  c: { var: Open['Variables'] },
  sent: { accessId: string; accessKey: string },
) {
  const { accessId, accessKey } = buildConfigFor(c.var.programme.market);
  if (sent.accessId !== accessId || sent.accessKey !== accessKey) {
    throw new ApiError(9001, 'This app has no access.');
  }
}

export const phoneFields: Fields<PhoneRequest> = { accessId: text, accessKey: text, phone: text };

/** Reads a request body with a `phone`, which must be a mobile number or match `otherForm`. */
export async function readPhone<T extends PhoneRequest>(
  c: Context<Open>,
  fields: Fields<T>,
  otherForm?: RegExp,
): Promise<T> {
  const request = await body(c, fields);
  checkApp(c, request);
  if (!otherForm?.test(request.phone)) checkPhone(c.var.programme, request.phone);
  return request;
}
