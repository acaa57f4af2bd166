import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import { join, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { ROOT } from './packages.mjs'

const USAGE = `npm run android -- counter|full [--try]

For shops it needs
  ANDROID_HOME            the folder of the Android SDK; Android Studio brings it
  EXPO_PUBLIC_API_ORIGIN  the business server, such as https://till.example
  TILL_KEY_FILE           the keystore with which all versions are signed, TILL_KEY_ALIAS and
  TILL_KEY_PASSWORD       its key's name and password

With --try the server may be one on this desk (http://192.168.…:8100), and no key is needed. What was
signed without it can only be replaced by uninstalling, which deletes the bills that were not sent.`

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { try: { type: 'boolean', default: false } },
})
const [app = 'counter'] = positionals
const { EXPO_PUBLIC_API_ORIGIN: server = '', TILL_KEY_FILE: key = '' } = process.env
const sdk = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  '/usr/lib/android-sdk',
].find((place) => place && existsSync(join(place, 'platforms')))

function problem(): string | null {
  if (app !== 'counter' && app !== 'full') return 'Which application?'
  if (!/^https?:\/\/[^/]+$/.test(server)) {
    return 'The application would reach no server: give its address in EXPO_PUBLIC_API_ORIGIN.'
  }
  if (values.try) return sdk ? null : 'There is no Android SDK.'
  if (!server.startsWith('https:')) {
    return 'Passwords and bills would cross the network in the clear: shops need a server with https.'
  }
  if (!existsSync(key) || !process.env.TILL_KEY_ALIAS || !process.env.TILL_KEY_PASSWORD) {
    return 'There is no key to sign it with, so that it could never be updated.'
  }
  return sdk ? null : 'There is no Android SDK.'
}

function step(command: string, args: string[], cwd = ROOT): void {
  const { status } = spawnSync(command, args, {
    cwd,
    stdio: 'inherit',
    env: {
      ...process.env,
      EXPO_PUBLIC_APP_MODE: app,
      ANDROID_HOME: sdk,
      TILL_TRY: values.try ? '1' : '',
      TILL_KEY_FILE: key && resolve(key),
    },
  })
  if (status !== 0) process.exit(status ?? 1)
}

const missing = problem()
if (missing) {
  console.error(`${missing}\n\n${USAGE}`)
  process.exit(1)
}
step('expo', ['prebuild', '--platform', 'android', '--no-install', '--clean'])
step('./gradlew', ['assembleRelease'], join(ROOT, 'android'))
console.log(
  `The ${app} application: ${join(ROOT, 'android/app/build/outputs/apk/release/app-release.apk')}`,
)
if (!key) console.log('Only for trying: it is signed with a key that everybody has.')
