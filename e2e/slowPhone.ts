import type { Page } from 'playwright-core'

const SLOWER = 3
const MOST_MS = 15

/**
 * A cheap phone that is still taking in its shop: the processor does a third of the work, and the database takes its
 * time. With TILL_SLOW=1 all browser tests run on such phones: it shows what is said before it is kept.
 */
export async function slowPhone(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  await page.addInitScript((mostMs) => {
    // The database runs in a worker; what it is sent stays in order.
    globalThis.Worker = class extends Worker {
      #last = Promise.resolve()
      override postMessage(...sent: [unknown]): void {
        const wait = new Promise<void>((done) => setTimeout(done, mostMs * Math.random()))
        this.#last = this.#last.then(() => wait).then(() => super.postMessage(...sent))
      }
    }
  }, MOST_MS)
}
