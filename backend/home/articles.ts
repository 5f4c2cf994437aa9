/*
 * Builds the banner list of a market and serves the pictures and pages that the banners link to.
 * Everything is looked up in `articles` by market and name, so a link made by `bannersOf` leads
 * back to the same entry. `page` renders both the articles and the store page with the release
 * notes.
 */
import { join } from 'node:path';

import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import { type Banner } from '@/contract/home';
import { type Market } from '@/services/marketTable';

import { pictureFile } from '../pages/files';
import { languageTag } from '../shared/languages';
import { type Open, type Programme } from '../shared/programme';
import { onThisHost } from '../shared/replies';
import { type Article, articles } from './banners';
import { newVersion } from './newVersion';

/** The market's banners. A banner with an article links to the article's page. */
export const bannersOf = (c: Context, { market }: Programme): Banner[] =>
  articles[market].map(({ name, title, description, text }) => ({
    imageUrl: onThisHost(c, `/pictures/${name}.jpg`),
    phoneResizeMode: 'cover',
    padResizeMode: 'cover',
    title,
    description,
    ...(text && { redirectUrl: onThisHost(c, `/articles/${name}`), redirectType: '1' }),
  }));

/**
 * The pattern admits only lower-case letters and hyphens before `.jpg`, so a picture with a digit
 * or capital in its name would not be found.
 */
export const articlePages = new Hono<Open>()
  .get('/pictures/:name{[a-z-]+\\.jpg}', (c) =>
    pictureFile(c, join(__dirname, 'pictures', c.req.param('name'))),
  )
  .get('/articles/:name', (c) => {
    const { market } = c.var.programme;
    const article = articles[market].find(({ name }) => name === c.req.param('name'));
    // An article without text has no link on its banner, and its address gives 404 too:
    // 'open-road' is such a case.
    if (!article?.text) return c.notFound();
    return c.html(page(market, article));
  })
  .get('/store', (c) => {
    const { market } = c.var.programme;
    // Borrows the article layout: the name only selects the picture, and each release note becomes
    // a paragraph.
    return c.html(
      page(market, {
        name: 'open-road',
        title: `Marvek Rallo ${newVersion.version}`,
        description: 'App store',
        text: newVersion.notes[market],
      }),
    );
  });

/**
 * The `html` tag escapes plain strings but not the results of nested `html` calls, so the
 * paragraphs keep their tags. `text` defaults to an empty list because `map` would fail on
 * undefined.
 */
const page = (market: Market, { name, title, description, text = [] }: Article) =>
  html`<!doctype html>
    <html lang="${languageTag(market)}">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          background: #141416;
          color: #fff;
          font:
            17px/1.6 system-ui,
            sans-serif;
          margin: 0 auto;
          max-width: 40em;
        }
        img {
          display: block;
          width: 100%;
        }
        main {
          padding: 8px 20px 40px;
        }
        h1 {
          font-size: 26px;
          line-height: 1.25;
        }
        h1 + p {
          color: #ffa500;
        }
      </style>
      <img src="/pictures/${name}.jpg" alt="" />
      <main>
        <h1>${title}</h1>
        <p>${description}</p>
        ${text.map((paragraph) => html`<p>${paragraph}</p>`)}
      </main>
    </html>`;
