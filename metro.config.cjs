const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The browser's SQLite comes as wasm.
config.resolver.assetExts.push('wasm')

// The build mode is written into the transformed files, so the two applications must not share them.
config.cacheVersion = process.env.EXPO_PUBLIC_APP_MODE ?? 'counter'

module.exports = config
