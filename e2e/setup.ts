import type { TestProject } from 'vitest/node'
import { ensureBrowser } from '../scripts/lib/browser'
import { build } from '../scripts/lib/builds'

declare module 'vitest' {
  export interface ProvidedContext {
    browser: string
    counter: string
    full: string
  }
}

export default async function setup(project: TestProject): Promise<void> {
  const [browser, counter, full] = await Promise.all([
    ensureBrowser(),
    build('counter', 'web'),
    build('full', 'web'),
  ])
  project.provide('browser', browser)
  project.provide('counter', counter)
  project.provide('full', full)
}
