/*
 * Books a flat for a buyer in a realty shop and issues the bill for the first stage of its payment
 * schedule. The screen goes from the unit to the bill and back, where the schedule must show the
 * bill's number.
 */
import { describe } from 'vitest'
import { test as anyShop } from './test'

describe('a builder', () => {
  const test = anyShop.override('trade', 'realty')

  test('sells a flat, and bills its first stage with what the buyer keeps back', async ({
    open,
  }) => {
    const phone = await open('full', { signedIn: true, route: { name: 'realty' } })
    await phone.press('Shanti Heights A · 202')
    await phone.press('Choose customer')
    await phone.press('Anil Thakkar')
    await phone.press('Pay mostly on possession')
    await phone.press('Book the unit')
    await phone.sees('Payment schedule')
    // 1 per cent of the stage's ₹5,87,500. It does not lower the bill, which stays unpaid at the
    // full ₹6,16,875.
    await phone.sees(/Buyer deducts TDS \(₹5,875\.00\)/)
    await phone.press('Make the bill')
    // The question repeats the name of the button that opened it, so the press is kept inside the
    // dialog.
    const question = phone.page.getByRole('alertdialog').or(phone.page.getByRole('dialog'))
    await question.getByRole('button', { name: 'Make the bill' }).click()
    // 10 % of ₹58,75,000, with 5 % GST.
    await phone.sees(/6,16,875/)
    await phone.press('Issue bill')
    await phone.press('Issue')
    await phone.sees('Unpaid ₹6,16,875.00')
    await phone.press('Back')
    await phone.sees('On agreement · 20%', /^INV\//)
  })
})
