/*
 * Two tests of an owner who belongs to more than one shop. In the first a till sells without a
 * line while the same owner ends its session and founds another shop, and the sale must still
 * reach the shop it was made in. The second runs on its own fixtures, with two shops seeded and a
 * third founded over the API, and walks a phone and a till between them. Both drive real screens
 * through `open` and then read the server's books.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { AREAS } from '../server/areas/table'
import { seedShop } from '../server/demo/seedShop'
import { OWNER, PASSWORD } from '../server/demo/signIn'
import type { Trade } from '../server/demo/trades'
import { createApp } from '../server/frame/app'
import { Database } from '../server/frame/database'
import { asOwner } from './asOwner'
import type { Device } from './Device'
import { test } from './test'
import { books, unlock } from './tillBooks'

const OTHER_SHOP = {
  legalName: 'Mehta Sweets',
  industryType: 'kirana',
  stateCode: '24',
  registrationType: 'unregistered',
  tosAccepted: true,
  privacyAccepted: true,
  ageConfirmed: true,
  aiProcessingConsent: false,
  marketingConsent: false,
}

test('bills of one shop are sent although its owner was last in another', async ({
  open,
  server,
}) => {
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  // Counted before the sale, because the demo shop may come with bills of its own.
  const before = (await books(server.address)).bills.length
  await till.type('Scan or search', 'soap')
  // The till has read its items before the line goes down.
  await till.sees('Soap')
  await till.goOffline()
  await till.press('Soap')
  await till.press(/^Pay /)
  await till.type('Cash given', '500')
  await till.press(/^Save sale /)
  await till.press('New sale')

  // A second session of the same owner, apart from the one that the till holds.
  const elsewhere = await signInToDemo(server.address)
  const send = async (path: string, body: object) => {
    const answer = await fetch(`${server.address}/api/v1${path}`, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        Authorization: `Bearer ${elsewhere.accessToken}`,
      },
      body: JSON.stringify(body),
    })
    // The path stands on both sides so that a failure names the request that was refused.
    expect([path, answer.ok]).toEqual([path, true])
  }
  // Ends the till's session while it is offline, which is why it must ask for a password once the
  // line is back.
  await send('/auth/sessions/log-out-others', {})
  // From here on the owner was last in Mehta Sweets, so a bill sent to the shop used last would
  // land in the wrong books.
  await send('/businesses', OTHER_SHOP)

  await till.goOnline()
  await till.sees('Welcome back')
  await till.type('Email or mobile number', OWNER.email)
  await till.type('Password', PASSWORD)
  await till.press('Sign In')
  await till.sees('Mehta Kirana Store')
  // The bill is sent in its own time after the sign-in, so the books are read again until they
  // hold one more.
  await expect.poll(async () => (await books(server.address)).bills.length).toBe(before + 1)
})

/**
 * The server fixture takes `data`, so the folder is filled completely before the server starts on
 * it.
 */
const helping = test
  .extend('trade', 'kirana,pharmacy' as Trade)
  .extend('data', async ({}, { onCleanup }) => {
    const data = await mkdtemp(join(tmpdir(), 'till-'))
    onCleanup(() => rm(data, { recursive: true, force: true }))
    // Before the server has the file to itself.
    const database = new Database(join(data, 'shop.db'))
    createApp({ areas: AREAS, secret: '', database, origins: [] })
    seedShop(database, 'kirana')
    // Makes the kirana's owner a member of the pharmacy too. The kirana is seeded first because
    // the SELECT takes its user by e-mail: with no such user it would insert no row and raise no
    // error.
    database.run(
      `INSERT INTO members (business_id, user_id, role)
       SELECT :chemist, id, 'staff' FROM users WHERE email = :email`,
      { chemist: seedShop(database, 'pharmacy').id, email: OWNER.email },
    )
    database.close()
    return data
  })

const GSTIN = '24AAGPM7654K1ZC'
const KIRANA = 'Mehta Kirana Store'
const STATIONERS = 'Asha Stationers'
const CHEMIST = 'Mehta Medical Store'

async function signIn(device: Device): Promise<void> {
  await device.type('Email or mobile number', OWNER.email)
  await device.type('Password', PASSWORD)
  await device.press('Sign In')
  await device.sees('Which shop?')
}

helping(
  'whoever has three shops goes to each and back, and a till asks which',
  async ({ open, server }) => {
    const first = await asOwner(server.address)
    await first('POST', '/businesses', {
      ...OTHER_SHOP,
      legalName: STATIONERS,
      industryType: 'retail',
      gstin: GSTIN,
      registrationType: 'regular',
    })
    // It is the one used last now.
    const ask = await asOwner(server.address)
    // 100_00 paise are ₹100.00, and the till later asks for exactly that, so the 18 % GST (1800
    // basis points) lies within the price.
    const pen = { name: 'Gel pen', hsnCode: '9608', sellingPricePaise: 100_00 }
    await ask('POST', '/products', { ...pen, defaultGstRateBps: 1800 })

    const phone = await open('full', { route: { name: 'myAccount' } })
    await signIn(phone)
    await phone.press(STATIONERS)
    // Goes from the shop's visible name two elements up and waits for 'Open now' inside that, so
    // the mark on another shop's row does not count.
    const isIn = (shop: string) =>
      phone.page
        .getByText(shop)
        .filter({ visible: true })
        .locator('xpath=../..')
        .getByText('Open now')
        .waitFor()
    await isIn(STATIONERS)
    for (const shop of [CHEMIST, KIRANA]) {
      await phone.press(shop)
      await isIn(shop)
    }

    const till = await open('counter', { size: 'tablet' })
    // Starts by answering 'Which shop?', so it has to follow a sign-in directly.
    const sellPen = async () => {
      await till.press(STATIONERS)
      await till.type('Scan or search', 'gel')
      await till.press('Gel pen')
      await till.press('Pay ₹100.00')
      await till.type('Cash given', '500')
      await till.press('Save sale ₹100.00')
      await till.press('New sale')
    }
    await signIn(till)
    await sellPen()
    await till.press(/^Menu/)
    await till.sees(STATIONERS)
    await till.press('Sign out')
    // Looked for inside the dialog, since the button that opened it bears the same words.
    await till.page.getByRole('alertdialog').getByText('Sign out', { exact: true }).click()
    await signIn(till)
    await sellPen()
    const bills = async () => (await ask<{ items: object[] }>('GET', '/invoices?limit=5')).items
    // An array matches only at equal length: exactly two bills, one from each sign-in, both with
    // the stationers' GSTIN.
    await expect
      .poll(bills)
      .toMatchObject([{ sellerSnapshot: { gstin: GSTIN } }, { sellerSnapshot: { gstin: GSTIN } }])
  },
)
