import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'
import { spawnSync } from 'node:child_process'
import { ROOT } from './packages.mjs'

const app = process.argv[2] ?? 'counter'
const places = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  '/usr/lib/android-sdk',
]
const sdk = places.find((place) => place && existsSync(join(place, 'platforms')))

function step(command: string, args: string[], cwd = ROOT): void {
  const { status } = spawnSync(command, args, {
    cwd,
    stdio: 'inherit',
    env: { ...process.env, EXPO_PUBLIC_APP_MODE: app, ANDROID_HOME: sdk },
  })
  if (status !== 0) process.exit(status ?? 1)
}

if (app !== 'counter' && app !== 'full') {
  console.error('Which application? npm run android -- counter, or npm run android -- full')
  process.exit(1)
}
if (!sdk) {
  console.error(
    'An Android application can only be built with the Android SDK. Install it (Android Studio brings it) and give its folder in ANDROID_HOME.',
  )
  process.exit(1)
}

step('expo', ['prebuild', '--platform', 'android', '--no-install', '--clean'])
step('./gradlew', ['assembleRelease'], join(ROOT, 'android'))
console.log(
  `The ${app} application: ${join(ROOT, 'android/app/build/outputs/apk/release/app-release.apk')}`,
)
