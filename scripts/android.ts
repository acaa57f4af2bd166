/*
 * Builds the release APK of one application, the counter unless `full` is named. Settings and SDK
 * are checked first, so a missing one ends the run with the usage text before anything is built.
 * Then Expo writes the `android` folder anew and Gradle builds in it.
 */
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import { join, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { settingsNotes, settingsProblem, USAGE } from './lib/androidSettings'
import { ROOT } from './packages.mjs'

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { try: { type: 'boolean', default: false } },
})
const [app = 'counter'] = positionals
const { TILL_KEY_FILE: key = '' } = process.env
/**
 * The first place that really holds `platforms` wins, so a stale variable does not hide a good
 * SDK.
 */
const sdk = [
  process.env.ANDROID_HOME,
  process.env.ANDROID_SDK_ROOT,
  join(homedir(), 'Android/Sdk'),
  '/usr/lib/android-sdk',
].find((place) => place && existsSync(join(place, 'platforms')))

function problem(): string | null {
  if (app !== 'counter' && app !== 'full') return 'Which application?'
  const missing = settingsProblem(process.env, values.try)
  if (missing) return missing
  return sdk ? null : 'There is no Android SDK.'
}

/**
 * Ends the whole script when a command fails. The key's path is made absolute because Gradle runs
 * in another folder.
 */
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
  // The status is null when the command could not start or was killed; that counts as 1.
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
if (!values.try) for (const note of settingsNotes(process.env)) console.log(note)
