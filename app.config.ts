import type { ExpoConfig } from 'expo/config'

const counter = process.env['EXPO_PUBLIC_APP_MODE'] !== 'full'

const config: ExpoConfig = {
  name: counter ? 'Pellmark' : 'Orvanta',
  slug: counter ? 'pellmark' : 'orvanta',
  // An invitation's link opens either application.
  scheme: counter ? ['pellmark', 'orvanta'] : 'orvanta',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: {
    package: counter ? 'app.pellmark.till' : 'app.orvanta.shop',
    // A copy of the shop's books in the phone maker's cloud would outlive a sign-out.
    allowBackup: false,
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
  },
  web: { bundler: 'metro', output: 'single' },
  // It reads codes; it would ask for the microphone too.
  plugins: [['expo-camera', { recordAudioAndroid: false }]],
}

export default config
