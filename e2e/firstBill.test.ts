/*
 * Runs a garment shop through its first bills, once in the full app with two items made on the
 * spot, and once at a counter till without a connection. The antiseptic cream links the two
 * halves: it is created on the phone and then sold on the till, at the same ₹105 with tax.
 */
import type { Device } from './Device'
import { test as anyShop } from './test'
import { unlock } from './tillBooks'

const test = anyShop.override('trade', 'garments')

/**
 * Leaves the form open and unsaved, because the second item must first have its GST question
 * answered.
 */
async function describeNew(phone: Device, name: string, price: string, hsn: string) {
  await phone.press('Add item')
  await phone.press('New item')
  await phone.type('Item name *', name)
  await phone.type('Selling price (₹) *', price)
  await phone.type('HSN code * (4, 6 or 8 digits)', hsn)
}

test('new items and a new till come to a numbered bill on their first day', async ({ open }) => {
  const phone = await open('full', { signedIn: true })
  await phone.press('New Invoice')
  // Taxed by its price, at slabs that only the server knows.
  await describeNew(phone, 'Silk kurta', '3000', '6204')
  await phone.press('Save garment')
  await phone.sees('Silk kurta')
  // Taxed by an answer that only the shop knows.
  await describeNew(phone, 'Antiseptic cream', '100', '3004')
  await phone.sees(/^Answer the GST question above to save/)
  await phone.press('Any other medicine · 5%')
  await phone.press('Save garment')
  await phone.press('Select or add customer')
  await phone.type('Search customers…', 'walk')
  await phone.press(/^Walk-in customer/)
  // 18 per cent of 3,000 and 5 per cent of 100.
  await phone.press('Save Invoice · ₹3,645.00')
  await phone.sees(/^INV\//, '₹3,645.00')

  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  // The cream has to reach the till before the connection goes, or there would be nothing to sell
  // offline.
  await till.sees(/^Antiseptic cream/)
  await till.goOffline()
  await till.press(/^Antiseptic cream/)
  await till.press('Pay ₹105.00')
  await till.press('Exact')
  await till.press('Save sale ₹105.00')
  // The till gives the bill its number while still offline.
  await till.sees(/^Bill INVM\d/)
})
