import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { type Context, Hono } from 'hono';
import { html } from 'hono/html';

import { type Banner } from '@/contract/home';
import { type Market, marketTable } from '@/services/marketTable';

import { type Open, type Programme } from '../shared/programme';
import { type Article, articles } from './banners';
import { newVersion } from './newVersion';

const address = (c: Context, folder: string, name: string) =>
  new URL(`/${folder}/${name}`, c.req.url).href;

/** The market's banners; each that has more to say leads to its page. */
export const bannersOf = (c: Context, { market }: Programme): Banner[] =>
  articles[market].map(({ name, title, description, text }) => ({
    imageUrl: address(c, 'pictures', `${name}.jpg`),
    phoneResizeMode: 'cover',
    padResizeMode: 'cover',
    title,
    description,
    ...(text && { redirectUrl: address(c, 'articles', name), redirectType: '1' }),
  }));

export const articlePages = new Hono<Open>()
  .get('/pictures/:name', async (c) => {
    const name = c.req.param('name');
    const known = articles.AU.some((article) => name === `${article.name}.jpg`);
    if (!known) return c.notFound();
    const picture = await readFile(join(__dirname, 'pictures', name));
    return c.body(new Uint8Array(picture), 200, {
      'Content-Type': 'image/jpeg',
      'Cache-Control': 'public, max-age=86400',
      'Cross-Origin-Resource-Policy': 'cross-origin',
    });
  })
  .get('/articles/:name', (c) => {
    const { market } = c.var.programme;
    const article = articles[market].find(({ name }) => name === c.req.param('name'));
    if (!article?.text) return c.notFound();
    return c.html(page(market, article));
  })
  .get('/store', (c) => {
    const { market } = c.var.programme;
    return c.html(
      page(market, {
        name: 'open-road',
        title: `Marvek Rallo ${newVersion.version}`,
        description: 'App store',
        text: newVersion.notes[market],
      }),
    );
  });

const page = (market: Market, { name, title, description, text = [] }: Article) =>
  html`<!doctype html>
    <html lang="${marketTable[market].locale.replace('_', '-')}">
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
