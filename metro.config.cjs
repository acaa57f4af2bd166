const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The browser's SQLite comes as wasm.
config.resolver.assetExts.push('wasm')

// The build mode is written into the transformed files, so the two applications must not share them.
config.cacheVersion = process.env.EXPO_PUBLIC_APP_MODE ?? 'counter'

// A module runs when something of it is first used, so that a start does not pay for every screen.
// What must run at start is imported for its effect alone (import './x'): that keeps its place.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

module.exports = config
