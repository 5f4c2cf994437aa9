/**
 * Draws the tiles of a made-up town, for when there is no tile server: quarters between main roads,
 * with streets, parks, a river, a railway and motorways. Everything is derived from the
 * coordinates, so tiles line up at every zoom. Lengths are in pixels at zoom 16, about two metres
 * each.
 */
window.drawStreets = (() => {
  const tileSize = 256;
  // The grid unit of `crossing`: main roads are about 460 units, or some 900 metres, apart.
  const quarter = 460;
  const colours = {
    land: '#f1efe9',
    built: ['#ebe8e2', '#e9e6e1', '#ece9e3', '#f3ebdb', '#e6e4e6'],
    house: '#dcd8d0',
    park: '#c8e6bd',
    water: '#a8d3f0',
    street: '#ffffff',
    kerb: '#d5d1c8',
    road: '#fdf0bd',
    roadKerb: '#e3cd8f',
    motorway: '#fbd28b',
    motorwayKerb: '#e2a954',
    rail: '#a5a3a6',
  };

  /** A deterministic pseudo-random number from 0 to 1, seeded by integers. */
  function chance(...numbers) {
    // Each number is folded into a running 32-bit state, so their order counts. Callers add a
    // distinct last number to draw separate values for the same quarter or cell.
    let mixed = 0x9e3779b9;
    for (const number of numbers) {
      mixed = Math.imul(mixed ^ number, 0x85ebca6b);
      mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
      mixed ^= mixed >>> 16;
    }
    // The unsigned shift keeps the result at 0 or above, and it stays below 1, so it can be scaled
    // to an array index.
    return (mixed >>> 0) / 2 ** 32;
  }

  // Includes both ends: range(0, 3) yields 0, 1, 2 and 3.
  function* range(from, to, step = 1) {
    for (let value = from; value <= to; value += step) yield value;
  }

  /** The point where four quarters meet, on a wavy grid with some jitter at each crossing. */
  const crossing = (i, j) => [
    quarter * (i + 0.7 * Math.sin(j / 3.1 + i / 7) + 0.42 * (chance(i, j, 1) - 0.5)),
    quarter * (j + 0.7 * Math.sin(i / 3.7 - j / 9) + 0.42 * (chance(i, j, 2) - 0.5)),
  ];

  // Leaflet calls this for a tile's column, row and zoom and shows the returned canvas. Later
  // strokes cover earlier ones, so the order is quarters, river, railway, lanes, roads, motorways.
  return ({ x, y, z }) => {
    const tile = document.createElement('canvas');
    const sharpness = Math.min(2, Math.ceil(window.devicePixelRatio));
    tile.width = tile.height = tileSize * sharpness;
    const pen = tile.getContext('2d');
    // When zoomed far out, reuse the pattern of zoom 11 or 12, which has no side streets.
    const afar = z < 11;
    // Zoom 10 is drawn as 12, 9 as 11 and 8 as 12 again, so the picture still changes with each
    // step.
    const zoom = afar ? 11 + ((z + 1) % 2) : z;
    // Pixels per unit of length. At zoom 14 this is 0.25, so a tile of 256 pixels covers 1024
    // units.
    const scale = 2 ** (zoom - 16);
    const side = tileSize / scale;
    const [left, top] = [x * side, y * side];

    // From here on coordinates run from 0 to 256, whatever the canvas's real resolution.
    pen.scale(sharpness, sharpness);
    pen.fillStyle = colours.land;
    pen.fillRect(0, 0, tileSize, tileSize);
    pen.lineCap = pen.lineJoin = 'round';

    const onTile = ([across, down]) => [(across - left) * scale, (down - top) * scale];
    // Whether a point lies on the tile or less than `reach` units outside it.
    const near = (point, reach) =>
      onTile(point).every((at) => at > -reach * scale && at < tileSize + reach * scale);
    // Adds a separate open line to the path, so that many lines can share one path and one stroke.
    function line(points, path = new Path2D()) {
      points.map(onTile).forEach((point, place) => path[place ? 'lineTo' : 'moveTo'](...point));
      return path;
    }
    function fill(path, colour) {
      pen.fillStyle = colour;
      pen.fill(path);
    }
    // The kerb is the same path drawn 1.3 pixels wider underneath. Since all kerbs of a path are
    // painted before its colour, crossings within the path stay open. A false `kerb` draws none.
    function stroke(path, colour, width, kerb) {
      if (kerb) stroke(path, kerb, width + 1.3);
      Object.assign(pen, { strokeStyle: colour, lineWidth: width });
      pen.stroke(path);
    }
    /** Road widths scale more slowly than the zoom, as on real maps. */
    const wide = (width) => width * 1.5 ** (zoom - 15);

    /** Wavy lines, `gap` apart, that run east or south and deviate by up to `swing`. */
    function winding(seed, gap, swing, southwards) {
      const [along, across] = southwards ? [top, left] : [left, top];
      const step = Math.max(20, side / 64);
      const path = new Path2D();
      // Starts early enough to include lines whose own place is off the tile but which may swing
      // onto it.
      const first = Math.floor((across - swing) / gap);
      for (const index of range(first, Math.ceil((across + side + swing) / gap))) {
        const turn = chance(index, seed) * 100;
        const points = [...range(along - 8 * step, along + side + 8 * step, step)].map((at) => {
          const wave = (length) => Math.sin(at / (swing * length) + turn * length);
          // The three weights add up to 1, so a line strays by at most `swing`, which the range of
          // indexes above relies on.
          const off =
            index * gap + swing * (0.68 * wave(1.9) + 0.24 * wave(0.71) + 0.08 * wave(0.29));
          return southwards ? [off, at] : [at, off];
        });
        line(points, path);
      }
      return path;
    }

    function drawPark(i, j, outline, [across, down]) {
      fill(outline, colours.park);
      // Somewhat more than half of the parks have no pond.
      if (chance(i, j, 5) > 0.45) return;
      const shore = [...range(0, 6.3, 0.15)].map((angle) => {
        const reach = 62 + 20 * Math.sin(2 * angle + i) + 11 * Math.sin(3 * angle + j);
        return [across + reach * Math.cos(angle), down + reach * Math.sin(angle)];
      });
      fill(line(shore), colours.water);
    }

    // Lays a grid of blocks around the quarter's middle, with `u` and `v` counting blocks along
    // the turned axes. Streets, greens and houses are gathered into one path each and clipped to
    // the quarter.
    function drawBlocks(i, j, outline, corners, [across, down]) {
      const [a, b] = corners;
      const askew = chance(i, j, 6) < 0.2 ? 0.6 : 0;
      const angle = Math.atan2(b[1] - a[1], b[0] - a[0]) + askew;
      const sizes = [52 + 22 * chance(i, j, 7), 84 + 46 * chance(i, j, 8)];
      const [width, depth] = chance(i, j, 9) < 0.5 ? sizes : sizes.reverse();
      const at = (u, v) => [
        across + u * width * Math.cos(angle) - v * depth * Math.sin(angle),
        down + u * width * Math.sin(angle) + v * depth * Math.cos(angle),
      ];
      const box = (u, v, u2, v2) => [at(u, v), at(u2, v), at(u2, v2), at(u, v2)];
      const [streets, greens, houses] = [new Path2D(), new Path2D(), new Path2D()];
      for (const u of range(-8, 7)) {
        for (const v of range(-8, 7)) {
          // Skips blocks centred too far from the middle, and blocks off the tile. A block's
          // diagonal is at most about 150 units, so a reach of 160 from one corner loses none that
          // touch the tile.
          if (Math.hypot((u + 0.5) * width, (v + 0.5) * depth) > quarter || !near(at(u, v), 160))
            continue;
          // Each block draws just two of its edges, as its neighbours draw the others. Leaving
          // some out merges blocks.
          if (chance(i, j, u, v, 1) > 0.1) line([at(u, v), at(u + 1, v)], streets);
          if (chance(i, j, u, v, 2) > 0.16) line([at(u, v), at(u, v + 1)], streets);
          if (chance(i, j, u, v, 3) < 0.03) line(box(u, v, u + 1, v + 1), greens);
          else if (zoom >= 15) {
            for (const plot of range(0, 3)) {
              // Four plots in two rows: plot 3 starts at 0.52 of the block both ways.
              const [east, south] = [u + 0.14 + 0.38 * (plot % 2), v + 0.14 + 0.38 * (plot >> 1)];
              // Sizes stay below 0.34 of a block, less than the 0.38 between plots, so houses
              // never touch. About one plot in seven stays empty.
              const size = (seed) => 0.2 + 0.14 * chance(i, j, u, v, plot, seed);
              if (size(0) > 0.22) line(box(east, south, east + size(1), south + size(2)), houses);
            }
          }
        }
      }
      pen.save();
      pen.clip(outline);
      fill(greens, colours.park);
      fill(houses, colours.house);
      stroke(streets, colours.street, wide(2.6), zoom >= 15 && colours.kerb);
      pen.restore();
    }

    // Gathered over all quarters and stroked after the loops, so that no later quarter's fill
    // covers them.
    const [lanes, roads] = [new Path2D(), new Path2D()];
    // Crossings stray by up to 0.91 of a quarter from the plain grid, so quarters beyond the
    // tile's edges are tried too.
    const quarters = (start) =>
      range(Math.floor(start / quarter) - 2, Math.ceil((start + side) / quarter) + 1);
    for (const i of quarters(left)) {
      for (const j of quarters(top)) {
        const corners = [
          crossing(i, j),
          crossing(i + 1, j),
          crossing(i + 1, j + 1),
          crossing(i, j + 1),
        ];
        const middle = [0, 1].map((axis) => corners.reduce((sum, at) => sum + at[axis], 0) / 4);
        if (!near(middle, quarter)) continue;
        const outline = line(corners);
        // Parks tend to form clusters.
        if (chance(i, j, 3) < 0.05 + 0.3 * chance(i >> 1, j >> 1, 3) ** 4) {
          drawPark(i, j, outline, middle);
        } else {
          // Squaring favours the first colours: any chance below about 0.45 gives the first of the
          // five.
          fill(outline, colours.built[Math.floor(chance(i, j, 4) ** 2 * colours.built.length)]);
          if (zoom >= 13) drawBlocks(i, j, outline, corners, middle);
        }
        // The other two edges belong to the neighbours. The kind of road depends on the row or
        // column alone, so it stays the same along its whole length.
        line([corners[0], corners[1]], chance(j, 10) < 0.25 ? roads : lanes);
        line([corners[0], corners[3]], chance(i, 11) < 0.25 ? roads : lanes);
      }
    }

    const river = winding(1, 7300, 1300, false);
    stroke(river, colours.park, 150 * scale);
    stroke(river, colours.water, 92 * scale);
    const railway = winding(2, 9100, 2600, true);
    stroke(railway, colours.rail, wide(2.2));
    stroke(lanes, colours.street, wide(5.5), zoom >= 13 && colours.kerb);
    stroke(roads, colours.road, wide(7), colours.roadKerb);
    const motorways = winding(3, 6100, 2300, true);
    // Both directions share one path, so motorways cross without kerbs between them.
    motorways.addPath(winding(4, 8300, 2900, false));
    stroke(motorways, colours.motorway, wide(9), colours.motorwayKerb);
    return tile;
  };
})();
