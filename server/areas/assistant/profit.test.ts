/*
 * Sets up small shops without GST, one trade at a time, and checks the profit that the guide tells
 * for one day. Sales, bills and expenses go in through the same routes that a user's screen calls,
 * then the question is asked in words and the reply is compared as text. What a purchase does to
 * profit depends on the trade: a grocer's cost comes from the purchase price of the item sold,
 * while a kitchen, a builder or a lorry bears what was bought that day. Several tests also compare
 * the reply with the profit and loss of the books, so that the two cannot drift apart.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { Business } from '../../core/business/business'
import { keepConsent } from '../../core/consents'
import { profitLoss } from '../../core/figures/statements'
import { rupees } from '../../core/guide/figures/told'
import { testShop } from '../../demo/testShop'
import type { Trade } from '../../demo/trades'

/**
 * Bills and expenses carry this date and the shop's clock is set to it. 06:00 UTC is 11:30 in
 * India, so both count the same day, and "today" in a question covers what was entered.
 */
const TODAY = '2026-12-22'

/** A shop without GST, so that all that it takes and pays is in its profit. */
function shopOf(trade: Trade) {
  const { make, send, shop, owner } = testShop(trade, `${TODAY}T06:00:00Z`)
  const without = { registrationType: 'unregistered', gstin: null, gstRegisteredOn: null } as const
  // This has to come before the first sale, so that no invoice is made while the shop still counts
  // as registered.
  shop.records<Business>('business').change(shop.id, without)
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // Without a third argument the item has no purchase price, which is the case that the guide must
  // point out.
  const item = async (name: string, unit: string, purchasePricePaise?: number) =>
    (await make('/products', { name, unit, hsnCode: '2106', purchasePricePaise })).id
  const sell = async (line: object, rupeesEach: number, quantity = '1') => {
    // Each sale adds a contact of its own called Ila. A test that asks about Ila by name must do
    // so while there is one of her, that is after a single sale.
    const { id: contactId } = await make('/contacts', { displayName: 'Ila', stateCode: '24' })
    const lines = [{ ...line, quantity, unitPricePaise: rupeesEach * 100 }]
    const { id } = await make('/invoices', { contactId, lines })
    // A draft is not yet a sale, so the invoice is issued too. A refusal is caught here, where it
    // can be understood, and not later as a wrong profit.
    expect((await send(`POST /invoices/${id}/issue`, {})).error).toBeUndefined()
  }
  // The line has a description but no product, and the bill is not received into stock. Trades
  // differ in whether such a bill lowers the profit of the day, and the tests below rely on that.
  const buy = (description: string, rupeesEach: number, quantity = '1') =>
    make('/purchases/bills', {
      vendorName: 'Anand Traders',
      billDate: TODAY,
      lines: [{ description, quantity, unitCostPaise: rupeesEach * 100, gstRateBps: 0 }],
    })
  const spend = (category: string, rupeesSpent: number) =>
    make('/finance/expenses', {
      category,
      taxablePaise: rupeesSpent * 100,
      gstRateBps: 0,
      expenseDate: TODAY,
      paymentSource: 'CASH',
    })
  const told = async (message = "today's profit") =>
    (await owner.send<GuideReply>('POST /agent/guide/ask', { message })).data.say
  // Takes the figure straight from the statements, past the guide, and formats it in the same way,
  // so that the two texts can be compared.
  const inBooks = () => rupees(profitLoss(shop, { from: TODAY, to: TODAY }).netProfitPaise)
  return { make, send, item, sell, buy, spend, told, inBooks }
}

test('goods without a purchase price are all profit, and the guide says so', async () => {
  const { item, sell, told } = shopOf('kirana')
  await sell({ productId: await item('Barfi', 'KGS') }, 500, '2')
  // The count is of lines on bills and not of quantity: two kilos on one line are "1 sold
  // line(s)".
  const unpriced = '1 sold line(s) have no purchase price, so their whole sale shows as profit.'
  expect(await told()).toBe(`Profit, 22 Dec: ₹1,000\n${unpriced}`)
  expect(await told('आज का मुनाफा')).toMatch(/₹1,000\n1 बिकी लाइनों का खरीद दाम नहीं है/)
  expect(await told('આજનો નફો')).toMatch(/₹1,000\nવેચેલી 1 લાઇનનો ખરીદ ભાવ નથી/)
})

