/** The rules of this house that no published plugin knows. */
module.exports = {
  rules: { imports: require('./imports'), 'texts-by-hook': require('./textsByHook') },
};
