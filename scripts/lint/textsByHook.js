/**
 * Finds text functions that components and hooks use without going through `useTexts()`. One
 * visitor follows the references of names imported from i18n; the other takes the calls made
 * during render and uses TypeScript's type checker to follow them through helpers in other files.
 * It therefore needs a parser that provides type information.
 */
const ts = require('typescript');

const textFunctions = ['t', 'tList', 'tGroup', 'tCode', 'hasText', 'label', 'currentLocale'];

/**
 * Components must get text functions from `useTexts()`. Text from the plain imports doesn't
 * re-render when the language changes, even if a helper makes the call.
 */
module.exports = {
  meta: {
    messages: {
      plain: 'Components and hooks must get `{{name}}` from useTexts().',
      helper: '`{{name}}` translates text during render: pass it `t` from useTexts().',
    },
  },
  create(context) {
    const { sourceCode } = context;
    const { program, esTreeNodeToTSNodeMap } = sourceCode.parserServices;
    const checker = program.getTypeChecker();

    function declarationOf(name) {
      const symbol = checker.getSymbolAtLocation(name);
      // An imported name is only an alias, so it is resolved to the declaration in the other file.
      const own = symbol?.flags & ts.SymbolFlags.Alias ? checker.getAliasedSymbol(symbol) : symbol;
      return own?.valueDeclaration;
    }

    /**
     * Whether a function synchronously calls a text function, directly or through other functions.
     */
    function usesTexts(name, seen = new Set()) {
      const declared = declarationOf(name);
      // `seen` ends the search when functions call each other in a circle. Hooks are skipped
      // because the rule checks them on their own.
      if (!declared || seen.has(declared) || /^use[A-Z]/.test(name.text)) return false;
      seen.add(declared);
      const file = declared.getSourceFile().fileName;
      if (/src\/i18n\/(index|labels)\.ts$/.test(file))
        return textFunctions.includes(declared.name?.text);
      // For `const f = () => …` the function is the initializer; a function declaration has its
      // body itself.
      const { body, modifiers } = declared.initializer ?? declared;
      if (!body || modifiers?.some(({ kind }) => kind === ts.SyntaxKind.AsyncKeyword)) return false;
      return calledDirectly(body).some((callee) => usesTexts(callee, seen));
    }

    return {
      'ImportDeclaration[source.value=/^@.i18n/] > ImportSpecifier'(specifier) {
        const { name } = specifier.imported;
        if (!textFunctions.includes(name)) return;
        for (const { identifier } of sourceCode.getDeclaredVariables(specifier)[0].references) {
          // Any enclosing component counts, so uses inside its event handlers are reported too.
          if (sourceCode.getAncestors(identifier).some(isComponentOrHook)) {
            context.report({ node: identifier, messageId: 'plain', data: { name } });
          }
        }
      },
      ':function'(node) {
        if (!isComponentOrHook(node)) return;
        for (const callee of calledDirectly(esTreeNodeToTSNodeMap.get(node).body)) {
          // Direct calls of text functions are left to the visitor above, which can tell imported
          // ones from those of `useTexts()`.
          if (textFunctions.includes(callee.text) || !usesTexts(callee)) continue;
          const loc = sourceCode.getLocFromIndex(callee.getStart());
          context.report({ loc, messageId: 'helper', data: { name: callee.text } });
        }
      },
    };
  },
};

const isComponentOrHook = (node) =>
  /Function/.test(node.type) && /^(use)?[A-Z]/.test((node.id ?? node.parent.id)?.name ?? '');

/** The functions that a body calls while it runs, excluding those in handlers and effects. */
function calledDirectly(node, names = []) {
  // Nested functions run later, except callbacks of list methods, which run during the call.
  if (ts.isFunctionLike(node) && !mapsList(node.parent)) return names;
  if (ts.isCallExpression(node)) {
    // In `items.map(label)` the function that runs is the argument, not the callee.
    const called = mapsList(node) ? node.arguments : [node.expression];
    names.push(...called.filter(ts.isIdentifier));
  }
  // `void` is needed: `forEachChild` stops at the first truthy result, and the returned array is
  // truthy.
  ts.forEachChild(node, (child) => void calledDirectly(child, names));
  return names;
}

const mapsList = (node) =>
  ts.isCallExpression(node) && ['map', 'flatMap', 'filter'].includes(node.expression.name?.text);
