/*
 * Signs in and out through the real screens: with a password, with a second factor, and with an
 * account that has no shop. Codes are computed with the server's own authenticator functions, and
 * the token for the Google step is taken from the outbox. Restarts after signing out show that the
 * ended session does not come back from what the device has stored.
 */
import { expect } from 'vitest'
import { codeAt, stepOf } from '../server/core/signIn/authenticator'
import { OWNER, PASSWORD } from '../server/demo/signIn'
import type { Device } from './Device'
import { test } from './test'

async function signIn(device: Device, identifier: string, password: string) {
  await device.type('Email or mobile number', identifier)
  await device.type('Password', password)
  await device.press('Sign In')
}

test('a wrong password is told, a right one opens the shop, and a new one closes it', async ({
  open,
}) => {
  const phone = await open('full', { route: { name: 'password' } })
  await signIn(phone, OWNER.email, 'a guess')
  await phone.sees('Sign in failed', /do not match/)
  await phone.press('OK')
  // The route given to `open` outlasts the sign-in: the password fields follow with no navigation
  // between.
  await signIn(phone, '98000 00001', PASSWORD)
  await phone.type('Current password', PASSWORD)
  await phone.type('New password', 'a new secret 1')
  await phone.type('Type the new password again', 'a new secret 1')
  await phone.press('Change password')
  await phone.press('Change it')
  await phone.press('Sign in')
  await phone.sees('Welcome back')
  await phone.restart()
  await phone.sees('Welcome back')
})

test('two-step login asks for a code of the app, then for another one', async ({ open }) => {
  const phone = await open('full', { signedIn: true, route: { name: 'security' } })
  await phone.press('Set up two-step login')
  // The key is shown as eight groups of four Base32 characters, 32 in all. The spaces are for the
  // eye and have to go before a code is computed from it.
  const key = phone.page.getByText(/^[A-Z2-7]{4}( [A-Z2-7]{4}){7}$/)
  const secret = (await key.innerText()).replaceAll(' ', '')
  // A code belongs to one step of time, so it is computed from the clock just before it is typed.
  await phone.type('6-digit code from the app', codeAt(secret, stepOf(Date.now())))
  await phone.press('Turn on two-step login')
  // Several recovery codes match this pattern; one is enough, and it has to be read before the
  // page that shows them is left.
  const recoveryCode = await phone.page
    .getByText(/^\w{5}-\w{5}$/)
    .first()
    .innerText()
  await phone.press('I have saved them')
  await phone.sees('Two-step login is on')

  const other = await open('full')
  await signIn(other, OWNER.email, PASSWORD)
  await other.type('Code', '000 000')
  await other.press('Continue')
  await other.sees('Sign in failed')
  await other.press('OK')
  // A recovery code is taken in the field for the app's code, and in capitals, however it was
  // shown.
  await other.type('Code', recoveryCode.toUpperCase())
  await other.press('Continue')
  await other.seesNo('Welcome back')
})

test('a till without a shop signs out', async ({ open, outbox }) => {
  const till = await open('counter')
  const token = (await outbox()).findLast((line) => line.includes('somebody.new'))
  // The handler has to stand before the press, because Playwright dismisses a dialog nobody
  // listens for. The token is the last word of the newest outbox line for this account.
  till.page.once('dialog', (dialog) => void dialog.accept(token?.split(' ').at(-1)))
  await till.press('Google')
  await till.press('Sign out')
  await till.sees('Welcome back')
  await till.restart()
  await till.sees('Welcome back')
  expect(await till.page.getByText('Sign out').count()).toBe(0)
})
