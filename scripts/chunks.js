/**
 * Decides which modules go into each chunk of the browser build. One `import()` loads one chunk.
 *
 * By default Expo's serializer puts every module that two chunks share into one common file, which
 * loads before any of them, so the sign-in would wait for code that only later screens use. Here
 * only modules that many chunks need stay in that file, and the rest are copied into each chunk.
 * The copies keep their module id, and Metro's runtime defines an id only once, so a module still
 * runs once and has one state.
 */

const { ownMarket } = require('../build.config');

/** A module stays in the common file if more than this fraction of the chunks need it. */
const sharedFraction = 1 / 6;

const copyOf = (path, chunk) => `${path}?for=${chunk}`;
const originalOf = (path) => path.split('?for=')[0];

/** Wraps Metro's `serializer.customSerializer`, passing it a graph that contains the copies. */
const withOwnChunks = (serialize) => async (entry, prelude, graph, options) => {
  if (options.dev || graph.transformOptions.platform !== 'web') {
    return serialize(entry, prelude, graph, options);
  }
  const output = await serialize(
    entry,
    prelude,
    { ...graph, dependencies: withCopies(graph.dependencies, entry) },
    {
      ...options,
      createModuleId: (path, ...more) => options.createModuleId(originalOf(path), ...more),
    },
  );
  if (output.artifacts) planPage(output.artifacts);
  return output;
};

/**
 * Makes the page load what the first screen needs: also the market's language, but not the common
 * file. src/shell/sharedChunk.ts loads that later, from the address in the page's head.
 */
function planPage(files) {
  // Loaded only here, since phone builds read this file too but don't need it.
  const typeScript = require('tsx/cjs/api');
  const { marketTable } = typeScript.require('../src/services/marketTable.ts', module.filename);
  const { locale } = marketTable[ownMarket()];
  const scripts = files.filter(({ type }) => type === 'js');
  const named = (name) => scripts.find(({ filename }) => filename.includes(`/${name}-`));
  const [entry, common, language] = ['entry', '__common', locale].map(named);
  if (language) {
    language.metadata.isAsync = false;
    entry.metadata.requires.push(language.filename);
  }
  common.metadata.isAsync = true;
  files.push({
    // Expo copies the source of such a file into the page's head as it is.
    type: 'css-external',
    filename: 'shared-code',
    metadata: {},
    source: `<meta name="shared-code" content="/${common.filename}" />`,
  });
}

function withCopies(modules, entry) {
  const first = neededBy(entry, modules);
  const imports = [...modules.values()].flatMap((module) => [...module.dependencies.values()]);
  const roots = new Set(imports.filter(isAsync).map(({ absolutePath }) => absolutePath));
  const chunks = [...roots].map((root) => ({ root, needs: neededBy(root, modules) }));
  const isShared = (path) =>
    first.has(path) ||
    // Assets are read from disk by their path, so they can't be copied under another one.
    modules.get(path).output[0].type === 'js/module/asset' ||
    chunks.filter(({ needs }) => needs.has(path)).length > sharedFraction * chunks.length;

  const all = new Map(modules);
  for (const [chunk, { root, needs }] of chunks.entries()) {
    const own = new Set([...needs].filter((path) => !isShared(path)));
    const place = (path) => (own.has(path) && path !== root ? copyOf(path, chunk) : path);
    for (const path of own) {
      const module = modules.get(path);
      const dependencies = [...module.dependencies].map(([key, to]) => [
        key,
        isAsync(to) ? to : { ...to, absolutePath: place(to.absolutePath) },
      ]);
      all.set(place(path), { ...module, path: place(path), dependencies: new Map(dependencies) });
    }
  }
  return all;
}

/** Returns a module and all of its transitive synchronous dependencies. */
function neededBy(root, modules) {
  const needed = new Set([root]);
  for (const path of needed) {
    for (const to of modules.get(path).dependencies.values()) {
      if (!isAsync(to) && modules.has(to.absolutePath)) needed.add(to.absolutePath);
    }
  }
  return needed;
}

const isAsync = (dependency) => dependency.data.data.asyncType === 'async';

module.exports = { withOwnChunks };
