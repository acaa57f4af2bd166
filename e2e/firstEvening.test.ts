/*
 * Measures how much work a new shop has before its first bill, in taps and filled fields, with the
 * whole path walked in Gujarati. The helper turns English keys into the words on the screen and
 * counts as it goes, so the steps must go through it or add to the count by hand. After the limits
 * are checked, a restart shows that the answer about MRP billing was kept.
 */
import { expect } from 'vitest'
import { setLang, tr, trf } from '../src/i18n/tr'
import type { Device } from './Device'
import { codeFor, PASSWORD } from './newAccount'
import { test } from './test'

// The language is set before anything else, since the translated names are looked up as the test
// runs.
await setLang('gu')

/** Does all by the Gujarati words on the screen, and counts what it takes. */
function grocer(phone: Device) {
  const counted = { taps: 0, texts: 0 }
  return {
    counted,
    press: async (name: string | RegExp) => {
      counted.taps++
      // Text is a key to translate, while a pattern is matched as it stands.
      await phone.press(typeof name === 'string' ? tr(name) : name)
    },
    type: async (field: string, text: string) => {
      counted.texts++
      await phone.type(tr(field), text)
    },
  }
}

test('a grocer on a Gujarati phone signs up and issues his first bill in three minutes', async ({
  open,
  outbox,
}) => {
  const email = 'bhavesh@new.shop'
  const phone = await open('full', { locale: 'gu-IN' })
  const { press, type, counted } = grocer(phone)
  await press('Create your account')
  await type('Email', email)
  await press('Send code')
  await phone.sees(trf('Sent to {0}', email))
  await type(trf('Digit {0} of {1}', 1, 6), codeFor(await outbox(), email))
  await type('Business name *', 'ભાવેશ કિરાણા')
  await press('What do you sell?')
  await press('Kirana store')
  await press('Continue')
  await type('GSTIN *', '24AAKFS4821M1ZW')
  await type('FSSAI number (14 digits)', '10719004000123')
  await press(new RegExp(`^${tr('I am 18 years of age or older.')}`))
  // This click goes to the page directly, past the counting helper.
  counted.taps++
  // Beside the words that open the terms.
  await phone.page
    .getByRole('switch', { name: tr('Terms of Service') })
    .click({ position: { x: 4, y: 20 } })
  await press('Continue')
  await type('Your name', 'ભાવેશ')
  await type('Password', PASSWORD)
  await press('Create account')
  await press('Go to Sign In')
  await type('Password', PASSWORD)
  await press('Sign In')
  await phone.sees(tr('Welcome to Orvanta!'))
  await press('Close')

  // What stands on the packet is what the customer pays.
  const pays = trf('The customer pays {0}, {1} of it GST.', '₹84.00', '₹4.00')
  await press('New Invoice')
  await press('Add item')
  await type('Item name *', 'ખાંડ')
  await press(/1701/)
  await type('Selling price (₹) *', '84')
  await press('Yes (MRP billing)')
  await phone.sees(pays)
  await press('Save item')
  await press('Walk-in')
  const issued = phone.page.waitForResponse((answer) => answer.url().endsWith('/issue'))
  await press(`${tr('Save Invoice')} · ₹84.00`)
  expect((await (await issued).json()).data.invoiceNumber).toMatch(/\d/)
  // The path takes 19 taps and 10 filled fields, so one more of either still passes and two more
  // fail.
  expect(counted.taps).toBeLessThanOrEqual(20)
  expect(counted.texts).toBeLessThanOrEqual(11)

  // The next packet needs no other answer.
  await phone.restart()
  await press('New Invoice')
  await press('Add item')
  await press('New item')
  await type('Item name *', 'બિસ્કિટ')
  await press(/1905/)
  await type('Selling price (₹) *', '84')
  // The same split appears without a press on the MRP answer, so it was remembered across the
  // restart.
  await phone.sees(pays)
})
