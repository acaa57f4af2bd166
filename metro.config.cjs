const { readFileSync } = require('node:fs')
const { getDefaultConfig } = require('expo/metro-config')
const { LAYER } = require('./scripts/bundle/fileLayer.cjs')
const { WORKERS } = require('./scripts/lib/workers.mjs')

const config = getDefaultConfig(__dirname)
config.maxWorkers = WORKERS

// The browser's SQLite comes as wasm.
config.resolver.assetExts.push('wasm')

// Build settings are written into the transformed files: two builds that differ in one share none.
const settings = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'))
const own = [
  'scripts/bundle/oneApplication.cjs',
  'src/shell/counterRoutes.ts',
  'scripts/bundle/fileLayer.cjs',
  // Where an update of the package has moved it, no bundle is made: it would lose sales.
  LAYER,
]
config.cacheVersion = [
  JSON.stringify(process.env, settings.toSorted()),
  ...own.map((file) => readFileSync(`${__dirname}/${file}`, 'utf8')),
].join()

// Each of the two applications holds what it opens.
config.transformerPath = require.resolve('./scripts/bundle/transformer.cjs')

// A module runs when something of it is first used, so that a start does not pay for every screen.
// What must run at start is imported for its effect alone (import './x'): that keeps its place.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

module.exports = config
