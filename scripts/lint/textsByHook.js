const readers = ['t', 'tList', 'tGroup', 'tCode', 'hasText', 'label', 'currentLocale'];

/** What is drawn with the plain functions would stay in the language in which it was first drawn. */
module.exports = {
  meta: { messages: { plain: 'Components and hooks take `{{name}}` from useTexts().' } },
  create: (context) => ({
    'ImportDeclaration[source.value=/^@.i18n/] > ImportSpecifier'(specifier) {
      const { name } = specifier.imported;
      if (!readers.includes(name)) return;
      for (const { identifier } of context.sourceCode.getDeclaredVariables(specifier)[0]
        .references) {
        if (context.sourceCode.getAncestors(identifier).some(draws)) {
          context.report({ node: identifier, messageId: 'plain', data: { name } });
        }
      }
    },
  }),
};

const draws = (node) =>
  /Function/.test(node.type) && /^(use)?[A-Z]/.test((node.id ?? node.parent.id)?.name ?? '');
