/*
 * Creates an item, a customer and a credit sale on a phone without a connection, then checks that
 * everything reaches the server once. A part payment is booked on the server, and a second phone
 * must show the same debt with a connection and without.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

interface Bills {
  items: { id: string; contactId: string }[]
}

test('goods sold on credit without a connection: phone and books agree on debt and stock', async ({
  open,
  server,
}) => {
  const phone = await open('full', { signedIn: true })
  await phone.press('Items')
  // The phone must have its items before the connection goes.
  await phone.sees(/^AA cells 2 pcs/)
  await phone.goOffline()
  await phone.press('Add item')
  await phone.type('Item name *', 'Lemon soap')
  await phone.press(/^HSN 3401/)
  await phone.type('Selling price (₹) *', '40')
  await phone.press('PCS')
  await phone.press('Stock')
  await phone.type('Opening stock (PCS)', '12')
  await phone.press('Add item')
  await phone.sees('Lemon soap added — it will sync when you are online.')

  await phone.press('Dashboard')
  await phone.press('New Invoice')
  await phone.press('Select or add customer')
  await phone.press('New customer')
  await phone.type('Customer name *', 'Bhavna Mehta')
  await phone.press('Add customer')
  await phone.press('Add item')
  await phone.type('Search items…', 'lemon')
  await phone.press('Lemon soap')
  await phone.type('Quantity of Lemon soap', '5')
  // Five at ₹40 are ₹200, and ₹10 is added on top.
  await phone.press('Save Invoice · ₹210.00')
  await phone.seesNo('Save Invoice · ₹210.00')

  await phone.goOnline()
  const ask = await asOwner(server.address)
  const soldTo = async () => (await ask<Bills>('GET', '/invoices?limit=5')).items
  // Exactly one bill must arrive, whatever the phone had to resend.
  await expect.poll(soldTo).toMatchObject([{ totalPaise: 21_000, status: 'ISSUED' }])
  const [bill] = await soldTo()

  const { id, contactId } = bill!
  // ₹120 paid of ₹210 leaves ₹90. The payment is booked first, because the allocation needs its
  // id.
  const paid = { source: 'CASH', amountPaise: 12_000, contactId }
  const payment = await ask<{ id: string }>('POST', '/payments', paid)
  const allocations = [{ invoiceId: id, amountPaise: 12_000 }]
  await ask('POST', `/payments/${payment.id}/allocate`, { allocations })

  // Another phone, which reads all of it from the server.
  const book = await open('full', { signedIn: true, route: { name: 'customers' } })
  await book.type('Search name, phone or GSTIN', 'Bhavna')
  await book.press('Bhavna Mehta')
  await book.sees('Owed on open bills and opening balance.', '₹90.00', '+₹210.00', '−₹120.00')
  await book.sees('5 PCS')
  // Now the phone must work the debt out from its own copies, and come to the same ₹90.
  await book.goOffline()
  await book.sees('By the bills and payments on this phone.', '₹90.00')

  const products = await ask<{ items: { id: string }[] }>('GET', '/products?search=lemon%20soap')
  // The item made offline must stand in the books once, not once for itself and again for the
  // sale.
  expect(products.items).toHaveLength(1)
  const stock = `/inventory-items/by-product/${products.items[0]!.id}`
  // Twelve in opening stock less the five sold.
  expect(await ask('GET', stock)).toMatchObject({ quantityOnHand: '7' })
})
