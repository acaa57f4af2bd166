/*
 * Makes the browser, the two web builds and the server build ready side by side, then hands each
 * result over as a string that tests read with `inject`; one failure rejects the whole setup.
 */
import type { TestProject } from 'vitest/node'
import { ensureBrowser } from '../scripts/lib/browser'
import { build, buildServer } from '../scripts/lib/builds'

declare module 'vitest' {
  export interface ProvidedContext {
    browser: string
    counter: string
    full: string
    server: string
  }
}

export default async function setup(project: TestProject): Promise<void> {
  const [browser, counter, full, server] = await Promise.all([
    ensureBrowser(),
    build('counter', 'web'),
    build('full', 'web'),
    buildServer(),
  ])
  project.provide('browser', browser)
  project.provide('counter', counter)
  project.provide('full', full)
  project.provide('server', server)
}
