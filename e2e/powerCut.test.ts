/*
 * Restarts the till at eight different moments after the press on Save. Each time it must come
 * back with either the finished sale or the cart, which is then paid again. In the end the server
 * must have one bill and one payment for each round, none lost and none doubled.
 */
import { expect } from 'vitest'
import { test } from './test'
import { books, unlock } from './tillBooks'

test('a till that goes off while it saves has the sale once, or still the cart', async ({
  open,
  server,
}) => {
  const before = await books(server.address)
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  // From the press to the finished sale takes some hundredths of a second.
  const moments = [0, 5, 10, 20, 30, 45, 70, 120]
  for (const moment of moments) {
    await till.type('Scan or search', 'soap')
    await till.press('Soap')
    await till.press('Pay ₹24.00')
    await till.press('₹100.00')
    await till.press('Save sale ₹24.00')
    await till.page.waitForTimeout(moment)
    await till.restart()
    await unlock(till)
    const saved = till.page.getByText('Change to give: ₹76.00')
    const cart = till.page.getByRole('button', { name: 'Pay ₹24.00' })
    // Either screen may come up after the restart. One of them is waited for first, because
    // isVisible answers at once and would take a slow start for an unsaved sale.
    await saved.or(cart).first().waitFor()
    if (!(await saved.isVisible())) {
      await till.press('Pay ₹24.00')
      await till.press('₹100.00')
      await till.press('Save sale ₹24.00')
    }
    await till.sees('Change to give: ₹76.00')
    await till.press('New sale')
    await till.sees('Scan or tap an item to start a sale.')
  }
  const added = async () => {
    const { bills, payments } = await books(server.address)
    return [bills.slice(before.bills.length), payments.slice(before.payments.length)]
  }
  await expect
    // A slow phone sends eight sales for longer than anything else is waited for.
    .poll(added, { timeout: 180_000 })
    .toEqual([moments.map(() => [2400, 0]), moments.map(() => ['CASH', 2400, 0])])
})
