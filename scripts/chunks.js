/**
 * Decides which code the browser fetches with a piece, which is what one `import()` loads.
 *
 * Left alone, the bundler gathers whatever two pieces share in one file that is fetched before any
 * of them, so the sign-in would wait for what two late screens have in common. Here only what many
 * pieces need stays shared, and of the rest each piece gets a copy. The copies keep the module's id,
 * and the runtime defines an id once: a module runs once and has one state, whichever piece brings it.
 */

/** The part of all pieces that must need a module for it to stay in the shared file. */
const sharedFraction = 1 / 6;

const copyOf = (path, chunk) => `${path}?for=${chunk}`;
const originalOf = (path) => path.split('?for=')[0];

/** Wraps the bundler's `serializer.customSerializer`, which then sees a graph with the copies. */
const withOwnChunks = (serialize) => (entry, prelude, graph, options) => {
  if (options.dev || graph.transformOptions.platform !== 'web') {
    return serialize(entry, prelude, graph, options);
  }
  return serialize(
    entry,
    prelude,
    { ...graph, dependencies: withCopies(graph.dependencies, entry) },
    {
      ...options,
      createModuleId: (path, ...more) => options.createModuleId(originalOf(path), ...more),
    },
  );
};

function withCopies(modules, entry) {
  const first = neededBy(entry, modules);
  const imports = [...modules.values()].flatMap((module) => [...module.dependencies.values()]);
  const roots = new Set(imports.filter(isAsync).map(({ absolutePath }) => absolutePath));
  const chunks = [...roots].map((root) => ({ root, needs: neededBy(root, modules) }));
  const isShared = (path) =>
    first.has(path) ||
    // A picture or a font is found on the disk by its path.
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

/** A module, and all that must be there before it can run. */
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
