/*
 * Takes an order from the public shop page to an issued bill, with the owner's desk and the
 * customer's page open in one browser. The two products differ in tax rate and in whether their
 * price includes tax, so a mix-up of the two shows in the totals. Stock is read over the API
 * before, between and after, to find the step that moves it.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

interface Stock {
  quantityOnHand: string
}

test('a customer orders from home, and the shop makes one bill of it', async ({ open, server }) => {
  const owner = await asOwner(server.address)
  const add = (name: string, item: object) =>
    owner<{ id: string }>('POST', '/products', { name, hsnCode: '09024020', unit: 'PCS', ...item })
  await add('Assam tea', {
    defaultGstRateBps: 500,
    sellingPricePaise: 95_00,
    priceIncludesTax: false,
  })
  await add('Steel bottle', {
    defaultGstRateBps: 1800,
    sellingPricePaise: 354_00,
    priceIncludesTax: true,
  })
  // A product with no stock entry counts as 0, so the later comparisons work on differences and
  // need no opening stock.
  const stock = async () =>
    (await owner<{ items: Stock[] }>('GET', '/inventory-items?search=Steel%20bottle')).items[0]
      ?.quantityOnHand ?? '0'
  const before = Number(await stock())

  const desk = await open('full', { signedIn: true, route: { name: 'store' } })
  await desk.press('Choose items')
  await desk.type('Search your items', 'assam')
  await desk.pressOn(desk.page.getByRole('switch', { name: 'Assam tea' }))
  // The online price replaces the ₹95 of the product for orders from home.
  await desk.type('Online price of Assam tea', '80')
  await desk.type('Search your items', 'steel')
  await desk.pressOn(desk.page.getByRole('switch', { name: 'Steel bottle' }))
  await desk.press('Save 2 changes')
  await desk.sees('Saved 2 items.')

  const home = await desk.page.context().newPage()
  await home.goto(new URL('/shop/mehta-kirana-store', desk.page.url()).href)
  await home.getByLabel('Assam tea').fill('3')
  await home.getByLabel('Steel bottle').fill('1')
  await home.getByRole('button', { name: 'See your order' }).click()
  // 3 × ₹80 + ₹354 = ₹594. The tax on the tea is not in this sum.
  await home.getByText('₹594.00').waitFor()
  await home.getByLabel('Your name').fill('Meena Rao')
  await home.getByLabel('Mobile number').fill('98250 55512')
  await home.getByRole('button', { name: 'Send the order' }).click()
  await home.getByText('is with the shop').waitFor()
  await home.close()

  await desk.press('Accepted')
  await desk.press('New')
  await desk.press(/^Meena Rao/)
  await desk.press('Accept')
  await desk.press('Accepted')
  await desk.press(/^Meena Rao/)
  // The first turn makes the bill and leaves it; the second finds “Open the bill” on the same
  // order, so no second bill can be made there.
  for (const turn of [1, 2]) {
    await desk.press(turn === 1 ? 'Make bill' : 'Open the bill')
    // The tea's ₹240 gains 5% and becomes ₹252, while the bottle's ₹354 already holds its 18%:
    // together ₹606.
    await desk.sees('Draft bill', '₹606.00')
    if (turn === 1) {
      await desk.page.goBack()
      await desk.press('Accepted')
      await desk.press(/^Meena Rao/)
    }
  }
  // A draft takes nothing from stock; issuing it takes the one bottle.
  expect(Number(await stock())).toBe(before)
  await desk.press('Issue bill')
  await desk.press('Issue')
  await desk.sees('Unpaid ₹606.00')
  expect(Number(await stock())).toBe(before - 1)
})
