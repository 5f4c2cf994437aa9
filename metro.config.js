const { getDefaultConfig } = require('expo/metro-config');

const { ownMarket, pageConfigFor } = require('./build.config');
const { withOwnChunks } = require('./scripts/chunks');

const config = getDefaultConfig(__dirname);
// The browser's decoder of bar codes is a file that the app serves itself.
config.resolver.assetExts.push('wasm');
config.serializer.customSerializer = withOwnChunks(config.serializer.customSerializer);

// The browser build carries the settings that it was made with, for servers that give it none. The
// bundler doesn't know that what it has kept depends on them.
if (!process.env.EXPO_PUBLIC_BUILD_CONFIG) {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify(pageConfigFor(ownMarket()));
  config.cacheVersion = process.env.EXPO_PUBLIC_BUILD_CONFIG;
}

module.exports = config;
