/*
 * Takes two items from two suppliers through the returns desk, with the connection lost between
 * picking and sending. Picks and a typed quantity must survive the gap, and pressing one
 * supplier's button must leave the other's pick alone. The server's list of returns is compared at
 * the end.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { supplierReturns } from '#server/core/purchases/returns'
import { ExpiryReturns } from './ExpiryReturns'

it('sends back what is picked to whoever brought it, also when the connection goes meanwhile', async () => {
  const { make, send, shop, goOffline, goOnline } = await openShop('pharmacy', '2026-12-22T06:00Z')
  // Each item expires 8 days after the day the shop is opened on, well within the 30 days shown at
  // first. Receiving the bill is what puts the 20 pieces on the shelf.
  const bring = async (name: string, vendorName: string) => {
    const item = { name, hsnCode: '3004', tradeFields: { expiryOn: '2026-12-30' } }
    const { id: productId } = await make('/products', item)
    const line = { productId, description: name, quantity: '20', unitCostPaise: 9_00 }
    const { id } = await make('/purchases/bills', {
      billDate: '2026-12-20',
      vendorName,
      billNumber: 'M/1',
      lines: [{ ...line, gstRateBps: 500 }],
    })
    await send(`POST /purchases/bills/${id}/receive`, { serials: [] })
  }
  await bring('Tablets', 'Medico')
  await bring('Syrup', 'Farmax')

  const user = showScreen(<ExpiryReturns />)
  await screen.findByText('Medico')
  await user.click(screen.getByRole('checkbox', { name: /Tablets/ }))
  const quantity = screen.getByLabelText('Quantity to return')
  // More than the 20 in stock, so the button must be disabled.
  await user.type(quantity, '50')
  const button = screen.getByRole('button', { name: 'Make 1 draft return' })
  expect(button.getAttribute('aria-disabled')).toBe('true')
  await user.clear(quantity)
  await user.type(quantity, '5')
  await user.click(screen.getByRole('checkbox', { name: /Syrup/ }))
  await goOffline()
  await screen.findByText('Expiry & Returns needs the internet.')
  await goOnline()
  // Both suppliers now have a button with these words. Finding the very same element again shows
  // that the desk was hidden and not built anew.
  expect(await screen.findAllByRole('button', { name: 'Make 1 draft return' })).toContain(button)
  await user.click(button)
  await screen.findByText(/^1 draft return made They wait under Returns/)
  await waitFor(() => screen.getByRole('checkbox', { checked: false, name: /Tablets/ }))
  // Syrup was picked but belongs to the other supplier, so it stays ticked and unsent.
  screen.getByRole('checkbox', { checked: true, name: /Syrup/ })
  // One draft, with the 5 typed before the connection went.
  expect(supplierReturns(shop).list()).toMatchObject([{ status: 'DRAFT', quantity: '5' }])
})
