/*
 * Runs the counter's cart rules on plain data, from picking items and pricing a cart to the layout
 * of tiles and the reading of typed amounts and percentages. The cart tests share one pricing and
 * one item and change single fields by spreading, so a changed default there moves many expected
 * sums. Money is in paise, rates are in basis points, and totals are rounded to whole rupees
 * unless roundOn is off.
 */
import { expect, test } from 'vitest'
import {
  addItem,
  discountOf,
  stepQty,
  type CartLine,
  type CounterCart,
} from '#/sell/till/rules/cart'
import { cartBillState, cartContent } from './cartBill'
import {
  cartTotals,
  discountOverCap,
  itemProblem,
  pricingFor,
  soldTooLow,
  type CartPricing,
  type PricedItem,
} from '#/sell/till/rules/cartTotals'
import { counterItems } from '#/sell/till/rules/counterItems'
import { bpsToPercentText, percentToBps, standingDiscountText } from './discountText'
import { amountToPaise, isLooseUnit, qtyMillisForAmount } from './looseGoods'
import { coloursBelow, thumbsToAsk } from './tileFace'

const pricing: CartPricing = {
  supplyBill: false,
  roundOn: true,
  online: true,
  inclusiveDefault: false,
  evenTax: true,
}
const item: PricedItem = {
  sellingPricePaise: 2000,
  gstRateBps: 1800,
  cessRateBps: 0,
  gstRateSlabs: null,
  hsnCode: '3401',
  priceIncludesTax: null,
}
/**
 * The key is made of the product and the quantity, so two lines alike in both would share one.
 */
const line = (productId: string, qty = '1', more: Partial<CartLine> = {}): CartLine => ({
  key: `${productId}:${qty}`,
  productId,
  qty,
  ...more,
})

test('picking again adds to the plain line and leaves lines with details alone', () => {
  let lines: CartLine[] = []
  for (const key of ['a', 'b', 'c']) lines = addItem(lines, 'soap', '1', key)
  expect(lines).toEqual([{ key: 'a', productId: 'soap', qty: '3' }])
  // Half a piece does not join the line of whole ones but gets its own.
  lines = addItem(lines, 'soap', '0.5', 'd')
  expect(lines.map(({ qty }) => qty)).toEqual(['3', '0.5'])
  // A bill takes one batch of each item: a second line could not be paid.
  const picked = [line('soap', '2', { batchId: 'B1' }), line('ring', '1', { unitPricePaise: 5 })]
  const added = addItem(addItem(picked, 'soap', '1', 'x'), 'ring', '1', 'y')
  expect(added.map(({ qty, batchId }) => [qty, batchId])).toEqual([
    ['3', 'B1'],
    ['1', undefined],
    ['1', undefined],
  ])
  // Passing details, even an empty object, keeps the pick on a line of its own.
  expect(addItem([line('ring')], 'ring', '1', 'x', {})).toHaveLength(2)
  // A quantity that cannot be read counts as 1, so one step up gives 2. Steps down stop at 1,
  // which even lifts 0.5 to 1.
  expect(['2.5', '0.25', 'x'].map((qty) => stepQty(qty, 1))).toEqual(['3.5', '1.25', '2'])
  expect(['2.5', '0.5', '1'].map((qty) => stepQty(qty, -1))).toEqual(['1.5', '1', '1'])
})

