const expo = require('@expo/metro-config/build/transform-worker/transform-worker.js')
const { forOneApplication } = require('./oneApplication.cjs')

const mode = process.env.EXPO_PUBLIC_APP_MODE ?? 'counter'

exports.transform = (config, root, filename, data, options) => {
  const code = forOneApplication(data.toString(), filename.replaceAll('\\', '/'), mode)
  return expo.transform(config, root, filename, Buffer.from(code), options)
}
