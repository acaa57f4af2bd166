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
import { copyFile, rename, rm } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { build as bundle, type Plugin } from 'esbuild'
import { areaFiles } from '../../server/areaFiles'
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

function sourcesKey(folders: readonly string[], settings: Record<string, string> = {}): string {
  const hash = createHash('sha256').update(JSON.stringify(settings))
  const files = globSync([...folders, '*.{ts,cjs,js,json}'], {
    cwd: ROOT,
    exclude: (name) => /\.test\.tsx?$|\.md$/.test(name),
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

/** The folder that `make` fills; nothing is built again while the sources, and so the `key`, are the same. */
function keptBuild(
  name: string,
  key: () => string,
  make: (folder: string) => Promise<void>,
): Promise<string> {
  return withLock(`build-${name}`, async () => {
    const folder = join(BUILDS, `${name}-${key()}`)
    if (existsSync(folder)) {
      utimesSync(folder, new Date(), new Date())
      return folder
    }
    mkdirSync(BUILDS, { recursive: true })
    const unfinished = join(BUILDS, `.${name}-unfinished`)
    await rm(unfinished, { recursive: true, force: true })
    await make(unfinished)
    await rename(unfinished, folder)
    await removeOldBuilds(`${name}-`)
    return folder
  })
}

/** The folder of the built application. */
export function build(app: AppName, platform: Platform): Promise<string> {
  const settings = { EXPO_PUBLIC_APP_MODE: app, ...(platform === 'web' ? WEB_SETTINGS : {}) }
  const key = () => sourcesKey(['src/**/*', 'scripts/bundle/*'], settings)
  return keptBuild(`${app}-${platform}`, key, async (folder) => {
    const { ok, output } = await run(
      'expo',
      [
        'export',
        '--platform',
        platform,
        '--output-dir',
        folder,
        ...(platform === 'android' ? READABLE : []),
      ],
      { ...settings, CI: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' },
    )
    if (!ok) throw new Error(`The ${app} application does not build for ${platform}:\n${output}`)
    if (platform === 'android') {
      const scripts = globSync('_expo/static/js/android/*.js', { cwd: folder })
      await Promise.all(scripts.map((script) => compileForHermes(join(folder, script))))
    }
    if (platform === 'web' && app === 'full') addReaderFiles(folder)
  })
}

/** `server/areas/table.ts` looks for its files; in one file they are imported by name. */
const areasByName: Plugin = {
  name: 'areas',
  setup(build) {
    build.onLoad({ filter: /[\\/]server[\\/]areas[\\/]table\.ts$/ }, () => {
      const files = areaFiles()
      return {
        resolveDir: join(ROOT, 'server/areas'),
        contents: [
          ...files.map((file, i) => `import * as area${i} from './${file.replaceAll('\\', '/')}'`),
          `const modules = [${files.map((_, i) => `area${i}`).join()}]`,
          'export const AREAS = modules.flatMap(({ answers }) => answers ?? [])',
        ].join('\n'),
      }
    })
  },
}

/** The business server as one file, which starts in a third of the time that its 1,700 sources take. */
export async function buildServer(): Promise<string> {
  const key = () => sourcesKey(['src/**/*.ts', 'server/**/*.{ts,txt}', 'scripts/lib/builds.ts'])
  const folder = await keptBuild('server', key, async (made) => {
    const parts = {
      'server/main.ts': 'main.mjs',
      // Files are read in a thread of their own, which is started by this name.
      'server/core/reading/reader.ts': 'reader.ts',
    }
    for (const [part, file] of Object.entries(parts))
      await bundle({
        entryPoints: [join(ROOT, part)],
        outfile: join(made, file),
        bundle: true,
        packages: 'external',
        platform: 'node',
        format: 'esm',
        target: 'node24',
        sourcemap: true,
        sourcesContent: false,
        plugins: [areasByName],
      })
    // What is read beside its module is beside the one file now.
    const texts = globSync('server/**/*.txt', { cwd: ROOT })
    await Promise.all(texts.map((text) => copyFile(join(ROOT, text), join(made, basename(text)))))
  })
  return join(folder, 'main.mjs')
}
