import type { Page } from 'playwright-core'

/** A cheap phone under load: its processor does a quarter of the work, and its database takes its time. */
export async function slowPhone(page: Page): Promise<void> {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: Number(process.env.TILL_CPU ?? 4) })
  await page.addInitScript(
    (mostMs) => {
      // The database runs in a worker. What is sent to it stays in order.
      // oxlint-disable-next-line typescript/unbound-method -- each worker is given to it below
      const { postMessage } = Worker.prototype
      let last = Promise.resolve()
      Worker.prototype.postMessage = function (this: Worker, ...sent: [unknown]) {
        const wait = new Promise<void>((resolve) => setTimeout(resolve, mostMs * Math.random()))
        last = last.then(() => wait).then(() => postMessage.apply(this, sent))
      }
    },
    Number(process.env.TILL_DISK ?? 40),
  )
}
