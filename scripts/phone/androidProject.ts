/*
 * Runs Expo's prebuild in a separate folder for each application, filled with links to the
 * project's sources, and throws with the command's output if it fails.
 */
import { mkdirSync, rmSync, symlinkSync } from 'node:fs'
import { join } from 'node:path'
import type { AppName } from '../lib/builds'
import { run } from '../lib/run'
import { ROOT } from '../packages.mjs'

const SOURCES = [
  'app.config.ts',
  'package.json',
  'tsconfig.json',
  'assets',
  'modules',
  'node_modules',
]

/** Makes the Android project beside the one that somebody may be building, and gives its folder. */
export async function androidProject(app: AppName): Promise<string> {
  const folder = join(ROOT, '.cache/android', app)
  // Every call starts from an empty folder, since symlinkSync throws on a name that exists.
  // Removing the old one takes away the links and not what they point to.
  rmSync(folder, { recursive: true, force: true })
  mkdirSync(folder, { recursive: true })
  for (const name of SOURCES) symlinkSync(join(ROOT, name), join(folder, name))
  const { ok, output } = await run(
    'expo',
    ['prebuild', folder, '--platform', 'android', '--no-install'],
    {
      EXPO_PUBLIC_APP_MODE: app,
      TILL_TRY: '',
      TILL_UPDATES_URL: 'https://updates.till.example/manifest',
      TILL_UPDATES_CHANNEL: 'play',
      CI: '1',
      EXPO_NO_TELEMETRY: '1',
      EXPO_OFFLINE: '1',
    },
  )
  if (!ok) throw new Error(output)
  return join(folder, 'android')
}