test('a bill without items costs a grocer nothing on the day when he types it', async () => {
  const { item, sell, buy, told } = shopOf('kirana')
  // Each kilo earns 150 − 128 = 22 rupees, and 35 kilos earn 770. The bill of ₹18,400 typed next
  // must leave that figure as it is.
  await sell({ productId: await item('Toor dal', 'KGS', 128_00) }, 150, '35')
  await buy('Grocery', 18_400)
  expect(await told()).toBe('Profit, 22 Dec: ₹770')
})

test('a kitchen hears how much of its food still counts as stock', async () => {
  const { make, item, sell, told } = shopOf('restaurant')
  // 700 kilos at ₹40 are the ₹28,000 in the reply. The flour is a product and its bill is
  // received, so it lies in stock, and nothing here uses it up.
  const flour = { description: 'Flour', quantity: '700', unitCostPaise: 40_00, gstRateBps: 0 }
  const lines = [{ ...flour, productId: await item('Flour', 'KGS') }]
  const { id } = await make('/purchases/bills', { vendorName: 'Mill', billDate: TODAY, lines })
  await make(`/purchases/bills/${id}/receive`, {})
  await sell({ description: 'Meals', hsnCode: '996331', gstRateBps: 0 }, 90_000)
  // The profit stays at the whole sale of ₹90,000. The stock is told on a line of its own and not
  // taken off.
  expect(await told()).toMatch(/: ₹90,000\n₹28,000 of what your kitchen bought still counts/)
  expect(await told('આજનો નફો')).toMatch(/₹90,000\n.*₹28,000 નો માલ/)
})

test('what a site buys is never sold on: its profit is that of the books', async () => {
  const { sell, buy, spend, told, inBooks } = shopOf('contractor')
  await sell({ description: 'Slab work', hsnCode: '9954', gstRateBps: 0 }, 4_85_000)
  await spend('Site labour', 37_240)
  await spend('Diesel', 3_460)
  // 4,85,000 − 37,240 − 3,460 = 4,44,300. The pattern ends at the sum, so a note about missing
  // purchase prices would fail it: work described in words is no item that lacks a price.
  expect(await told()).toMatch(/: ₹4,44,300$/)
  // Steel is 62 × 2,650 = 1,64,300 and plaster 58,500, together 2,22,800. Taken from 4,44,300 that
  // leaves 2,21,500.
  await buy('Steel', 62, '2650')
  await buy('Plaster work', 58_500)
  expect(await told()).toBe('Profit, 22 Dec: ₹2,21,500')
  expect(inBooks()).toBe('₹2,21,500')
})

// The lunches bring 96 × 180 = 17,280. Less 8,820 for the purchase and 1,240 for gas, 7,220 is
// left. The flats come to 6,45,000 − 8,820 − 2,850 = 6,33,330.
test.each([
  ['restaurant', 'Lunch', 96, 180, 1_240],
  ['realty', 'Booking of a flat', 3, 2_15_000, 2_850],
] as const)(
  'what a %s buys is cooked or built in: the guide tells the profit of its books',
  async (trade, name, quantity, each, spent) => {
    const { make, sell, buy, spend, told, inBooks } = shopOf(trade)
    // Nobody without GST needs a code.
    const { id: productId } = await make('/products', { name })
    await sell({ productId }, each, String(quantity))
    await buy('Vegetables or steel', 63, '140')
    await spend('Gas / LPG', spent)
    // Worked out in rupees and turned into paise at the end, because the formatter takes paise.
    const profit = rupees((quantity * each - 63 * 140 - spent) * 100)
    expect(await told()).toBe(`Profit, 22 Dec: ${profit}`)
    expect(inBooks()).toBe(profit)
  },
)

test('the profit on one item or customer, too, names what has no purchase price', async () => {
  const { item, sell, told } = shopOf('retail')
  await sell({ productId: await item('Stapler', 'PCS') }, 120)
  const unpriced = /: ₹120\n1 sold line\(s\) have no purchase price/
  expect(await told('stapler profit today')).toMatch(unpriced)
  expect(await told('profit from Ila this month')).toMatch(unpriced)
  // A priced item earns 150 − 90 = 60, and the reply must then end at the sum, with no note behind
  // it.
  await sell({ productId: await item('Diary', 'PCS', 90_00) }, 150)
  expect(await told('diary profit today')).toMatch(/: ₹60$/)
})