test('a cart costs what its bill will say, and nothing while a line cannot be priced', () => {
  const items = new Map([
    ['soap', item],
    ['salt', { ...item, sellingPricePaise: 11_800, priceIncludesTax: true }],
    ['unpriced', { ...item, sellingPricePaise: 0 }],
  ])
  // Null means that the cart has no total, which is not the same as the 0 of an empty cart.
  const total = (lines: CartLine[], discount = {}, over: Partial<CartPricing> = {}) =>
    cartTotals(lines, items, { ...pricing, ...over }, discount)?.bill.totalPaise ?? null
  expect(total([])).toBe(0)
  // Two soaps are 4000 and 720 GST, the salt is 11,800 with its GST inside: 16,520, rounded to
  // 16,500. A supply bill adds no GST, so the soaps alone stay at 4000.
  expect(total([line('soap', '2'), line('salt')])).toBe(16_500)
  expect(total([line('soap', '2'), line('salt')], {}, { roundOn: false })).toBe(16_520)
  expect(total([line('soap', '2')], {}, { supplyBill: true })).toBe(4000)
  expect(total([line('salt')], { bps: 1000 })).toBe(10_600)
  // The shop collects 1 per cent of income tax: 1.18 makes a whole rupee.
  expect(total([line('salt')], {}, { tcs: { tcsRateBps: 100 } })).toBe(11_900)
  // The price on the line stands in for the item's missing one: twice 5000 and 18 % GST.
  expect(total([line('unpriced', '2', { unitPricePaise: 5000 })])).toBe(11_800)
  // Where prices have their GST in them, an ornament's has not: the board names it without.
  const ring = { ...item, tradeFields: { metal: 'GOLD' } }
  const pieces = [line('soap'), line('ring', '1', { unitPricePaise: 10_000 })]
  const withGst = { ...pricing, inclusiveDefault: true }
  const priced = cartTotals(pieces, new Map([...items, ['ring', ring]]), withGst)
  expect(priced?.bill.totalPaise).toBe(2000 + 11_800)
  // An unknown item, no price, a zero quantity and a fourth decimal each leave the whole cart
  // without a total, though the salt could be priced.
  for (const bad of [line('gone'), line('unpriced'), line('soap', '0'), line('soap', '1.2345')]) {
    expect(total([line('salt'), bad])).toBeNull()
  }

  // 18 % of ₹20.05 is 361 paise, which another state takes whole.
  const odd = new Map([['soap', { ...item, sellingPricePaise: 2005 }]])
  const soldTo = (stateCode: string, gstin: string | null = null) => {
    const its = pricingFor({ ...pricing, roundOn: false }, '24', { stateCode, gstin })
    return cartTotals([line('soap')], odd, its)?.bill.totalPaise
  }
  // Within the state the tax is two equal halves of 180, one paisa less than 361. A GSTIN that
  // begins with another state's code outweighs the customer's own state code.
  expect([soldTo('24'), soldTo('27'), soldTo('24', '27AADCM8810P1ZY')]).toEqual([2365, 2366, 2366])

  // The kept line holds no price, so it follows the item: 2360 rounds to 2400, and after the rise
  // 3540 rounds to 3500.
  const kept = [line('soap')]
  const dearer = new Map([['soap', { ...item, sellingPricePaise: 3000 }]])
  const totals = [items, dearer].map((now) => cartTotals(kept, now, pricing)?.bill.totalPaise)
  expect(totals).toEqual([2400, 3500])

  const over = (discount: object, capBps: number, lines = [line('salt')]) =>
    discountOverCap(lines, items, pricing, discount, capBps)
  // Ten per cent of 11,800 is 1180: a discount right at the cap passes, and one paisa or one basis
  // point more does not. A cart that cannot be priced is not reported as over.
  expect([over({ bps: 1000 }, 1000), over({ bps: 1001 }, 1000)]).toEqual([false, true])
  expect([over({ paise: 1180 }, 1000), over({ paise: 1181 }, 1000)]).toEqual([false, true])
  expect([over({}, 0), over({ paise: 1 }, 0), over({ paise: 9 }, 0, [line('gone')])]).toEqual([
    false,
    true,
    false,
  ])
})

test('an item says why it cannot be billed', () => {
  // Undefined slabs are unknown, unlike the null of an item that has none, and block the sale only
  // while offline.
  const shirt = { ...item, hsnCode: '6205', gstRateSlabs: undefined }
  const offline = { ...pricing, online: false }
  expect(itemProblem({ ...item, sellingPricePaise: 0 }, pricing)).toBe('PRICE')
  expect(itemProblem({ ...item, sellingPricePaise: 0 }, pricing, true)).toBeNull()
  expect(itemProblem({ ...item, gstRateBps: null }, pricing)).toBe('GST')
  expect(itemProblem({ ...item, gstRateBps: null }, { ...pricing, supplyBill: true })).toBeNull()
  expect([itemProblem(shirt, offline), itemProblem(shirt, pricing)]).toEqual(['SLABS', null])
})

test('a bill that was written for a cart is its bill until the cart says something else', () => {
  const cart: CounterCart = { lines: [line('soap', '2')], customerId: 'asha', discountBps: 500 }
  const billed = { ...cart, bill: { invoiceId: 'bill', content: cartContent(cart) } }
  const state = (change: Partial<CounterCart>) => cartBillState({ ...billed, ...change })
  expect(cartBillState(cart)).toBe('none')
  // Another line key and another order of fields do not count: cartContent leaves the key out and
  // lists the values in a fixed order.
  expect(state({ lines: [{ qty: '2', productId: 'soap', key: 'soap:r0' }] })).toBe('same')
  expect([state({ lines: [line('soap', '3')] }), state({ customerId: null })]).toEqual([
    'changed',
    'changed',
  ])
  // With both kinds of discount on a cart the percentage wins.
  expect(discountOf({ ...cart, discountPaise: 100 })).toEqual({ bps: 500 })
})

