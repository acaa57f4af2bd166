import { defineConfig } from 'vitest/config'
import { WORKERS } from './scripts/lib/workers.mjs'

/** A browser does what people do, in built applications with a server of their own. */
export default defineConfig({
  resolve: {
    alias: {
      '#': `${import.meta.dirname}/src`,
      '#server': `${import.meta.dirname}/server`,
    },
  },
  test: {
    include: ['e2e/**/*.test.ts'],
    globalSetup: 'e2e/setup.ts',
    environment: 'node',
    // Each step has its own two minutes; a long day on a slow machine has many.
    testTimeout: 600_000,
    hookTimeout: 120_000,
    // That is no fault of what is tested (e2e/followPage.ts).
    retry: { count: 1, condition: /^The browser let a page stand/ },
    // Nothing is slower for it: whoever waits goes on as soon as it is so.
    expect: { poll: { timeout: 60_000 } },
    maxWorkers: WORKERS,
  },
})
