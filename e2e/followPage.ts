import { setTimeout as sleep } from 'node:timers/promises'
import type { Page } from 'playwright-core'

const PATIENCE_MS = 5000

/** From then on it can be told why a page gives no picture. */
export async function followPage(page: Page): Promise<() => Promise<string>> {
  const unanswered = new Set<string>()
  page.on('request', (request) => unanswered.add(request.url()))
  page.on('requestfinished', (request) => unanswered.delete(request.url()))
  page.on('requestfailed', (request) => unanswered.delete(request.url()))
  const debug = await page.context().newCDPSession(page)
  // A page that works without end hears where to pause, and nothing else any more.
  await debug.send('Debugger.enable')

  const work = async () => {
    const paused = new Promise<string>((tell) => {
      debug.once('Debugger.paused', ({ callFrames }) => {
        tell(callFrames.map(({ functionName }) => functionName || '?').join(' < '))
      })
    })
    debug.send('Debugger.pause').catch(() => undefined)
    return await Promise.race([paused, sleep(PATIENCE_MS)])
  }

  return async () => {
    const answers = page.evaluate(() => true).catch(() => false)
    const isFree = await Promise.race([answers, sleep(PATIENCE_MS)])
    const endless = isFree ? undefined : await work()
    if (endless) return `A page works without end: ${endless}`
    // By these words the test runs once more.
    return `The browser let a page stand, which waits for ${[...unanswered].join(', ') || 'nothing'}`
  }
}
