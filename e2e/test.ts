import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
import { inject, test as base } from 'vitest'
import { ROOT } from '../scripts/packages.mjs'
import { beginWith } from '../scripts/lib/beginWith'
import type { AppName } from '../scripts/lib/builds'
import { signInDevice } from '../scripts/lib/demo'
import { startServer } from '../scripts/lib/server'
import { startSite } from '../scripts/lib/site'
import type { Trade } from '../server/demo/trades'
import type { Lang } from '../src/i18n/tr'
import { answerForDrawer, Device, letOffline, notePresses } from './Device'
import { followPage } from './followPage'
import { slowLine } from './slowLine'
import { slowPhone } from './slowPhone'

const SIZES = { phone: { width: 390, height: 844 }, tablet: { width: 1200, height: 800 } }

export type DeviceKind = {
  size?: keyof typeof SIZES
  dark?: boolean
  lang?: Lang
  /** What the phone itself speaks. */
  locale?: string
  /** The owner of the demo shop has signed in already. */
  signedIn?: boolean
  /** Opened above the first screen, by its name and inputs. */
  route?: { name: string }
}

type Followed = { device: Device; whyStill: () => Promise<string> }

/** What the devices of a failed test showed at its end, and what they had noted; and why one gave no picture. */
async function tellOf(devices: readonly Followed[], test: string): Promise<string | undefined> {
  let still: string | undefined
  for (const [i, { device, whyStill }] of devices.entries()) {
    const path = join(ROOT, '.cache/pictures', `${test}-${i + 1}.png`)
    const isTaken = await device.page.screenshot({ path, timeout: 15_000 }).then(
      () => true,
      () => false,
    )
    const shows = isTaken ? `as in ${path}` : await whyStill()
    if (!isTaken) still = shows
    console.log([`Device ${i + 1}: ${shows}`, ...device.notes.slice(-20)].join('\n'))
  }
  return still
}

/**
 * `server` is a business server with a new demo shop of the `trade`, `open` a device with one of the applications,
 * `outbox` what the server would have sent by e-mail and SMS, line by line.
 * Two devices of one test share the shop and nothing else.
 */
export const test = base
  .extend('browser', { scope: 'worker' }, async ({}, { onCleanup }) => {
    const browser = await chromium.launch({ executablePath: inject('browser') })
    onCleanup(() => browser.close())
    return browser
  })
  .extend('data', async ({}, { onCleanup }) => {
    const data = await mkdtemp(join(tmpdir(), 'till-'))
    onCleanup(() => rm(data, { recursive: true, force: true }))
    return data
  })
  .extend('trade', 'kirana' as Trade)
  .extend('server', async ({ data, trade }, { onCleanup }) => {
    const server = await startServer(data, { trades: trade, program: inject('server') })
    onCleanup(() => server.stop())
    return server
  })
  .extend('outbox', async ({ data }) => async () => {
    const text = await readFile(join(data, 'outbox.txt'), 'utf8')
    return text.trimEnd().split('\n')
  })
  .extend('open', async ({ browser, server, trade, task }, { onCleanup }) => {
    const closing: (() => Promise<unknown>)[] = []
    const devices: Followed[] = []
    onCleanup(async () => {
      const still = task.result?.state === 'fail' ? await tellOf(devices, task.id) : undefined
      await Promise.all(closing.map((close) => close()))
      for (const { device } of devices) device.expectNoFaults()
      if (still) throw new Error(still)
    })
    return async (app: AppName, kind: DeviceKind = {}) => {
      const { size = 'phone', dark = false, lang, locale = 'en-IN', signedIn = false, route } = kind
      const line = process.env.TILL_SLOW ? slowLine : undefined
      const site = await startSite(inject(app), server.address, { line })
      const context = await browser.newContext({
        viewport: SIZES[size],
        hasTouch: true,
        colorScheme: dark ? 'dark' : 'light',
        locale,
        timezoneId: 'Asia/Kolkata',
      })
      context.setDefaultTimeout(120_000)
      closing.push(async () => {
        await context.close()
        await site.stop()
      })
      await letOffline(context)
      await notePresses(context)
      await beginWith(context, {
        session: signedIn ? await signInDevice(server.address, trade) : undefined,
        lang,
        route,
      })
      const page = await context.newPage()
      const device = new Device(page)
      devices.push({ device, whyStill: await followPage(page) })
      if (process.env.TILL_SLOW) await slowPhone(device.page)
      await answerForDrawer(device.page)
      await device.page.goto(site.address)
      return device
    }
  })
