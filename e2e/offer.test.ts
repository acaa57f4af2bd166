/*
 * Takes a quotation from draft to issued bill, while the item's list price changes in between. The
 * screen shows the price and that only one bill is made; stock read from the server before and
 * after shows that the goods left once.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

interface Item {
  id: string
  productId: string
  quantityOnHand: string
}

test('an offer becomes one bill at the price that was offered', async ({ open, server }) => {
  const owner = await asOwner(server.address)
  const almonds = async () => {
    const path = '/inventory-items?search=Almonds%20100%20g'
    return (await owner<{ items: Item[] }>('GET', path)).items[0]!
  }
  const before = await almonds()
  const desk = await open('full', { signedIn: true, route: { name: 'estimates' } })
  await desk.press('New')
  await desk.press('Choose customer')
  await desk.press('Hotel Sagar')
  await desk.press('Add item')
  await desk.type('Search items…', 'almonds')
  await desk.press('Almonds 100 g')
  await desk.type('Qty (PCS) Almonds 100 g', '4')
  await desk.type('Rate ₹ (list price) Almonds 100 g', '118')
  await desk.press('Save draft')
  await desk.press('Send quotation')
  await desk.press('Send')
  // The list price rises after the quotation was sent. Four at the offered ₹118 are ₹472, at the
  // new price they would be ₹500.
  await owner('PATCH', `/products/${before.productId}`, { sellingPricePaise: 125_00 })
  await desk.press('Customer accepted')
  await desk.press('Accepted')

  // The first turn makes the draft and goes back. The second must find a button that opens that
  // draft, not one that makes another.
  for (const turn of [1, 2]) {
    await desk.press(turn === 1 ? 'Make a bill from this' : 'Open the bill')
    if (turn === 1) await desk.press('Make draft bill')
    await desk.sees('Draft bill', '₹472.00')
    if (turn === 1) await desk.page.goBack()
  }
  await desk.press('Issue bill')
  await desk.press('Issue')
  // The bill is on the phone, and opens there.
  await desk.sees('Unpaid ₹472.00')
  const after = await almonds()
  // Quantities arrive as text and are made numbers before subtracting.
  expect(Number(before.quantityOnHand) - Number(after.quantityOnHand)).toBe(4)
})