test('the owner arranges the counter by ids that every phone knows', () => {
  const one = (id: string, name: string, more: object = {}) => ({
    id,
    serverId: `s-${id}`,
    name,
    parentProductId: null,
    notForSale: false,
    deletedAt: null,
    ...more,
  })
  const items = [
    one('rice', 'rice'),
    one('atta', 'Atta'),
    one('dal', 'Dal'),
    one('tea', 'Tea'),
    one('bag', 'Bag', { notForSale: true }),
    one('shirt', 'Shirt'),
    one('shirt-m', 'Shirt M', { parentProductId: 'shirt' }),
    // It came out of the bin, and its article did not.
    one('scarf-m', 'Scarf M', { parentProductId: 'scarf' }),
  ]
  const names = (layout: { favourites: string[]; hidden: string[] }, fold?: boolean) =>
    counterItems(items, layout, fold).map(({ name }) => name)
  // Favourites may be named by either id and keep their order; hiding wins over being a favourite,
  // so Dal is gone.
  const layout = { favourites: ['s-tea', 'atta', 'dal'], hidden: ['s-dal'] }
  // Folding shows the article in place of its sizes, otherwise the sizes show and the article does
  // not. Scarf M stays in both, as its article is not in the list. The rest go by name whatever
  // the capitals.
  expect(names(layout, true)).toEqual(['Tea', 'Atta', 'rice', 'Scarf M', 'Shirt'])
  expect(names(layout)).toEqual(['Tea', 'Atta', 'rice', 'Scarf M', 'Shirt M'])
})

test('small pictures are asked for once, and only for what the server has', () => {
  const items = Array.from({ length: 70 }, (_, i) => ({ serverId: `s${i}`, imageUrl: 'photo' }))
  // The first has been answered already, even if with no picture, and one call asks for 60 at
  // most.
  expect(thumbsToAsk(items, { s0: { v: null } })).toEqual(items.slice(1, 61).map((i) => i.serverId))
  const odd = [
    { serverId: null, imageUrl: 'photo' },
    { serverId: 'plain', imageUrl: null },
    { serverId: 'new', imageUrl: null, imageVersion: 2 },
  ]
  // A newer version than the one kept is asked for again.
  expect(thumbsToAsk(odd, { new: { v: 1 } })).toEqual(['new'])
})

test('a sub-category has the colour of the one above it, until it has its own', () => {
  const below = (id: string) => ({ id, name: id, parentId: 'drinks' })
  const all = [{ ...below('drinks'), parentId: null }, below('cold'), below('hot')]
  const colours = coloursBelow({ drinks: 'c2', hot: 'c5' }, all)
  expect(colours).toEqual({ drinks: 'c2', cold: 'c2', hot: 'c5' })
})

test('loose goods are sold by weight or for a sum of money', () => {
  expect([' ltr', 'KGS', 'KG', 'PCS', null].map(isLooseUnit)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
  expect(['50', '0.5', '0.00', '1,000', '1234567890'].map(amountToPaise)).toEqual([
    5000,
    50,
    null,
    null,
    null,
  ])
  const at = (unitPaise: number) => (millis: number) => Math.round((millis * unitPaise) / 1000)
  // At 4000 a unit, 5000 buys 1.25 units. Without a price, or where no quantity costs the sum
  // asked, the answer is null.
  expect(qtyMillisForAmount(5000, at(4000))).toBe(1250)
  expect(qtyMillisForAmount(5000, at(0))).toBeNull()
  expect(qtyMillisForAmount(5000, (millis) => (millis === 1000 ? 4000 : 100))).toBeNull()
})

test('percentages are read and shown without a loss', () => {
  // Fifty per cent is the most that is taken, and a number needs a digit before its point.
  expect(['0', '12.5', '50', '50.01', '100', '.5'].map(percentToBps)).toEqual([
    0,
    1250,
    5000,
    null,
    null,
    null,
  ])
  expect([1250, 1200, 1205, 5, 10].map(bpsToPercentText)).toEqual([
    '12.5',
    '12',
    '12.05',
    '0.05',
    '0.1',
  ])
  // The brand is matched whatever its capitals and spare spaces.
  expect(
    standingDiscountText(' Asian  PAINTS ', [{ brandKey: 'asian paints', discountBps: 750 }]),
  ).toBe('7.5')
})

test('staff give too much off an ornament by what it weighs, not by what its item says', () => {
  const ring = { ...item, name: 'Ring', sellingPricePaise: 100, minSellingPricePaise: 9000 }
  const piece = { unitPricePaise: 10_000, tradeFields: { ratePaise: 10_000 } }
  const lowAt = (bps: number) =>
    soldTooLow(
      [line('ring', '1', piece)],
      new Map([['ring', ring]]),
      { ...pricing, lowestHolds: true },
      { bps },
    )
  // Ten per cent off 10,000 leaves just the lowest price of 9000, eleven leaves 8900. The item's
  // own price of 100 would fail with no discount at all.
  expect([lowAt(0), lowAt(1000), lowAt(1100)]).toEqual([[], [], ['Ring']])
})
