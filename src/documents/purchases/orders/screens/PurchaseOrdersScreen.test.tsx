/*
 * Drives the purchase orders screen as a user would, on a shop opened for each test. Orders are
 * put in place beforehand by a request or by the server's own function, and the results are read
 * from the screen, the opened link or the stored orders.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { placeOrder, purchaseOrders } from '#server/core/purchases/orders'
import { PurchaseOrdersScreen } from './PurchaseOrdersScreen'

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs this function to exist
 * by then.
 */
const openLink = vi.hoisted(() => vi.fn<(url: string) => Promise<void>>(async () => {}))
vi.mock('#/platform/links', () => ({ openLink }))

it('tells the supplier what to send', async () => {
  const { make } = await openShop()
  // Rates are in paise, so 52_00 is ₹52.00. The lock has a rate of 0, and its line in the message
  // must leave the price out.
  const lines = [
    { description: 'Hinge', quantity: '36', unit: 'PCS', unitCostPaise: 52_00 },
    { description: 'Lock', quantity: '15', unit: 'PCS', unitCostPaise: 0 },
  ]
  await make('/purchase-orders', { vendorName: 'Fortune Fittings', lines })
  const user = showScreen(<PurchaseOrdersScreen onBack={() => {}} onBillFromOrder={() => {}} />)
  await user.click(await screen.findByText('Fortune Fittings'))
  await user.click(await screen.findByRole('button', { name: 'Share' }))
  await user.click(screen.getByRole('button', { name: 'WhatsApp' }))
  await waitFor(() => expect(openLink).toHaveBeenCalled())
  // The wait above ensures that there is a last call. Reading the parameter also undoes the link's
  // encoding.
  const text = new URL(openLink.mock.lastCall![0]).searchParams.get('text')
  // Compares the first three lines only; what follows them is left open.
  expect(text?.split('\n').slice(0, 3)).toEqual([
    'Purchase order PO/26-27/0001 · Fortune Fittings',
    'Hinge: 36 PCS × ₹52.00',
    'Lock: 15 PCS',
  ])
})

it('asks before an order that is being typed gives way to another one of the list', async () => {
  const { make } = await openShop()
  const line = { description: 'Kettle', quantity: '20', unitCostPaise: 450_00 }
  await make('/purchase-orders', { vendorName: 'Gujarat Mills', lines: [line] })
  const user = showScreen(<PurchaseOrdersScreen onBack={() => {}} onBillFromOrder={() => {}} />)
  // Found before the form opens, and pressed later while the form is beside the list.
  const row = await screen.findByText('Gujarat Mills')
  await user.click(screen.getByRole('button', { name: 'New order' }))
  await user.type(screen.getByPlaceholderText('What to send *'), 'Pan')
  await user.click(row)
  await screen.findByText('Leave without saving?')
  // The question alone must not clear the form.
  expect(screen.getByPlaceholderText('What to send *')).toHaveProperty('value', 'Pan')
})

it('lets a suggested order be put right, and confirmed', async () => {
  const { make, shop } = await openShop()
  const { id: productId } = await make('/products', { name: 'Soap', hsnCode: '3401' })
  const line = { description: 'Soap', productId, unit: 'PCS', quantity: '40', unitCostPaise: 25_00 }
  // Placed directly, because the form sends no confirmed field and so cannot set up a draft.
  placeOrder(shop, { vendorName: 'Gujarat Mills', confirmed: false, lines: [line] })
  const user = showScreen(<PurchaseOrdersScreen onBack={() => {}} onBillFromOrder={() => {}} />)
  await screen.findByText('Draft')
  await user.click(screen.getByText('Gujarat Mills'))
  await user.click(await screen.findByRole('button', { name: 'Change' }))
  const quantity = await screen.findByDisplayValue('40')
  await user.clear(quantity)
  await user.type(quantity, '60')
  await user.click(screen.getByRole('button', { name: 'Save changes' }))
  await user.click(await screen.findByRole('button', { name: 'Confirm' }))
  // queryByText throws while both the list and the detail say "Draft", and waitFor then tries
  // again. It passes once both have been reloaded.
  await waitFor(() => expect(screen.queryByText('Draft')).toBeNull())
  const [order] = purchaseOrders(shop).list()
  // The name was not touched, so product and unit must survive the change of quantity.
  expect(order).toMatchObject({ confirmed: true, lines: [{ ...line, quantity: '60' }] })
})
