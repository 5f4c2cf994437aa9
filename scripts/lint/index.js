/** The project's own ESLint rules. */
module.exports = {
  rules: { imports: require('./imports'), 'texts-by-hook': require('./textsByHook') },
};
