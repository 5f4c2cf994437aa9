const { getDefaultConfig } = require('expo/metro-config');

const { ownMarket, pageConfigFor } = require('./build.config');
const { withOwnChunks } = require('./scripts/chunks');

const config = getDefaultConfig(__dirname);
// The browser's barcode decoder is a wasm file that the app serves as an asset.
config.resolver.assetExts.push('wasm');
config.serializer.customSerializer = withOwnChunks(config.serializer.customSerializer);

// The browser build embeds its settings, for servers that inject none. They go into `cacheVersion`
// because Metro doesn't know that its cache depends on them.
if (!process.env.EXPO_PUBLIC_BUILD_CONFIG) {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify(pageConfigFor(ownMarket()));
  config.cacheVersion = process.env.EXPO_PUBLIC_BUILD_CONFIG;
}

module.exports = config;
