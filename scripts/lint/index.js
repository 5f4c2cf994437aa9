/** The rules of this house that no published plugin knows. */
module.exports = { rules: { 'texts-by-hook': require('./textsByHook') } };