test('the lorry burns what the bill of the pump has', async () => {
  const { sell, buy, told } = shopOf('transport')
  await sell({ description: 'Freight to Surat', hsnCode: '9965', gstRateBps: 0 }, 18_000)
  // 70 litres at ₹92 are ₹6,440, and 18,000 − 6,440 = 11,560. The diesel counts although it is a
  // bill with no expense beside it.
  await buy('Diesel', 92, '70')
  expect(await told()).toMatch(/: ₹11,560$/)
})

test('a maker who enters only a part of what the books need is told by his purchase prices', async () => {
  const { make, item, sell, buy, told, inBooks } = shopOf('manufacturing')
  const [flour, khakhra] = [await item('Flour', 'KGS', 60_00), await item('Khakhra', 'KGS', 120_00)]
  // Five khakhra at ₹200 bring 1,000 and cost 5 × 120 = 600 by their purchase price, so 400 is
  // left.
  await sell({ productId: khakhra }, 200, '5')
  expect(await told()).toMatch(/: ₹400$/)
  // Ten kilos of flour at ₹60 are 600 as well, just what the khakhra cost by their own price. The
  // profit therefore stays at 400 after the production is entered.
  const lines = [{ kind: 'CONSUME', productId: flour, quantity: '10' }]
  const made = { productId: khakhra, quantity: '5', producedOn: TODAY, lines }
  await make('/manufacturing/production', made)
  expect(await told()).toMatch(/: ₹400$/)
  await buy('Packing', 80)
  // Once a bill is there too, the test fixes no sum, but only that guide and books agree. A string
  // given to toMatch is looked for as it stands, not read as a pattern.
  expect(await told()).toMatch(`: ${inBooks()}`)
})

// Run once without and once with a purchase price on the milk, and the answer must be the same. By
// the price of ₹40 the profit would be 22 × (54 − 40) = 308, so 289.07 shows that the price was
// not used.
test.each([undefined, 40_00])('milk costs what its farmers get (%s on its item)', async (price) => {
  const { make, send, item, sell, told, inBooks } = shopOf('mandi')
  const rates = { cowFatPaise: 320_00, cowSnfPaise: 210_00 }
  await send('PUT /dairy/settings', { ...rates, buffaloFatPaise: 410_00, buffaloSnfPaise: 240_00 })
  // Amounts are in millilitres, and fat and SNF in tenths: 41 stands for 4.1.
  const pour = async (milkType: string, litresMl: number, fatTenths: number, snfTenths: number) => {
    const { id: farmerContactId } = await make('/contacts', { displayName: milkType })
    const milk = { milkType, litresMl, fatTenths, snfTenths }
    await make('/dairy/collections', { farmerContactId, collectedOn: TODAY, shift: 'AM', ...milk })
  }
  await pour('COW', 12_500, 41, 85)
  await pour('BUFFALO', 9_500, 72, 90)
  // The two cans hold 12.5 + 9.5 = 22 litres, and just that much is sold, for 22 × 54 = ₹1,188.
  // The farmers' share is thus 1,188 − 289.07 = 898.93.
  await sell({ productId: await item('Milk', 'LTR', price) }, 54, '22')
  expect(await told()).toBe('Profit, 22 Dec: ₹289.07')
  expect(inBooks()).toBe('₹289.07')
})

test('what was used up in a job has earned nothing', async () => {
  const { make, item, sell, told, inBooks } = shopOf('automobile')
  const productId = await item('Engine oil', 'LTR', 360_00)
  // Brings the oil in without a bill, so that there is something to use up and no purchase in the
  // day's figures.
  await make('/inventory/stock-entries', {
    direction: 'IN',
    lines: [{ productId, quantity: '24' }],
  })
  await sell({ description: 'Service', hsnCode: '9987', gstRateBps: 0 }, 1_200)
  const lines = [{ productId, quantity: '1.5' }]
  // 1.5 litres at ₹360 are 540, and 1,200 − 540 = 660. The cost comes from the stock entry alone,
  // as the oil is not on the customer's bill.
  await make('/inventory/stock-entries', { direction: 'OUT', reason: 'USED_IN_JOB', lines })
  expect(await told()).toBe('Profit, 22 Dec: ₹660')
  expect(inBooks()).toBe('₹660')
})
