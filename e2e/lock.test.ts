import { expect } from 'vitest'
import type { Device } from './Device'
import { test } from './test'

async function enter(device: Device, pin: string): Promise<void> {
  for (const digit of pin) await device.press(digit)
}

test('a phone locks, makes guessing slow, and opens for its PIN', async ({ open }) => {
  const device = await open('full', { signedIn: true, route: { name: 'appLock' } })
  await device.press('Turn on app lock')
  await enter(device, '1234')
  await device.press('OK')
  await device.sees('That PIN is too easy to guess. Pick another one.')
  for (const title of ['Choose a PIN', 'Enter it again']) {
    await device.sees(title)
    await enter(device, '4826')
    await device.press('OK')
  }
  await device.sees('App lock is on')
  await device.press('OK')
  await device.sees('Change PIN')

  await device.restart()
  await device.sees('The shop is locked.')
  const shown = await device.page.locator('#root').innerText()
  expect(shown.replace(/\s+/g, ' ').trim()).toBe(
    'Enter your PIN The shop is locked. 1 2 3 4 5 6 7 8 9 ⌫ 0 Forgot PIN?',
  )

  for (let wrong = 1; wrong <= 4; wrong++) {
    await enter(device, '4827')
    await device.sees('Wrong PIN. Try again.')
  }
  await enter(device, '4827')
  await device.sees(/^Too many wrong tries\. Try again in 0:\d\d\.$/)
  await device.restart()
  await device.sees(/^Too many wrong tries\. Try again in 0:\d\d\.$/)
  await device.page.clock.setFixedTime(Date.now() + 30_000)
  await device.sees('The shop is locked.')
  await enter(device, '4827')
  await device.sees(/^Too many wrong tries\. Try again in [01]:\d\d\.$/)
  await device.page.clock.setFixedTime(Date.now() + 120_000)
  await device.sees('Wrong PIN. 4 tries left before you must sign in again.')
  await enter(device, '4826')
  await device.seesNo('Enter your PIN')
  await device.page.locator('#root').getByText(/\p{L}/u).first().waitFor()
})
