import { defineConfig } from 'vitest/config'

/** The applications as shops install them, on a phone that is made up. */
export default defineConfig({
  resolve: {
    alias: {
      '#': `${import.meta.dirname}/src`,
      '#server': `${import.meta.dirname}/server`,
    },
    extensions: ['.node.ts', '.web.ts', '.ts', '.tsx', '.mjs', '.js', '.json'],
  },
  test: {
    include: ['scripts/phone/**/*.test.ts'],
    environment: 'node',
    // Beside other work, making the Android project alone takes minutes.
    testTimeout: 900_000,
    hookTimeout: 900_000,
  },
})
