/*
 * Signs up a kirana shop that leaves out its FSSAI number, and lets the first bill run into that
 * gap. The number is added from within the bill, and the half-made bill must still be there on
 * return. Issuing it on the server ends the test.
 */
import { expect } from 'vitest'
import type { Device } from './Device'
import { agree, codeFor, PASSWORD } from './newAccount'
import { test } from './test'

/**
 * Goes from an empty app to a signed-in one with the welcome closed. The code is read from the
 * outbox only after the screen says it was sent.
 */
async function register(phone: Device, outbox: () => Promise<string[]>): Promise<void> {
  const email = 'ramesh@new.shop'
  await phone.press('Create your account')
  await phone.type('Email', email)
  await phone.press('Send code')
  await phone.sees(`Sent to ${email}`)
  await phone.type('Digit 1 of 6', codeFor(await outbox(), email))
  await phone.type('Business name *', 'Ramesh Kirana')
  await phone.press('What do you sell?')
  await phone.press(/^Kirana/)
  await phone.press('Continue')
  await phone.type('GSTIN *', '24AAKFS4821M1ZW')
  await agree(phone)
  await phone.press('Continue')
  await phone.type('Your name', 'Ramesh Patel')
  await phone.type('Password', PASSWORD)
  await phone.press('Create account')
  await phone.press('Go to Sign In')
  await phone.type('Email or mobile number', email)
  await phone.type('Password', PASSWORD)
  await phone.press('Sign In')
  await phone.sees('Welcome to Orvanta!')
  await phone.press('Close')
}

test('a new food shop is stopped for its FSSAI number, types it, and saves its first bill', async ({
  open,
  outbox,
}) => {
  const phone = await open('full')
  await register(phone, outbox)
  await phone.press('New Invoice')

  await phone.press('Select or add customer')
  await phone.press('New customer')
  await phone.type('Customer name *', 'Kokila Ben')
  await phone.press('Add customer')
  await phone.press('Add item')
  await phone.type('Item name *', 'Neem soap')
  await phone.type('Selling price (₹) *', '150')
  await phone.type('HSN code * (4, 6 or 8 digits)', '3401')
  await phone.press('Save item')
  await phone.type('Quantity of Neem soap', '2')
  await phone.sees(/^A food shop must print its 14-digit FSSAI number/)

  await phone.press('Add the FSSAI number')
  // 4, 4 and 5 digits make 13, one too few. The next try has 14, and its spaces do no harm.
  await phone.type('FSSAI number', '1071 9004 00012')
  await phone.sees('An FSSAI number has 14 digits.')
  await phone.type('FSSAI number', '1071 9004 000123')
  await phone.press('Save details')
  await phone.sees('Your next bill uses these details.')
  await phone.press('OK')
  await phone.press('Back')

  // The customer and the item were typed before the detour, so seeing both shows that the draft
  // was kept.
  await phone.sees('Kokila Ben', 'Neem soap')
  await phone.seesNo(/^A food shop must print/)
  // It was never away: there is nothing to tell about it.
  await phone.seesNo(/^Picked up where you left off/)
  // The wait is set up before the press so that a quick answer is not missed.
  const issued = phone.page.waitForResponse((answer) => answer.url().endsWith('/issue'))
  await phone.press(/^Save Invoice/)
  // The server has the last word here: a bill still held back for its number would get no answer
  // of 200.
  expect((await issued).status()).toBe(200)
})
