/*
 * Checks the rules that turn the rows of a card into the body of a bill, and how a payment is
 * spread over open bills. Most cases run `billBody` or `purchaseBody` on small lists made by
 * `item` and `line`, which fill in defaults so that a test names just what matters to it. The
 * builders return either a `body` or a `problem`, so tests look for one of these keys before
 * reading further.
 */
import { expect, it } from 'vitest'
import { billBody, type BilledLine, purchaseBody } from './billBody'
import { boughtTotal } from './boughtTotal'
import type { LocalItem } from './cardLine'
import { oldestFirst } from './oldestFirst'

/**
 * Unless changed, an item costs ₹48, sells at ₹60 and bears 5% GST. Lines find it by `serverId`,
 * not by name, so several may be called Rice.
 */
const item = (serverId: string, changes: Partial<LocalItem> = {}): LocalItem => ({
  serverId,
  name: 'Rice',
  unit: 'KGS',
  unitRates: [],
  gstRateBps: 500,
  gstRateSlabs: null,
  purchasePricePaise: 48_00,
  sellingPricePaise: 60_00,
  hsnCode: '1006',
  tracksSerials: false,
  ...changes,
})
const ITEMS = [
  item('rice'),
  item('unrated', { gstRateBps: null }),
  item('free', { purchasePricePaise: null }),
  item('unpriced', { sellingPricePaise: 0 }),
  item('ring', { sellingPricePaise: 0, tradeFields: { metal: 'GOLD' } }),
  item('shirt', { gstRateBps: null, gstRateSlabs: [{ upToPaise: null, rateBps: 500 }] }),
]
const party = { id: 'p', name: 'Gita' }
/**
 * The empty price means that none was typed: a sale leaves it to the server, a purchase takes the
 * item's cost.
 */
const line = (changes: Partial<BilledLine> = {}): BilledLine => ({
  productId: 'rice',
  name: 'Rice',
  quantity: '2',
  price: '',
  ...changes,
})
/**
 * A name of spaces counts as empty, so this row is skipped rather than refused.
 */
const blank = line({ productId: null, name: ' ', quantity: '' })

it('sends a bill only once every line of it is known', () => {
  // Each case holds the lines, then what a sale gives for them, then what a purchase gives: a
  // message, or the price of the first line in paise.
  const cases = [
    [[blank], 'Add an item.', 'Add an item.'],
    [[line({ productId: null })], 'Pick "Rice" from your items.', 'Pick "Rice" from your items.'],
    [[line({ quantity: '1.2345' })], 'Type the quantity of Rice.', 'Type the quantity of Rice.'],
    [[line({ quantity: '0' })], 'Type the quantity of Rice.', 'Type the quantity of Rice.'],
    [[line({ price: '1.234' })], 'Check the price of Rice.', 'Type the cost of Rice.'],
    [[line({ productId: 'free' })], 120_00, 'Type the cost of Rice.'],
    [[line({ productId: 'free', price: '0' })], 0, 0],
    [[line({ productId: 'unpriced' })], 'Type a price for "Rice"', 48_00],
    [[line({ productId: 'unpriced', price: '0' })], 0, 0],
    [[line({ productId: 'ring' })], 120_00, 48_00],
    [
      [line({ productId: 'unrated' })],
      'Rice has no GST rate. Set it on the item first.',
      'Rice has no GST rate. Set it on the item first.',
    ],
    [
      [line({ productId: 'shirt' })],
      120_00,
      'The GST rate of Rice goes by its price. Open the form for this bill.',
    ],
    // It is on the server only, which looks at it itself.
    [[line({ productId: 'new' })], 120_00, '"Rice" has not synced to this phone yet.'],
    [[blank, line({ price: '1,250.5' })], 1250_50, 1250_50],
  ] as const
  for (const [lines, sold, bought] of cases) {
    const [sale, purchase] = [
      billBody({ party, lines }, ITEMS, true),
      purchaseBody({ party, lines }, ITEMS, true),
    ]
    // A sale without a typed price sends none, which 120_00 marks in the table. No item here has
    // that price, so it cannot be mistaken for a real one. A typed 0 is sent as 0.
    const saleSays =
      'problem' in sale ? sale.problem : (sale.body.lines[0]?.unitPricePaise ?? 120_00)
    const purchaseSays =
      'problem' in purchase ? purchase.problem : purchase.body.lines[0]?.unitCostPaise
    expect([saleSays, purchaseSays]).toEqual([sold, bought])
  }
  // A sum with neither item nor name passes as one line of goods without GST.
  const goods = line({ productId: null, name: '', quantity: '1', price: '12000' })
  expect(purchaseBody({ party, lines: [goods] }, ITEMS, true)).toMatchObject({
    body: { lines: [{ quantity: '1', unitCostPaise: 12_000_00, gstRateBps: 0 }] },
  })
  // Beside a second line the nameless sum is no longer taken as goods, so it needs an item like
  // any other.
  expect(purchaseBody({ party, lines: [goods, line()] }, ITEMS, true)).toHaveProperty('problem')
  const fields = { tradeFields: { doctor: 'Shah' } }
  // With no items loaded a sale still goes through, as its checks on the item are skipped when it
  // is not found. The blank row is left out of the body.
  expect(billBody({ party, lines: [blank, line()], ...fields }, undefined, true)).toEqual({
    body: { contactId: 'p', lines: [{ productId: 'rice', quantity: '2' }], ...fields },
  })
})

