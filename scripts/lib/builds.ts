import { createHash } from 'node:crypto'
import {
  existsSync,
  globSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  statSync,
  utimesSync,
} from 'node:fs'
import { rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { ROOT, withLock } from '../packages.mjs'
import { compileForHermes } from './hermesCompiler'
import { addReaderFiles } from './readerFiles'
import { run } from './run'

export type AppName = 'counter' | 'full'
export type Platform = 'web' | 'android'

export const APPS = ['counter', 'full'] as const satisfies AppName[]

const BUILDS = join(ROOT, '.cache/builds')
const KEPT = 3

/** What a browser build is told; it finds the business server at the address that it came from. */
const WEB_SETTINGS = { EXPO_PUBLIC_API_BASE_URL: '/api/v1', EXPO_PUBLIC_TRY_OUT: '1' }

/** Kept as text, so that a phone's engine can be stood in for, and its errors name our own lines. */
const READABLE = ['--no-bytecode', '--no-minify', '--source-maps']

function sourcesKey(settings: Record<string, string>): string {
  const hash = createHash('sha256').update(JSON.stringify(settings))
  const files = globSync(['src/**/*', 'scripts/bundle/*', '*.{ts,cjs,js,json}'], {
    cwd: ROOT,
    exclude: (name) => /\.test\.tsx?$/.test(name),
  })
  for (const file of files.toSorted()) {
    if (statSync(join(ROOT, file)).isFile())
      hash.update(file).update(readFileSync(join(ROOT, file)))
  }
  return hash.digest('hex').slice(0, 16)
}

/** Only the newest builds are kept; a running program may still be showing the one before. */
async function removeOldBuilds(prefix: string): Promise<void> {
  const old = readdirSync(BUILDS)
    .filter((name) => name.startsWith(prefix))
    .map((name) => ({ path: join(BUILDS, name), used: statSync(join(BUILDS, name)).mtimeMs }))
    .toSorted((a, b) => b.used - a.used)
    .slice(KEPT)
  await Promise.all(old.map(({ path }) => rm(path, { recursive: true, force: true })))
}

/** The folder of the built application; nothing is built again while the sources are the same. */
export async function build(app: AppName, platform: Platform): Promise<string> {
  const settings = { EXPO_PUBLIC_APP_MODE: app, ...(platform === 'web' ? WEB_SETTINGS : {}) }
  const prefix = `${app}-${platform}-`
  return withLock(`build-${app}-${platform}`, async () => {
    const folder = join(BUILDS, prefix + sourcesKey(settings))
    if (existsSync(folder)) {
      utimesSync(folder, new Date(), new Date())
      return folder
    }
    mkdirSync(BUILDS, { recursive: true })
    const unfinished = join(BUILDS, `.${prefix}unfinished`)
    await rm(unfinished, { recursive: true, force: true })
    const { ok, output } = await run(
      'expo',
      [
        'export',
        '--platform',
        platform,
        '--output-dir',
        unfinished,
        ...(platform === 'android' ? READABLE : []),
      ],
      { ...settings, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' },
    )
    if (!ok) throw new Error(`The ${app} application does not build for ${platform}:\n${output}`)
    if (platform === 'android') {
      const scripts = globSync('_expo/static/js/android/*.js', { cwd: unfinished })
      await Promise.all(scripts.map((script) => compileForHermes(join(unfinished, script))))
    }
    if (platform === 'web' && app === 'full') addReaderFiles(unfinished)
    await rename(unfinished, folder)
    await removeOldBuilds(prefix)
    return folder
  })
}
