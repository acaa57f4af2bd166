/*
 * Starts the applications and the server and looks at what appears first. It covers both
 * applications with and without a session, a server asked for an unknown trade, the choice of
 * language, and two windows of one browser. `restart` is used to tell what is remembered from what
 * merely stands on the screen.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { expect, inject } from 'vitest'
import { startServer } from '../scripts/lib/server'
import { Device } from './Device'
import { test } from './test'

test.for([
  ['counter', false],
  ['counter', true],
  ['full', false],
  ['full', true],
] as const)(
  '%s application, signed in: %s, shows its first screen',
  async ([app, signedIn], { open }) => {
    const device = await open(app, { signedIn })
    // A letter of any script will do, so the check does not depend on language or wording; an
    // empty page runs into the timeout.
    await device.page.locator('#root').getByText(/\p{L}/u).first().waitFor()
  },
)

test('a server for a trade that has no demo shop makes nothing', async ({ data }) => {
  const folder = join(data, 'new')
  const started = startServer(folder, { trades: 'tailoring', program: inject('server') })
  await expect(started).rejects.toThrow('There is no demo shop for “tailoring”.')
  // The refusal has to come before anything is written, so that not even the data folder exists.
  expect(existsSync(folder)).toBe(false)
})

test('speaks the chosen language, also after a restart, and loads the texts of no other', async ({
  open,
}) => {
  const device = await open('counter')
  // The browser lists the files this page load has fetched. A name such as `/hi-abc12.js` yields
  // `hi`, and other files yield nothing. The list begins anew with each load, so after a restart
  // it tells what that start needed.
  const loaded = () =>
    device.page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .flatMap(({ name }) => /\/(hi|gu)-\w+\.js$/.exec(name)?.[1] ?? []),
    )
  await device.sees('Welcome back')
  expect(await loaded()).toEqual([])
  await device.press('Language')
  await device.press('हिन्दी')
  await device.sees('फिर से स्वागत है')
  await device.restart()
  await device.sees('फिर से स्वागत है')
  expect(await loaded()).toEqual(['hi'])
})

test('a second window says where the application is open, and works once the first is closed', async ({
  open,
}) => {
  const first = await open('counter', { signedIn: true })
  await first.sees('Who is at the counter?')
  // A page of the same context shares its storage with the first, as two tabs do. This device is
  // made by hand, so the test itself asks for its faults at the end.
  const second = new Device(await first.page.context().newPage())
  await second.page.goto(first.page.url())
  await second.sees(/^The app is open in another tab/)
  await second.seesNo('Who is at the counter?')
  await first.page.close()
  await second.restart()
  await second.sees('Who is at the counter?')
  second.expectNoFaults()
})

test('speaks the language that was chosen, after a restart too', async ({ open }) => {
  const device = await open('full', { lang: 'gu' })
  const welcome = 'ફરી સ્વાગત છે'
  await device.sees(welcome)
  await device.restart()
  await device.sees(welcome)
})
