/*
 * Signs up two new owners, one by email and one by phone number, and checks the shop that the
 * server lists for each. Both end in `enterShop`, which expects the welcome shown on a first
 * sign-in and leaves the device on its menu. The first test goes on to plant unsent work with
 * `leaveUnsentWork`, and checks that signing out warns of it before discarding it.
 */
import { expect } from 'vitest'

import { emptyKeep, enqueue } from '../src/net/keep/model'
import type { Device } from './Device'
import { agree, codeFor, PASSWORD } from './newAccount'
import { test } from './test'

const GSTIN = '24AAKFS4821M1ZW'
/** For the first time: a new shop welcomes its owner. */
async function enterShop(device: Device, identifier: string): Promise<void> {
  await device.type('Email or mobile number', identifier)
  await device.type('Password', PASSWORD)
  await device.press('Sign In')
  await device.sees('Welcome to Orvanta!')
  await device.press('Close')
  await device.page.getByRole('tab', { name: 'Menu' }).click()
}

/** What a trade desk leaves on a phone that had no connection. */
async function leaveUnsentWork({ page }: Device): Promise<void> {
  // One waiting write, put into an empty keep with the application's own `enqueue`, so that the
  // file has the form the application reads.
  const at = Date.now()
  const write = { key: 'k', method: 'POST', path: '/rentals', body: '{}', label: 'Rental', at }
  // This function runs in the browser and cannot see the test's variables, so the text is handed
  // over as an argument.
  await page.evaluate(
    async (text) => {
      // Walks down the browser's private file storage to files/documents, making each folder that
      // is not there yet.
      let folder = await navigator.storage.getDirectory()
      for (const name of ['files', 'documents']) {
        folder = await folder.getDirectoryHandle(name, { create: true })
      }
      const file = await folder.getFileHandle('offline-keep.json', { create: true })
      const stream = await file.createWritable()
      await stream.write(text)
      // The text is only in the file once the stream is closed.
      await stream.close()
    },
    JSON.stringify(enqueue(emptyKeep(), 'shop', write)),
  )
}

test('a new person makes one pharmacy, though the answer was lost, and leaves no work behind', async ({
  open,
  outbox,
}) => {
  const phone = await open('full')
  await phone.press('Create your account')
  await phone.type('Email', 'lata@new.shop')
  await phone.press('Send code')
  await phone.sees('Sent to lata@new.shop')
  // All six digits are typed at the first box.
  await phone.type('Digit 1 of 6', codeFor(await outbox(), 'lata@new.shop'))
  await phone.type('Business name *', 'Lata Medical')
  await phone.press('What do you sell?')
  await phone.type('Type your shop, e.g. medicine', 'dawa')
  await phone.press('Medical store')
  await phone.press('Continue')
  await phone.type('GSTIN *', GSTIN)
  await agree(phone)
  await phone.press('Continue')
  await phone.type('Your name', 'Lata Joshi')
  await phone.type('Password', PASSWORD)

  const making = '**/api/v1/businesses'
  // The server makes the account and the shop, but the phone is told that the request failed.
  await phone.page.route(making, async (route) => {
    await route.fetch()
    await route.abort()
  })
  await phone.press('Create account')
  await phone.sees('That did not go through.')
  await phone.page.unroute(making)
  await phone.press('OK')
  // The same request goes out again for an account that already exists. It must lead to the
  // sign-in page, not to an error or a second shop.
  await phone.press('Create account')
  await phone.press('Go to Sign In')
  const shops = phone.page.waitForResponse('**/businesses/me')
  await enterShop(phone, 'lata@new.shop')
  // An array given to `toMatchObject` must match in length too, so a second pharmacy would fail
  // here.
  expect((await (await shops).json()).data).toMatchObject([
    { legalName: 'Lata Medical', industryType: 'pharmacy', gstin: GSTIN, role: 'owner' },
  ])

  await phone.press('Dark')
  // Offline first, so that the planted record cannot be sent. The restart then makes the
  // application read it from the file.
  await phone.goOffline()
  await leaveUnsentWork(phone)
  await phone.restart()
  await phone.page.getByRole('tab', { name: 'Menu' }).click()
  // The choice of dark colours has to outlive the restart as well.
  await phone.page.getByRole('checkbox', { name: 'Dark', checked: true }).waitFor()
  await phone.press('Settings')
  await phone.press('Sign out')
  // The one other record is the planted rental. Signing out must name it and ask twice before it
  // is thrown away.
  await phone.sees('Not signed out yet', /0 bill\(s\) and 1 other record\(s\) not yet sent/)
  await phone.press('Discard and sign out')
  await phone.press('Discard')
  await phone.sees('Welcome back')
})

test('who signed in by phone makes a hotel, and enters it', async ({ open, outbox }) => {
  const tablet = await open('full', { size: 'tablet', dark: true })
  await tablet.press('Use OTP')
  await tablet.type('Email or mobile number', '9812345678')
  await tablet.press('Send OTP')
  await tablet.sees(/^Code sent to/)
  await tablet.type('6-digit code', codeFor(await outbox(), '9812345678'))
  await tablet.press('Verify & Sign In')
  await tablet.type('Your name', 'Ravi')
  await tablet.type('Email', 'ravi@new.shop')
  await tablet.type('Password', PASSWORD)
  // Signing in by code comes first here, then the account's details, and only then the business.
  await tablet.press('Create account')

  await tablet.type('Business name *', 'Ravi Palace')
  await tablet.press('What do you sell?')
  await tablet.press('Restaurant / F&B')
  await tablet.page.getByRole('switch', { name: 'Rooms' }).click()
  await tablet.type('How many rooms do you have?', '12')
  await tablet.type('GSTIN *', GSTIN)
  await agree(tablet)
  await tablet.press('Create Business →')
  await tablet.sees('Business created')
  await tablet.press('OK')
  const shops = tablet.page.waitForResponse('**/businesses/me')
  // The code was for the first time only: from now on the phone number works with the password.
  await enterShop(tablet, '9812345678')
  // Switching on Rooms adds that section to the general one, and the typed 12 arrives as a number.
  expect((await (await shops).json()).data).toMatchObject([
    { industryType: 'restaurant', tradeSections: ['general', 'rooms'], roomsCount: 12 },
  ])
})
