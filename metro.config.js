const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's decoder of bar codes is a file that the app serves itself.
config.resolver.assetExts.push('wasm');

module.exports = config;