it('bills pieces at the price of a box as boxes, so that no paise are lost', () => {
  // A twelfth of ₹100 is rounded to ₹8.33, and 12 × 8.33 makes ₹99.96, so 4 paise a box would be
  // lost.
  const box = { unit: 'BOX', factor: '12', ratePaise: 100_00 }
  // 9900 paise over 2500 nails is 3.96, rounded to 4 paise a nail.
  const sack = { unit: 'BAG', factor: '2500', ratePaise: 99_00 }
  const items = [
    item('soap', { unit: 'PCS', unitRates: [box] }),
    item('nails', { unitRates: [sack] }),
  ]
  const linesOf = (quantity: string, isSale: boolean) =>
    billBody(
      { party, isSale, lines: [line({ productId: 'soap', quantity, price: '8.33' })] },
      items,
      true,
    )
  // 24 pieces fill two boxes exactly, so the line goes out as boxes at the full ₹100.
  const boxes = { quantity: '2', unit: 'BOX', unitFactor: '12', unitPricePaise: 100_00 }
  expect(linesOf('24', true)).toMatchObject({ body: { lines: [boxes] } })
  // 25 pieces leave one over, and the second bill is no sale; both stay in pieces at the typed
  // price.
  for (const pieces of [linesOf('25', true), linesOf('24', false)])
    expect(pieces).toMatchObject({ body: { lines: [{ unitPricePaise: 8_33 }] } })
  // One nail less is no whole sack.
  const nails = [line({ productId: 'nails', quantity: '2499', price: '0.04' })]
  // The price does match that of the sack, so it is the quantity alone that keeps this line in its
  // own unit.
  expect(billBody({ party, isSale: true, lines: nails }, items, true)).toMatchObject({
    body: { lines: [{ quantity: '2499' }] },
  })
})

it('leaves what has serial numbers to the form, which asks for them', () => {
  const items = [item('phone', { tracksSerials: true })]
  const sale = { party, lines: [line({ productId: 'phone', name: 'Phone' })] }
  expect(billBody({ ...sale, isSale: true }, items, true)).toEqual({
    problem: 'Choose the serial numbers for "Phone" — one for each piece.',
  })
  // Without `isSale` the same line passes, as a quotation names no pieces.
  expect(billBody(sale, items, true)).toHaveProperty('body')
})

it('adds GST to what was bought only where the supplier charges it', () => {
  const rates = [false, true].map((isUntaxed) => {
    const bought = purchaseBody({ party, lines: [line()], isUntaxed }, ITEMS, true)
    // Falls back to the whole result, so that a failing test shows the problem and not just a
    // missing body.
    return 'body' in bought ? bought.body.lines.map(({ gstRateBps }) => gstRateBps) : bought
  })
  expect(rates).toEqual([[500], [0]])
})

