/*
 * Takes items through their life on the phone: one is added offline, synced, edited and deleted,
 * and another is split into a loose and a packed item. The first test checks the stock by the
 * request that the phone sends once it is online, and the rest by what the forms and the list show
 * afterwards.
 */
import { expect } from 'vitest'
import { test } from './test'

const LEVEL = 'Warn me below this quantity (reorder level)'

test('an item added without a connection arrives on the server once, with its stock', async ({
  open,
}) => {
  const phone = await open('full', { signedIn: true })
  await phone.press('Items')
  await phone.sees(/^AA cells 2 pcs/)
  // On the list a scanned code opens the item that has it; on the new item's form below, it fills
  // the barcode.
  await phone.scan('8900000102709')
  await phone.sees('Edit item')
  await phone.press('Back')
  await phone.goOffline()

  await phone.press('Add item')
  await phone.type('Item name *', 'Lemon soap')
  await phone.scan('8901234567894')
  // What else the shop sells tells the code.
  await phone.press(/^HSN 3401/)
  await phone.type('Selling price (₹) *', '40')
  await phone.press('PCS')
  await phone.press('Stock')
  await phone.type('Opening stock (PCS)', '12')
  await phone.type(LEVEL, '5')
  await phone.press('Add item')
  await phone.sees('Lemon soap added — it will sync when you are online.')

  // Set up while offline, so the first successful stock request after reconnecting cannot slip by.
  const stock = phone.page.waitForResponse(
    (answer) => answer.url().endsWith('/stock-movements') && answer.ok(),
  )
  await phone.goOnline()
  expect((await stock).request().postDataJSON()).toMatchObject({ quantityDelta: '12' })

  await phone.type('Search items', 'lemon soap')
  await phone.press(/^Lemon soap\s*HSN/)
  expect(await phone.page.getByLabel('Barcode on the pack').inputValue()).toBe('8901234567894')
  await phone.press('Stock')
  // The level may fill in after the tab opens, so it is asked for until it is there.
  await expect.poll(() => phone.page.getByLabel(LEVEL).inputValue()).toBe('5')
  await phone.type('Selling price (₹) *', '45')
  await phone.press('Back')
  // Turning down the question asked on leaving keeps the form open with ₹45 in it, ready to be
  // saved.
  await phone.press('Not now')
  await phone.press('Save changes')
  await phone.sees('Lemon soap saved.', /^₹45.00/)
  await phone.press(/^Lemon soap\s*HSN/)
  await phone.press('Delete')
  // The form has a Delete button too, so this one is looked for in the question.
  await phone.page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await phone.sees(
    'Lemon soap deleted — it is in the recycle bin.',
    'No item matches “lemon soap”.',
  )
})

test('goods sold packed and loose are two items, saved one after the other', async ({ open }) => {
  const phone = await open('full', { signedIn: true, route: { name: 'items' } })
  await phone.sees(/^AA cells 2 pcs/)
  await phone.press('Add item')
  await phone.type('Item name *', 'Surti kolam loose')
  await phone.type('HSN code * (4, 6 or 8 digits)', '1006')
  await phone.type('Selling price (₹) *', '62')
  await phone.sees(/^Answered from the item name/)
  await phone.page.getByRole('switch', { name: /^Sell this both ways/ }).click()
  await phone.press('Add item')
  await phone.sees(/^“Surti kolam loose” is saved/)
  // After the first save the form stays open for the packed item, and only the price is typed
  // again.
  await phone.type('Selling price (₹) *', '70')
  await phone.press('Add item')
  await phone.sees('Surti kolam (packed) added — it will sync when you are online.')
  await phone.type('Search items', 'surti')
  // One HSN code stands at two rates, which is why the goods need two items.
  await phone.sees('HSN 1006 · GST 0%', 'HSN 1006 · GST 5%')
})
