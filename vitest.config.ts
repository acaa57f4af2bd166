import { configDefaults, defineConfig } from 'vitest/config'

/** Rules, the database layer and the server run in plain Node; whatever draws runs in a small browser. */
export default defineConfig({
  define: { __DEV__: 'true' },
  test: {
    // Minutes of work are done at once here and elsewhere: a test that waits for a core is not broken.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    projects: [
      {
        extends: true,
        // What the platform gives has a twin in memory, or the browser's, which does here too.
        resolve: {
          alias: { '#': `${import.meta.dirname}/src` },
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
      {
        extends: true,
        resolve: {
          alias: {
            '#': `${import.meta.dirname}/src`,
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
          name: 'screens',
          include: ['{src,scripts}/**/*.test.tsx'],
          environment: 'happy-dom',
          setupFiles: ['scripts/test/screens.ts'],
          server: { deps: { inline: [/expo/, /react-native/] } },
        },
      },
    ],
  },
})