// At 18%, ₹590 paid for one piece is ₹500 and ₹90 GST. The cost sent and the total shown are
// checked together, as both go through `costBeforeGst`.
it('finds the GST in what was paid for one piece, and adds it to the price of several', () => {
  const items = [item('filter', { gstRateBps: 1800, unit: 'PCS' })]
  const bought = (quantity: string, isPaid: boolean) => {
    const lines = [line({ productId: 'filter', quantity, price: '590' })]
    const made = purchaseBody({ party, lines, isPaid }, items, true)
    const cost = 'body' in made ? made.body.lines[0]?.unitCostPaise : made.problem
    return [cost, boughtTotal({ lines, isPaid }, items)]
  }
  // One piece, paid: the GST is taken out of the price and added again, so the total is what was
  // paid.
  expect(bought('1', true)).toEqual([500_00, 590_00])
  // Not paid yet: ₹590 is the cost before GST, and 18% of it adds ₹106.20.
  expect(bought('1', false)).toEqual([590_00, 696_20])
  // Two pieces make ₹1180, and ₹212.40 GST comes on top although they are paid.
  expect(bought('2', true)).toEqual([590_00, 1392_40])
})

it('has a scrap dealer pay the GST on iron himself, and none on the newspapers that came with it', () => {
  const items = [
    item('iron', { hsnCode: '7204', gstRateBps: 1800 }),
    item('paper', { hsnCode: '4707', gstRateBps: 500 }),
  ]
  const lines = [line({ productId: 'paper' }), line({ productId: 'iron' })]
  // Both flags are needed for reverse charge: the supplier charges no GST, and the shop is a scrap
  // dealer.
  const bought = (isUntaxed: boolean, isScrapDealer: boolean, of = lines) => {
    const made = purchaseBody({ party, lines: of, isUntaxed, isScrapDealer }, items, true)
    if ('problem' in made) return made.problem
    // The defaults show where the body lacks these keys, as it does without reverse charge.
    const { reverseCharge = false, rcmCategory = '', lines: sent } = made.body
    return [reverseCharge, rcmCategory, ...sent.map(({ gstRateBps }) => gstRateBps)]
  }
  // The iron puts the whole bill under reverse charge, yet the rate of the paper stays 0.
  expect(bought(true, true)).toEqual([true, 'METAL_SCRAP', 0, 1800])
  expect(bought(true, true, lines.slice(0, 1))).toEqual([false, '', 0])
  // This supplier charges GST, so both items bear their own rates and nothing is reversed.
  expect(bought(false, true)).toEqual([false, '', 500, 1800])
  // New steel has such codes, too.
  expect(bought(true, false)).toEqual([false, '', 0, 0])
})

// The item without a rate, refused elsewhere, passes when `isTaxed` is false; the purchase then
// sends a rate of 0.
it('asks a shop without GST for no rates', () => {
  const bill = { party, lines: [line({ productId: 'unrated' })] }
  expect(billBody(bill, ITEMS, false)).toMatchObject({ body: { lines: [{ quantity: '2' }] } })
  expect(purchaseBody(bill, ITEMS, false)).toMatchObject({ body: { lines: [{ gstRateBps: 0 }] } })
})

it('pays the oldest bills first, and no more than each of them owes', () => {
  const bill = (id: string, invoiceDate: string, balanceDuePaise: number) => ({
    id,
    invoiceDate,
    balanceDuePaise,
  })
  // Neither sorted by date nor by id, with one bill paid off and one overpaid, so that the order
  // of the result cannot come from the input.
  const bills = [
    bill('may', '2024-05-01', 1000),
    bill('b', '2024-04-01', 300),
    bill('a', '2024-04-01', 700),
    bill('paid', '2024-01-01', 0),
    bill('back', '2024-01-02', -50),
  ]
  // 700 and 300 settle the two bills of April, and the 500 left goes towards the 1000 owed for
  // May. Of two bills on one day, "a" comes first.
  expect(oldestFirst(bills, 1500)).toEqual([
    { invoiceId: 'a', amountPaise: 700 },
    { invoiceId: 'b', amountPaise: 300 },
    { invoiceId: 'may', amountPaise: 500 },
  ])
  // Nothing, less than nothing or a part of a paisa pays no bill.
  for (const amount of [0, -1, 0.5]) expect(oldestFirst(bills, amount)).toEqual([])
})
