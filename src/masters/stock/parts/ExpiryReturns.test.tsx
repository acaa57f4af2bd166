import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { supplierReturns } from '#server/core/purchases/returns'
import { ExpiryReturns } from './ExpiryReturns'

it('sends back what is picked to whoever brought it, also when the connection goes meanwhile', async () => {
  const { make, send, shop, goOffline, goOnline } = await openShop('pharmacy', '2026-12-22T06:00Z')
  const item = { name: 'Tablets', hsnCode: '3004', tradeFields: { expiryOn: '2026-12-30' } }
  const { id: productId } = await make('/products', item)
  const line = { productId, description: 'Tablets', quantity: '20', unitCostPaise: 9_00 }
  const bill = await make('/purchases/bills', {
    billDate: '2026-12-20',
    vendorName: 'Medico',
    billNumber: 'M/1',
    lines: [{ ...line, gstRateBps: 500 }],
  })
  await send(`POST /purchases/bills/${bill.id}/receive`, { serials: [] })

  const user = showScreen(<ExpiryReturns />)
  await screen.findByText('Medico')
  await user.click(screen.getByRole('checkbox'))
  const quantity = screen.getByLabelText('Quantity to return')
  await user.type(quantity, '50')
  const button = screen.getByRole('button', { name: 'Make 1 draft return' })
  expect(button.getAttribute('aria-disabled')).toBe('true')
  await user.clear(quantity)
  await user.type(quantity, '5')
  await goOffline()
  await screen.findByText('Expiry & Returns needs the internet.')
  await goOnline()
  await user.click(await screen.findByRole('button', { name: 'Make 1 draft return' }))
  await screen.findByText(/^1 draft return made They wait under Return to supplier/)
  await waitFor(() => expect(screen.getByRole('checkbox', { checked: false })).toBeTruthy())
  expect(supplierReturns(shop).list()).toMatchObject([{ status: 'DRAFT', quantity: '5' }])
})
