/*
 * Plays a cashier's day: opens a shift, makes the same four sales online and then offline,
 * restarts with a full cart, takes money for a debt and closes the shift. The server's books are
 * compared after each round of sales, less what they held at the start, and the counted cash must
 * match at the end. The order of the sales in sellAll fixes the order of BILLS and PAYMENTS.
 */
import { expect } from 'vitest'
import type { Device } from './Device'
import { test } from './test'
import { books, unlock } from './tillBooks'

/** Two soaps, a packet of biscuits and half a kilo of sugar: 100 rupees, and 18 per cent on top. */
async function fillCart(till: Device): Promise<void> {
  await till.type('Scan or search', 'soap')
  await till.press('Soap')
  await till.press('Soap')
  await till.type('Scan or search', '')
  await till.page.getByLabel('Scan or search').focus()
  await till.scan('8900000100019')
  await till.type('Scan or search', 'sugar, loose')
  await till.press('Sugar, loose')
  await till.type('How much (KGS)?', '0.5')
  await till.press('Add')
  await till.type('Scan or search', '')
}

/** Half a kilo, once all of a longer weight could be read. */
async function weighAnew(till: Device): Promise<void> {
  // Sugar was added last, so its quantity is the last box.
  const sugar = till.page.getByLabel('Quantity').last()
  await sugar.fill('112.350')
  // Zero means that the whole text fits in the box.
  const cutOff = sugar.evaluate((box) => box.scrollWidth - box.clientWidth)
  expect(await cutOff).toBe(0)
  // Back to half a kilo, or the total would no longer be ₹118.00.
  await sugar.fill('0.5')
}

async function sellAll(till: Device): Promise<void> {
  await fillCart(till)
  await weighAnew(till)
  await till.sees('Subtotal', 'GST', 'Total')
  await till.press('Pay ₹118.00')
  await till.type('Cash given', '500')
  await till.sees('Change to give: ₹382.00')
  await till.press('Save sale ₹118.00')
  await till.sees('Sale saved', 'Change to give: ₹382.00')
  await till.press('New sale')

  await fillCart(till)
  await till.press('Hold')
  await till.press('Held (1)')
  // Three items are three lines; the two soaps count as one.
  await till.press(/^Walk-in · 3 items/)
  await till.press('Pay ₹118.00')
  await till.press('UPI')
  await till.press('Show QR')
  await till.sees('Confirm only when the money has arrived.')
  await till.press('Received')
  await till.press('New sale')

  await fillCart(till)
  await till.press('Pay ₹118.00')
  await till.press('Split payment')
  await till.type('Cash', '100')
  await till.type('Card', '18')
  await till.press('I have received all the parts')
  await till.press('Save sale ₹118.00')
  await till.press('New sale')

  await fillCart(till)
  await till.press('Pay ₹118.00')
  await till.press('On credit')
  await till.type('Find a customer by name or phone', 'anand canteen')
  await till.press(/^Anand Canteen Services/)
  await till.press('Save sale ₹118.00')
  await till.press('New sale')
}

const BILLS = [
  [11_800, 0],
  [11_800, 0],
  [11_800, 0],
  [11_800, 11_800],
]
/**
 * The credit sale leaves no payment and the split one leaves two, ₹100 and ₹18, which makes four
 * payments for four bills.
 */
const PAYMENTS = [
  ['CASH', 11_800, 0],
  ['UPI', 11_800, 0],
  ['CASH', 10_000, 0],
  ['CARD', 1800, 0],
]

test('a cashier’s day, with a network and without', async ({ open, server }) => {
  const before = await books(server.address)
  const added = async () => {
    const { bills, payments } = await books(server.address)
    return {
      bills: bills.slice(before.bills.length),
      payments: payments.slice(before.payments.length),
    }
  }
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  await till.press(/^Menu/)
  await till.press('Shift')
  await till.type('Cash', '1,000')
  await till.press('Open shift')
  await till.press('Close')

  await sellAll(till)
  await expect.poll(added).toEqual({ bills: BILLS, payments: PAYMENTS })

  await till.goOffline()
  await sellAll(till)
  // This cart is left unpaid: it must come back after the restart without a network, and must not
  // appear in the books.
  await fillCart(till)
  await till.restart()
  await unlock(till)
  await till.sees('Pay ₹118.00')
  await till.goOnline()
  // Both lists twice, in order: the offline sales arrive once each, after the earlier ones.
  await expect.poll(added).toEqual({
    bills: [...BILLS, ...BILLS],
    payments: [...PAYMENTS, ...PAYMENTS],
  })

  // Who bought on credit pays a part of it here, in cash unless somebody says otherwise.
  await till.press(/Record payment/)
  await till.type('Amount', '85')
  await till.type('From', 'anand')
  await till.press(/^Anand Canteen Services/)
  await till.press('Record ₹85.00')
  await till.press('Done')
  await till.sees('New sale')

  await till.press(/^Menu/)
  await till.press('Shift')
  // A thousand to begin with, 218 in cash on each side of the lost network, and 85 of an old debt.
  await till.sees('Cash that should be in the till: ₹1,521.00')
  // Each 218 is the ₹118 cash sale and the ₹100 cash part of the split one; UPI, card and credit
  // put nothing in the till.
  await till.type('Cash', '1521')
  await till.press('Close shift')
  await till.sees('Shift closed', 'Difference: ₹0.00')
})
