import { test as anyShop } from './test'

const test = anyShop.override('trade', 'jewellery')

test('a jeweller sells a tagged piece and a weighed one at the day’s rate', async ({ open }) => {
  const till = await open('counter', { signedIn: true, size: 'tablet' })
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')
  await till.sees('New sale', /^Rate as of/)

  await till.page.getByLabel('Scan or search').focus()
  await till.scan('R101')
  await till.sees('Tag R101 · 4.000 g · HUID A7K2M9', '₹54,208.00')
  await till.press('Add to bill')
  await till.sees('GOLD 22K 4.000 g · ₹54,208.00 / PCS')
  await till.scan('R101')
  await till.sees('Tag R101 is on this bill already.')

  await till.press(/^Silver anklets/)
  await till.type('Net weight (g)', '50')
  await till.sees('₹9,315.00')
  await till.press('Add to bill')
  await till.press('Hold')
  await till.press('Held (1)')
  await till.press(/^Walk-in · 2 items/)
  await till.sees('GOLD 22K 4.000 g · ₹54,208.00 / PCS', 'SILVER 999 50 g · ₹9,315.00 / PCS')
  await till.page.getByLabel('One more').first().click()
  await till.sees('One HUID is one piece: it can be on only one line, with quantity 1.')
  await till.page.getByLabel('One less').first().click()
  // 63,523 and 3 per cent.
  await till.press('Pay ₹65,429.00')
  await till.press('UPI')
})
