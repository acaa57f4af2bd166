/*
 * Takes the app lock through its life on phones and on a counter till: setting a PIN, wrong
 * guesses, a forgotten PIN, and locking in the middle of work. The helpers build on each other:
 * `turnOn` calls `choose`, which calls `enter` for each of the two rounds. Where a test needs a
 * PIN or a rule in place beforehand, it sets that on the server through `asOwner`, and time away
 * is simulated rather than waited for.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import type { Device } from './Device'
import { OWNER, PASSWORD } from '../server/demo/signIn'
import { test } from './test'
import { unlock } from './tillBooks'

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
  // The same PIN is asked for twice. Waiting for each title keeps the second round's digits from
  // landing on the first screen.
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
  // The whole text of the page is compared, with its white space evened out, so anything of the
  // shop that showed through the lock would fail here.
  const shown = await device.page.locator('#root').innerText()
  expect(shown.replace(/\s+/g, ' ').trim()).toBe(
    'Enter your PIN The shop is locked. 1 2 3 4 5 6 7 8 9 ⌫ 0 Forgot PIN?',
  )

  // Four wrong tries are merely refused. The fifth, after the loop, starts a wait.
  for (let wrong = 1; wrong <= 4; wrong++) {
    await enter(device, '4827')
    await device.sees('Wrong PIN. Try again.')
  }
  await enter(device, '4827')
  await device.sees(/^Too many wrong tries\. Try again in 0:\d\d\.$/)
  // A restart must not shorten the wait or clear the count of wrong tries.
  await device.restart()
  await device.sees(/^Too many wrong tries\. Try again in 0:\d\d\.$/)
  // Moves only the page's clock. The first wait is over within 30 seconds, and one more wrong PIN
  // then starts a longer one.
  await device.page.clock.setFixedTime(Date.now() + 30_000)
  await device.sees('The shop is locked.')
  await enter(device, '4827')
  await device.sees(/^Too many wrong tries\. Try again in [01]:\d\d\.$/)
  // `Date.now()` is the test's own clock, which was never moved. The page therefore jumps from 30
  // to 120 seconds ahead, which is about 90 seconds further on and enough to end the second wait.
  // Six wrong tries have been made by now, and the message still counts them.
  await device.page.clock.setFixedTime(Date.now() + 120_000)
  await device.sees('Wrong PIN. 4 tries left before you must sign in again.')
  await enter(device, '4826')
  await device.seesNo('Enter your PIN')
  // The PIN question is also absent from a blank page, so this waits until some letter is really
  // shown.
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

  // Restarted while the page for a forgotten PIN is open, the phone comes up with the sign-in
  // form. After signing in, the owner is led straight to choosing a new PIN.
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

const ACCOUNT_QUESTION = 'Enter the PIN you set for this account.'

test('a half-typed purchase bill is there after a call and the PIN', async ({ open, server }) => {
  const ask = await asOwner(server.address)
  // The PIN is set on the server before the phone is opened, so the phone has to learn of it and
  // ask.
  await ask('PUT', '/auth/app-lock', { pin: '4826' })
  const phone = await open('full', { signedIn: true, route: { name: 'newPurchaseBill' } })
  await phone.sees(ACCOUNT_QUESTION)
  await enter(phone, '4826')
  await phone.seesNo(ACCOUNT_QUESTION)
  // A locator looks the field up anew at each use, so the same one serves before, during and after
  // the lock.
  const number = phone.page.getByLabel('Bill number on the paper')
  await number.fill('SSA/2041')
  await phone.goesAway(120_000)
  await phone.sees('The shop is locked.')
  // The half-typed bill must be out of sight while the phone is locked, not just behind a message.
  await number.waitFor({ state: 'hidden' })
  await enter(phone, '4826')
  await phone.seesNo('The shop is locked.')
  expect(await number.inputValue()).toBe('SSA/2041')
})

test('a till asks its own people, and for the account’s PIN only where none of them has one', async ({
  open,
  server,
}) => {
  const ask = await asOwner(server.address)
  const till = await open('counter', { signedIn: true })
  await till.sees('Who is at the counter?')
  // The account now has a PIN too, but the staff still have theirs, so the till goes on asking who
  // is at the counter, even offline and after a restart.
  await ask('PUT', '/auth/app-lock', { pin: '730915' })
  await till.goesAway(180_000)
  await till.sees('Who is at the counter?')
  await till.seesNo(ACCOUNT_QUESTION)
  await till.goOffline()
  await till.restart()
  await till.sees('Who is at the counter?')
  await till.seesNo(ACCOUNT_QUESTION)

  // With each staff PIN removed, only the account's own is left to ask for.
  for (const { id } of await ask<{ id: string }[]>('GET', '/pos/staff')) {
    await ask('DELETE', `/pos/staff/${id}/pin`)
  }
  await till.goOnline()
  await till.restart()
  // The sale screen's own: nobody is asked any more.
  await till.press(/^Menu/)
  await till.goOffline()
  // This restart has no connection, so the till relies on what it learned while online. Even the
  // right PIN does not open it until it has been online once more.
  await till.restart()
  await till.sees(ACCOUNT_QUESTION)
  await enter(till, '730915')
  await till.press('OK')
  await till.sees('Connect to the internet once to open Orvanta on this phone.')
  await till.goOnline()
  await enter(till, '730915')
  await till.press('OK')
  await till.seesNo(ACCOUNT_QUESTION)
})

test('a till that locks while it asks for a manager opens for the next PIN, with the bill', async ({
  open,
  server,
}) => {
  const ask = await asOwner(server.address)
  const { config, version } = await ask<{ config: { rules: object }; version: number }>(
    'GET',
    '/pos/config',
  )
  // Only the lock time is changed, and the rest of the settings go back as they were read, along
  // with their version. Being away for 180 seconds is well past these 60.
  const rules = { ...config.rules, autoLockSeconds: 60 }
  await ask('PUT', '/pos/config', { config: { ...config, rules }, version })
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  await till.scan('8900000100019')
  await till.sees('Pay ₹35.00')
  await till.page.getByRole('button', { name: 'Discount', exact: true }).click()
  await till.page.getByRole('textbox', { name: 'Discount (%)' }).fill('15')
  await till.press('Apply')
  await till.sees('A manager’s PIN is needed for this')
  await till.goesAway(180_000)
  await till.sees('Who is at the counter?')
  await unlock(till)
  // The bill is still there at its full price. The 15 percent off was never approved, and would
  // have brought ₹35.00 down to about ₹29.75.
  await till.sees('Pay ₹35.00')
})
