import { expect } from 'vitest'
import type { Device } from './Device'
import { signInToDemo } from '../scripts/lib/demo'
import { OWNER, PASSWORD } from '../server/demo/signIn'
import { test } from './test'

async function enter(device: Device, pin: string): Promise<void> {
  for (const digit of pin) await device.press(digit)
}

async function turnOn(device: Device, pin: string): Promise<void> {
  await device.press('Turn on app lock')
  await choose(device, pin)
  await device.sees('App lock is on')
  await device.press('OK')
  await device.sees('Change PIN')
}

async function choose(device: Device, pin: string): Promise<void> {
  for (const title of ['Choose a PIN', 'Enter it again']) {
    await device.sees(title)
    await enter(device, pin)
    await device.press('OK')
  }
}

test('a phone locks, makes guessing slow, and opens for its PIN', async ({ open }) => {
  const device = await open('full', { signedIn: true, route: { name: 'appLock' } })
  await turnOn(device, '4826')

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

test('who forgot the PIN signs in as its owner and chooses another', async ({ open }) => {
  const device = await open('full', { signedIn: true, route: { name: 'appLock' } })
  await turnOn(device, '4826')
  await device.restart()
  await device.press('Forgot PIN?')
  await device.sees(/^Forgot your PIN\? Sign in with the account that set it/)
  await device.press('Back to PIN')
  await device.sees('The shop is locked.')
  await device.press('Forgot PIN?')
  await device.sees(/^Forgot your PIN\?/)

  await device.restart()
  await device.type('Email or mobile number', OWNER.email)
  await device.type('Password', PASSWORD)
  await device.press('Sign In')
  await choose(device, '7309')
  await device.seesNo('Enter it again')
  await device.restart()
  await device.sees('The shop is locked.')
  await enter(device, '7309')
  await device.seesNo('Enter your PIN')
})

test('the account’s PIN shuts the counter too, and no restart gets around it', async ({
  open,
  server,
}) => {
  const { accessToken } = await signInToDemo(server.address)
  await fetch(`${server.address}/api/v1/auth/app-lock`, {
    method: 'PUT',
    headers: { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' },
    body: JSON.stringify({ pin: '730915' }),
  })
  const device = await open('counter', { signedIn: true })
  const question = 'Enter the PIN you set for this account.'
  await device.sees(question)
  await device.goOffline()
  await device.restart()
  await device.sees(question)
  await enter(device, '730915')
  await device.press('OK')
  await device.sees('Connect to the internet once to open Orvanta on this phone.')
  await device.goOnline()
  await enter(device, '730915')
  await device.press('OK')
  await device.seesNo(question)
})
