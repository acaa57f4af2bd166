import type { ConfigPlugin } from 'expo/config-plugins'
import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, withAppBuildGradle } from 'expo/config-plugins'

const counter = process.env['EXPO_PUBLIC_APP_MODE'] !== 'full'
/** A build for trying may ask a server on this desk, without a certificate. */
const forTrying = process.env['TILL_TRY'] === '1'
const picture = `./assets/${counter ? 'counter' : 'full'}.png`
const colour = counter ? '#EC5A14' : '#2F49DD'

/** The last Android that asks for them. */
const PERMISSIONS_UNTIL = {
  // Since then a photo is taken without it.
  WRITE_EXTERNAL_STORAGE: 28,
}

/**
 * A photo of a building site says where it was taken. The packages for readers and printers ask for the place up
 * to Android 11 alone, and their limit would hold for all.
 */
const ALWAYS = ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION']

const withManifest: ConfigPlugin = (config) =>
  withAndroidManifest(config, (file) => {
    const { manifest } = file.modResults
    const limited = Object.entries(PERMISSIONS_UNTIL).map(([name, until]) => ({
      $: {
        'android:name': `android.permission.${name}`,
        'android:maxSdkVersion': String(until),
        // What the packages say of them is another version, or none.
        'tools:replace': 'android:maxSdkVersion',
      },
    }))
    const always = ALWAYS.map((name) => ({
      $: { 'android:name': `android.permission.${name}`, 'tools:remove': 'android:maxSdkVersion' },
    }))
    const asked = [...limited, ...always]
    const names = new Set(asked.map(({ $ }) => $['android:name']))
    const others = (manifest['uses-permission'] ?? []).filter(
      ({ $ }) => !names.has($['android:name']),
    )
    manifest['uses-permission'] = [...others, ...asked]
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults)
    Object.assign(application.$, { 'android:dataExtractionRules': '@xml/till_stays_here' })
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(file.modResults)
    // A barcode reader that sleeps or wakes changes it, and the screen would begin anew.
    activity.$['android:configChanges'] += '|navigation'
    return file
  })

const SHOP_KEY = `
        if (System.getenv('TILL_KEY_FILE')) {
            shop {
                storeFile file(System.getenv('TILL_KEY_FILE'))
                storePassword System.getenv('TILL_KEY_PASSWORD')
                keyAlias System.getenv('TILL_KEY_ALIAS')
                keyPassword System.getenv('TILL_KEY_PASSWORD')
            }
        }`

/** Android takes an update only from who signed what is there. */
const withShopKey: ConfigPlugin = (config) =>
  withAppBuildGradle(config, (file) => {
    const before = file.modResults.contents
    file.modResults.contents = before
      .replace(/(signingConfigs \{)/, `$1${SHOP_KEY}`)
      .replace(
        /(release \{[^}]*?signingConfig )signingConfigs\.debug/,
        "$1signingConfigs.findByName('shop') ?: signingConfigs.debug",
      )
    if (!file.modResults.contents.includes("findByName('shop')")) {
      throw new Error('The template for Android signs in another way than before.')
    }
    return file
  })

const VERSION = '1.0.0'
const updatesUrl = process.env['TILL_UPDATES_URL']
/** Where the updates come from; a build that is not told stays as it is. */
const updates: Pick<ExpoConfig, 'updates' | 'runtimeVersion'> = updatesUrl
  ? {
      updates: {
        url: updatesUrl,
        // The store's own builds are led to the store for a newer package.
        requestHeaders: { 'expo-channel-name': process.env['TILL_UPDATES_CHANNEL'] || 'direct' },
      },
      // An update for another native part would not start.
      runtimeVersion: process.env['TILL_RUNTIME_VERSION'] || VERSION,
    }
  : { updates: { enabled: false } }

const config: ExpoConfig = {
  ...updates,
  name: counter ? 'Pellmark' : 'Orvanta',
  slug: counter ? 'pellmark' : 'orvanta',
  // An invitation's link opens either application.
  scheme: counter ? ['pellmark', 'orvanta'] : 'orvanta',
  version: VERSION,
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  icon: picture,
  android: {
    package: counter ? 'app.pellmark.till' : 'app.orvanta.shop',
    adaptiveIcon: { foregroundImage: picture, backgroundColor: colour },
    // A copy of the shop's books in the phone maker's cloud would outlive a sign-out.
    allowBackup: false,
    // A customer's name and number can be taken from the address book; nothing is written there.
    permissions: ['android.permission.READ_CONTACTS'],
    blockedPermissions: [
      'android.permission.WRITE_CONTACTS',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      ...(counter ? ['android.permission.MODIFY_AUDIO_SETTINGS'] : []),
    ],
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    // They read codes and take photos; they would ask for the microphone too.
    ['expo-camera', { recordAudioAndroid: false }],
    // Nobody speaks to the counter: there it is barred for all packages.
    ['expo-image-picker', counter ? { microphonePermission: false } : {}],
    ...(counter ? [] : [['expo-audio', { enableBackgroundPlayback: false }] as [string, unknown]]),
    ['expo-splash-screen', { image: picture, imageWidth: 200, backgroundColor: colour }],
    [
      'expo-build-properties',
      {
        android: {
          usesCleartextTraffic: forTrying,
          // The processors of phones; the other two are those of emulators.
          buildArchs: ['armeabi-v7a', 'arm64-v8a'],
        },
      },
    ],
  ],
}

export default withShopKey(withManifest(config))
