import { fileURLToPath } from 'node:url'
import { compileFunction } from 'node:vm'
import { build } from 'esbuild'
import type { Driver } from '#/store/engine/driver'
import type { secureStore } from '#/platform/secureStore'
import type * as application from './application'
import type { Folder } from '#/platform/folder'
import type { NetworkState } from '#/platform/network'

/** What the platform gives to one start of the application. */
export interface Host {
  secureStore: typeof secureStore
  networkState: () => Promise<NetworkState>
  openApplicationFile: () => Promise<Driver>
  documents: Folder
}

/** The names that the application finds in its surroundings. */
export interface Surroundings {
  host: Host
  setTimeout: (work: () => void, ms?: number) => number
  clearTimeout: (timer?: number) => void
  setInterval: (work: () => void, ms?: number) => number
  clearInterval: (timer?: number) => void
  Date: DateConstructor
  crypto: { randomUUID: () => string }
  fetch: (url: string, init?: RequestInit) => Promise<Response>
  console: Pick<Console, 'warn' | 'error'>
}

export type Application = typeof application

const NAMES = [
  'host',
  'setTimeout',
  'clearTimeout',
  'setInterval',
  'clearInterval',
  'Date',
  'crypto',
  'fetch',
  'console',
] as const satisfies (keyof Surroundings)[]

/** Modules of the platform, as the simulation has them. */
const STAND_INS: Readonly<Record<string, string>> = {
  'platform/secureStore': 'export const secureStore = host.secureStore',
  'platform/network':
    'export const networkState = host.networkState; export const onNetworkChange = () => () => {}',
  'platform/files': 'export const { documents } = host; export const cache = documents',
  'drivers/applicationFile': 'export const openApplicationFile = host.openApplicationFile',
  // Nobody reads the screens of these phones.
  dictionary:
    'export const dictionaryOf = () => undefined; export const textIn = (_texts, text) => text; export const serverTemplates = () => []; export const loadDictionary = async () => new Map()',
  'platform/settings': "export const settings = { apiBaseUrl: 'http://shop.test/api/v1' }",
}

/**
 * Gives the start of the application: every call runs all of its modules anew, as a phone does.
 * Bundled and compiled once, a start takes less than a millisecond.
 */
export async function buildApplication(): Promise<(around: Surroundings) => Application> {
  const built = await build({
    entryPoints: [fileURLToPath(new URL('application.ts', import.meta.url))],
    bundle: true,
    write: false,
    format: 'iife',
    globalName: 'application',
    target: 'node24',
    define: { __DEV__: 'true', 'process.env.EXPO_PUBLIC_APP_MODE': '"counter"' },
    resolveExtensions: ['.node.ts', '.web.ts', '.ts', '.js', '.json'],
    plugins: [
      {
        name: 'stand-ins',
        setup(build) {
          build.onResolve({ filter: /^(#|\.{1,2})\// }, ({ path }) => {
            const name = Object.keys(STAND_INS).find((end) => path.endsWith(end))
            return name ? { path: name, namespace: 'stand-in' } : undefined
          })
          build.onLoad({ filter: /.*/, namespace: 'stand-in' }, ({ path }) => ({
            contents: STAND_INS[path] ?? '',
          }))
        },
      },
    ],
  })
  const [code] = built.outputFiles
  const start = compileFunction(`${code?.text}; return application`, [...NAMES], {
    filename: 'phone.js',
  })
  return (around) => start(...NAMES.map((name) => around[name])) as Application
}
