/**
 * Reports imports that go up the list of layers, and imports of one screen subject's private
 * modules by another. Both files are reduced to their path segments below `src`, and the first
 * segments are compared by their position in the list.
 */
const path = require('node:path');

/** A layer may only import from the layers below it in this list. */
const layers = [
  'shell',
  'screens',
  'flow',
  'components',
  'api',
  'services',
  'platform',
  'i18n',
  'contract',
];

module.exports = {
  meta: {
    messages: {
      upwards: `{{from}} must not import {{to}}: imports go down ${layers.join(', ')}.`,
      inside:
        'This module is private to "{{subject}}". Move it to components, flow, api or services, or export it from screens/{{subject}}/public.ts.',
    },
  },
  create(context) {
    const src = path.join(context.cwd, 'src');
    const placeOf = (file) => path.relative(src, file).split(path.sep);
    // For `src/screens/cart/List.tsx` this gives `screens` and `cart`.
    const [from, ownSubject] = placeOf(context.filename);

    function check({ source }) {
      const name = source?.value;
      // Skips packages, computed `import()` paths and exports without a source.
      if (typeof name !== 'string' || !/^(\.|@\/)/.test(name)) return;
      const [to, subject, file] = placeOf(
        name.startsWith('@/')
          ? path.join(src, name.slice(2))
          : path.join(context.filename, '..', name),
      );
      // Files outside the listed layers are neither restricted nor protected.
      if (!layers.includes(from) || !layers.includes(to)) return;
      if (layers.indexOf(to) < layers.indexOf(from)) {
        context.report({ node: source, messageId: 'upwards', data: { from, to } });
      } else if (
        from === 'screens' &&
        to === 'screens' &&
        subject !== ownSubject &&
        file !== 'public'
      ) {
        context.report({ node: source, messageId: 'inside', data: { subject } });
      }
    }
    return {
      'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration': check,
    };
  },
};
