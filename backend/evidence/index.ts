/*
 * Serves the evidence rules of a warranty programme to signed-in users, and the example pictures
 * that those rules link to. The pictures are registered under `pages`, with no session in their
 * context type.
 */
import { join } from 'node:path';

import { Hono } from 'hono';

import { pictureFile } from '../pages/files';
import { number, query } from '../read';
import { warrantiesOf } from '../registration/warranties';
import { type Open } from '../shared/programme';
import { ApiError, reply } from '../shared/replies';
import { type SignedIn } from '../shared/sessions';
import { type Subject } from '../shared/subject';
import { warrantyRules } from './rules';

const rules = new Hono<SignedIn>().get('/account/:accountId/program/rule/list', (c) => {
  const { programId } = query(c, { programId: number });
  const { market } = c.var.programme;
  // Looks only among the warranties of the request's market, so an id from elsewhere ends in error
  // 1002.
  const warranty = warrantiesOf(market).find(({ id }) => id === programId);
  if (!warranty) throw new ApiError(1002, 'There is no such programme.');
  return reply(c, warrantyRules(c, market, warranty));
});

/**
 * The pattern allows lower-case letters and hyphens before `.jpg`, so no slash can reach `join`. A
 * new picture's name must fit it.
 */
const examples = new Hono<Open>().get('/examples/:name{[a-z-]+\\.jpg}', (c) =>
  pictureFile(c, join(__dirname, 'examples', c.req.param('name'))),
);

export const evidence: Subject = { signedIn: [rules], pages: [examples] };
