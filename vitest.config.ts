import { globSync, readFileSync } from 'node:fs'
import { configDefaults, defineConfig } from 'vitest/config'
import { WORKERS } from './scripts/lib/workers.mjs'

const screenTests = globSync('{src,scripts}/**/*.test.tsx', { cwd: import.meta.dirname })
/** They count on a phone that nobody has used: what a screen of another test saves late would change their outcome. */
const ALONE = [
  'src/auth/parts/RefusedWorkSheet.test.tsx',
  'src/sell/bill/hooks/useHeldBills.test.tsx',
  'src/settings/data/backup/screens/BackupScreen.test.tsx',
  'src/settings/account/devices/DevicesScreen.test.tsx',
]
/** What one test mocks, the next in the same process would find mocked, or loaded already. */
const mocking = new Set(
  screenTests.filter(
    (file) =>
      ALONE.includes(file) ||
      readFileSync(`${import.meta.dirname}/${file}`, 'utf8').includes('vi.mock('),
  ),
)

/** Screens are drawn as a browser would. Loading them anew for each file takes longer than their tests. */
const screens = (name: string, isolate: boolean, include: string[]) => ({
  extends: true as const,
  resolve: {
    alias: {
      '#': `${import.meta.dirname}/src`,
      '#server': `${import.meta.dirname}/server`,
      '#test': `${import.meta.dirname}/scripts/test`,
      '@react-native/assets-registry/registry':
        'react-native-web/dist/modules/AssetRegistry/index.js',
      'react-native': 'react-native-web',
    },
    extensions: [
      '.node.ts',
      '.web.tsx',
      '.web.ts',
      '.web.js',
      '.tsx',
      '.ts',
      '.mjs',
      '.js',
      '.json',
    ],
    mainFields: ['browser', 'module', 'main'],
  },
  test: {
    name,
    include,
    isolate,
    environment: 'happy-dom',
    // The run tells of each test that needed it.
    retry: 1,
    setupFiles: ['scripts/test/screens.ts', ...(isolate ? [] : ['scripts/test/sharedPhone.ts'])],
    // One copy of Testing Library: with two, what a press changes is not drawn before the press is over.
    server: { deps: { inline: [/expo/, /react-native/, /@testing-library/] } },
  },
})

/** Rules, the database layer and the server run in plain Node; whatever draws runs in a small browser. */
export default defineConfig({
  define: { __DEV__: 'true' },
  test: {
    // Minutes of work are done at once here and elsewhere: a test that waits for a core is not broken.
    testTimeout: 900_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 30_000 } },
    maxWorkers: WORKERS,
    // Left to themselves, processes keep what they no longer need.
    execArgv: ['--max-old-space-size=800'],
    projects: [
      {
        extends: true,
        // What the platform gives has a twin in memory, or the browser's, which does here too.
        resolve: {
          alias: {
            '#': `${import.meta.dirname}/src`,
            '#server': `${import.meta.dirname}/server`,
            '#test': `${import.meta.dirname}/scripts/test`,
          },
          extensions: ['.node.ts', '.web.ts', '.ts', '.tsx', '.mjs', '.js', '.json'],
        },
        test: {
          name: 'rules',
          include: ['{src,server,scripts}/**/*.test.ts'],
          // It needs the built applications.
          exclude: [...configDefaults.exclude, 'scripts/phone/**'],
          environment: 'node',
          isolate: false,
          setupFiles: ['scripts/test/rules.ts'],
        },
      },
      screens(
        'screens',
        false,
        screenTests.filter((file) => !mocking.has(file)),
      ),
      screens('screens with mocks', true, [...mocking]),
    ],
  },
})
