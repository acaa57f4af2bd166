/*
 * Saves the same ₹105.00 bill five times and restarts the phone 0 to 150 ms after each press on
 * save. A round then finds either a kept draft, which is saved by hand, or an empty form. At the
 * end the books must have grown by five bills and five payments, no more and no fewer.
 */
import { expect } from 'vitest'
import { DRAFT_FILE } from '../src/sell/bill/rules/invoiceDraft'
import { test } from './test'
import { books } from './tillBooks'

test('a phone that goes off while it saves a bill has it once, with its payment', async ({
  open,
  server,
}) => {
  const before = await books(server.address)
  const phone = await open('full', { signedIn: true, route: { name: 'newInvoice' } })
  const moments = [0, 20, 50, 90, 150]
  for (const moment of moments) {
    await phone.press('Select or add customer')
    await phone.press('Anand Canteen Services')
    await phone.press('Add item')
    await phone.press('Almonds 100 g')
    await phone.press('Paid now')
    await phone.keeps(DRAFT_FILE, '"isPaidNow":true')
    await phone.press('Save Invoice · ₹105.00')
    await phone.page.waitForTimeout(moment)
    await phone.page.evaluate(() => sessionStorage.clear())
    await phone.restart()
    const open = phone.page.getByText(/^Picked up where you left off/)
    const next = phone.page.getByText('Select or add customer')
    // Either text may be the one that comes; should both be there, `first` keeps the wait from
    // failing on two matches.
    await open.or(next).first().waitFor()
    if (await open.isVisible()) {
      await phone.press('Save Invoice · ₹105.00')
      await phone.sees('Balance due')
      await phone.page.evaluate(() => sessionStorage.clear())
      await phone.restart()
    }
  }
  const added = async () => {
    const { bills, payments } = await books(server.address)
    return [bills.length - before.bills.length, payments.length - before.payments.length]
  }
  await expect.poll(added).toEqual([moments.length, moments.length])
})
