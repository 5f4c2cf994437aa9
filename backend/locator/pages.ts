/*
 * Serves the map document, a bare page that only asks for the device's position, and the styles
 * and scripts for them. The programme's market decides the language, the label and the starting
 * centre, which reach map.js as data attributes of the main element. Leaflet's files come from the
 * installed package, the others from the `pages` folder beside this module.
 */
import { join } from 'node:path';

import { Hono } from 'hono';
import { html } from 'hono/html';

import { type Market, marketTable } from '@/services/marketTable';

import { pageFile } from '../pages/files';
import { languageTag } from '../shared/languages';
import { type Open } from '../shared/programme';

/**
 * Resolved against this module's directory, so the working directory of the process doesn't
 * matter.
 */
const own = (name: string) => pageFile(join(__dirname, 'pages', name));

/**
 * Markets without an entry here get the English label "Map".
 */
const mapNames: Partial<Record<Market, string>> = {
  JP: '地図',
  KR: '지도',
  TH: 'แผนที่',
  TW: '地圖',
};

/** The programme's map page, and the page that only finds the device's position. */
export const mapPages = new Hono<Open>()
  .get('/map', (c) => {
    const { market } = c.var.programme;
    // Written as "latitude,longitude" into `data-centre`. The map script splits it at the comma,
    // so the order matters.
    const { mapCentre } = marketTable[market];
    // The map script reads `L`, `joinApp`, `offerPosition` and `drawStreets` from the window as
    // soon as it runs, so its tag has to stay last.
    return c.html(
      html`<!doctype html>
        <html lang="${languageTag(market)}">
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width, initial-scale=1" />
          <title>Marvek Rallo</title>
          <link rel="stylesheet" href="/map/leaflet.css" />
          <link rel="stylesheet" href="/map/map.css" />
          <main
            aria-label="${mapNames[market] ?? 'Map'}"
            data-centre="${mapCentre.latitude},${mapCentre.longitude}"
            data-tiles="${process.env.MAP_TILES}"
            data-credit="${process.env.MAP_TILES_CREDIT}"
          ></main>
          <script src="/pages/bridge.js"></script>
          <script src="/map/leaflet.js"></script>
          <script src="/map/position.js"></script>
          <script src="/map/streets.js"></script>
          <script src="/map/map.js"></script>
        </html>`,
    );
  })
  .get('/location', (c) =>
    c.html(
      html`<!doctype html>
        <title>Marvek Rallo</title>
        <script src="/pages/bridge.js"></script>
        <script src="/map/position.js"></script>
        <script>
          window.offerPosition(window.joinApp(['getCurrentLocation']));
        </script>`,
    ),
  )
  .get('/map/leaflet.js', pageFile(require.resolve('leaflet/dist/leaflet.js')))
  .get('/map/leaflet.css', pageFile(require.resolve('leaflet/dist/leaflet.css')))
  .get('/map/map.css', own('map.css'))
  .get('/map/map.js', own('map.js'))
  .get('/map/position.js', own('position.js'))
  .get('/map/streets.js', own('streets.js'));
