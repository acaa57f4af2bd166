/**
 * Rewrites each module's source before Expo's own transformer gets it: first cut down to one
 * application, then given SQLite's error codes where the path matches.
 */
const expo = require('@expo/metro-config/build/transform-worker/transform-worker.js')
const { withCodes } = require('./fileLayer.cjs')
const { forOneApplication } = require('./oneApplication.cjs')

const mode = process.env.EXPO_PUBLIC_APP_MODE ?? 'counter'

exports.transform = (config, root, filename, data, options) => {
  const path = filename.replaceAll('\\', '/')
  const code = withCodes(forOneApplication(data.toString(), path, mode), path)
  return expo.transform(config, root, filename, Buffer.from(code), options)
}
