/*
 * Runs the project's checks, builds and tests one stage after another and adds up their results.
 * The stages go through `step`, which prints a line for each and counts into the shared `total`,
 * from which the exit code is made at the end. The whole run holds a lock, so a second one waits
 * for its turn.
 */
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { bundleFaults } from './bundle/bundleFaults'
import { ensureBrowser } from './lib/browser'
import { type AppName, build, type Platform } from './lib/builds'
import { onEnd } from './lib/onEnd'
import { run } from './lib/run'
import { ROOT, withLock } from './packages.mjs'

type Counts = { passed: number; failed: number }
type Test = { status: string; fullName: string; failureMessages: string[] }
type Report = {
  numPassedTests: number
  numFailedTests: number
  testResults: { assertionResults: Test[] }[]
}

const RESULTS = join(ROOT, '.cache/tests')
const total: Counts = { passed: 0, failed: 0 }

/** Tells of a step when it ends, and at length only when it failed. */
async function step(name: string, work: () => Promise<Counts & { output: string }>): Promise<void> {
  const started = performance.now()
  let result: Counts & { output: string }
  try {
    result = await work()
  } catch (error) {
    // An error thrown by a stage counts as one failure, and the stages after it still run.
    result = {
      passed: 0,
      failed: 1,
      output: error instanceof Error ? error.message : String(error),
    }
  }
  const { passed, failed, output } = result
  total.passed += passed
  total.failed += failed
  const seconds = ((performance.now() - started) / 1000).toFixed(0)
  const counts = failed > 0 ? `${failed} of ${passed + failed} failed` : `${passed} passed`
  console.log(`${failed > 0 ? '✗' : '✓'} ${name}: ${counts} (${seconds} s)`)
  if (failed > 0) console.log(`\n${output.trim()}\n`)
}

const check = () =>
  step('check', async () => {
    const { ok, output } = await run('tsx', ['scripts/check.ts'])
    // The whole check counts as one, however many complaints its output has.
    return { passed: ok ? 1 : 0, failed: ok ? 0 : 1, output }
  })

const bundle = (app: AppName, platform: Platform) =>
  step(`${app} application for ${platform}`, async () => {
    await build(app, platform)
    return { passed: 1, failed: 0, output: '' }
  })

const bundleContents = () =>
  step('what the applications load', async () => {
    const faults = bundleFaults({
      counter: await build('counter', 'web'),
      full: await build('full', 'web'),
    })
    // Each fault is a failure of its own, while finding none counts as a single pass.
    return { passed: faults.length > 0 ? 0 : 1, failed: faults.length, output: faults.join('\n') }
  })

const tests = (name: string, config: string) =>
  step(name, async () => {
    // The name becomes the file name: 'rules and screens' gives rules-and-screens.json. Two stages
    // must not come out the same, or one would overwrite the other's report.
    const file = join(RESULTS, `${name.replaceAll(/\W+/g, '-')}.json`)
    const { ok, output } = await run('vitest', [
      'run',
      '--config',
      config,
      '--silent=passed-only',
      '--reporter',
      'minimal',
      '--reporter',
      'json',
      `--outputFile.json=${file}`,
    ])
    // If vitest ended without writing its report, this throws and `step` counts a failure. It
    // cannot pick up an old report, because `testAll` empties the folder first.
    const report = JSON.parse(readFileSync(file, 'utf8')) as Report
    const { numPassedTests: passed, numFailedTests } = report
    for (const { assertionResults } of report.testResults) {
      for (const { status, fullName, failureMessages } of assertionResults) {
        // A test that passed and still has failure messages failed at an earlier try. It is
        // printed but not counted as failed.
        if (status !== 'passed' || failureMessages.length === 0) continue
        console.log(`! ${fullName}: passed at the second try\n${failureMessages.join('\n')}\n`)
      }
    }
    // A file that cannot be loaded has no tests that could fail.
    return { passed, failed: ok ? 0 : Math.max(1, numFailedTests), output }
  })

const browser = () =>
  step('browser', async () => {
    // An error from here fails the stage, unlike at `npm start`, which only prints the message and
    // goes on.
    await ensureBrowser()
    return { passed: 1, failed: 0, output: '' }
  })

/** One after another: each takes all the cores, and what memory the machine has. */
async function testAll(): Promise<void> {
  rmSync(RESULTS, { recursive: true, force: true })
  mkdirSync(RESULTS, { recursive: true })
  await check()
  // Papers are tried with it, too.
  await browser()
  await tests('rules and screens', 'vitest.config.ts')
  await bundle('counter', 'web')
  await bundle('full', 'web')
  await bundleContents()
  await tests('in the browser', 'vitest.e2e.config.ts')
  await bundle('counter', 'android')
  await bundle('full', 'android')
  await tests('on a phone', 'vitest.phone.config.ts')
}

onEnd()
await withLock('test', testAll, (owner) =>
  console.log(`Waiting for the tests that run already (process ${owner}) …`),
)
console.log(`${total.passed} passed, ${total.failed} failed`)
// A run in which nothing passed ends with 1 as well, even if nothing failed.
process.exitCode = total.failed > 0 || total.passed === 0 ? 1 : 0
