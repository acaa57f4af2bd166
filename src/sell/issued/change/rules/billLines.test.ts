/*
 * Checks the rules that turn the lines of a bill into rows to type on, and the rows back into what
 * is sent. One set of lines serves all the tests: two items, a service and a charge, each treated
 * differently. The first tests cover the full form, where rows are merged with the lines they came
 * from; the last two cover the short form, from whether it may open to its body, its summary and
 * its refusals.
 */
import { expect, it } from 'vitest'
import {
  editedLines,
  hiddenLineCount,
  otherLinesWords,
  rowOfLine,
  rowsOfBill,
  unnumberedRow,
} from './editedLines'
import type { ServerInvoice, ServerInvoiceLine } from './issuedBill'
import { keptLine } from './keptLine'
import { changesOf, editBlock, editBody, plainEnough, previewBody, rowsOf } from './quickEdit'

const line = (id: string, more: Partial<ServerInvoiceLine>): ServerInvoiceLine => ({
  id,
  isCharge: false,
  sourceName: id,
  quantity: '2.000',
  unitPricePaise: 1250,
  hsnCode: '3004',
  ...more,
})
/**
 * Two pieces with two serial numbers: the quantity cannot change without the numbers.
 */
const phone = line('Phone', { productId: 'p1', serialNumbers: ['S1', 'S2'], discountPaise: 100 })
/**
 * Priced with tax included, so each amount exists twice, 5 % apart: 105_00 against 100_00, and 525
 * against 500. The expectations can then tell which of the two was carried over.
 */
const dish = line('Dish', {
  productId: 'p2',
  hsnCode: '996331',
  description: 'Spicy',
  quantity: '1',
  priceIncludesTax: true,
  inclusivePricePaise: 105_00,
  unitPricePaise: 100_00,
  discountPaise: 500,
  flatDiscountPaise: 525,
})
/**
 * Has a serviceItemId and no productId, which makes it a service: it gets no row in the full form.
 */
const fitting = line('Fitting', { serviceItemId: 's1', tradeFields: { hours: 2 } })
const charge = line('Packing', { isCharge: true })
const bill: ServerInvoice = {
  id: 'b1',
  status: 'ISSUED',
  contactId: 'c1',
  placeOfSupplyStateCode: '24',
  buyerSnapshot: {},
  lines: [phone, dish, fitting],
}

it('asks for the numbers of pieces that are added, or were taken off their line', () => {
  // The old phone's empty list becomes undefined in its row, which marks a line that never had
  // numbers. It is let through although its product is numbered.
  const rows = [phone, line('Old phone', { productId: 'p1', serialNumbers: [] })].map(rowOfLine)
  const first = rows[0]!
  const numbered = new Set(['p1'])
  expect(unnumberedRow(rows, numbered)).toBeUndefined()
  // An empty list, unlike undefined, means that the numbers were taken off, so the row is found
  // despite its lineId.
  const emptied = { ...first, serials: [] }
  expect(unnumberedRow([...rows, emptied], numbered)).toBe(emptied)
  // Without a lineId the row is new, and undefined no longer excuses it.
  const added = { ...first, lineId: undefined, serials: undefined }
  expect(unnumberedRow([...rows, added], numbered)).toBe(added)
})

it('tells how to change lines that are neither goods nor charges', () => {
  const about = (lines: ServerInvoice['lines'], origin?: string) =>
    otherLinesWords({ lines, origin })
  // Neither item, service nor charge. It gets the same words as the service does, until the origin
  // of the bill says FREIGHT.
  const fare = line('Freight', {})
  expect([about([phone, charge]), about([phone, fitting]), about([fare])]).toEqual([
    null,
    expect.stringMatching(/^To change other lines/),
    expect.stringMatching(/^To change other lines/),
  ])
  expect(about([fare], 'FREIGHT')).toMatch(/correct its lorry receipt/)
})

it('leaves a line what it is, but for what its row says', () => {
  const lines = [phone, charge, dish, fitting]
  // Counts the fitting alone: the charge is hidden as well, but is no service.
  expect(hiddenLineCount(lines)).toBe(1)
  expect(rowsOfBill(lines)).toMatchObject([
    { lineId: 'Phone', qty: '2', rate: '12.50' },
    { lineId: 'Dish', qty: '1', rate: '105', inclusive: true, description: 'Spicy' },
  ])
  // The rate and the description of the dish were emptied, and an item was added.
  const built = [
    { id: 'Dish', productId: 'p2', quantity: '3' },
    { productId: 'p9', quantity: '1' },
  ]
  // The built line brings no rate, so the tax-inclusive 105_00 and the discount of 525 come from
  // the old line, while its quantity of 3 wins. The description is not brought back, as leaving it
  // out means that it was emptied. The phone has no built line and drops out, the service is added
  // at the end, and the charge is not sent.
  expect(editedLines(lines, built)).toEqual([
    {
      id: 'Dish',
      productId: 'p2',
      quantity: '3',
      unitPricePaise: 105_00,
      discountPaise: 525,
      discountBps: 0,
      priceIncludesTax: true,
      tableService: true,
    },
    { productId: 'p9', quantity: '1' },
    keptLine(fitting),
  ])
  expect(keptLine(fitting)).toMatchObject({ serviceItemId: 's1', tradeFields: { hours: 2 } })
  expect(keptLine(charge)).toBeNull()
})

it('says which bills the short form can change', () => {
  // The same lock blocks an issued bill but not a draft.
  const lock = { editLock: { editable: false } }
  expect(editBlock(bill)).toBeNull()
  expect(editBlock({ ...bill, ...lock, status: 'DRAFT' })).toBeNull()
  expect(editBlock({ ...bill, ...lock })).toMatch(/make a credit \/ debit note/)
  expect(editBlock({ ...bill, status: 'Cancelled' })).toMatch(/^A cancelled document/)
  expect(editBlock({ ...bill, status: 'HELD' })).toMatch(/^This invoice is HELD\./)

  expect(plainEnough(bill)).toBeNull()
  expect(plainEnough({ ...bill, lines: [] })).toMatch(/cannot carry/)
  for (const more of [{ tcsPaise: 1 }, { supplyType: 'SEZ' }, { lines: [phone, charge] }]) {
    expect(plainEnough({ ...bill, ...more })).toMatch(/charges or other details/)
  }
})

it('sends what was changed in the short form, and tells it in words', () => {
  // Unlike rowsOfBill, this gives the service a row too, hence three.
  const [first, second, third] = rowsOf(bill)
  if (!first || !second || !third) throw new Error('A row is missing')
  // One row adds an item at no stated price; the other is an untouched empty row, which must
  // neither be sent nor cause a complaint.
  const added = { key: 'n', productId: 'p3', name: 'Case', quantity: '1', price: '' }
  const blank = { key: 'm', productId: null, name: '', quantity: ' ', price: '' }
  const rows = [
    { ...first, quantity: '2', price: '1,000' },
    { ...second, quantity: '4' },
  ]
  // The typed 1,000 becomes 1000_00 paise, and an empty price is left out of the body. What the
  // rows do not show comes from keptLine.
  expect(editBody('c2', [...rows, added, blank])).toEqual({
    body: {
      contactId: 'c2',
      lines: [
        { ...keptLine(phone), unitPricePaise: 1000_00 },
        { ...keptLine(dish), quantity: '4' },
        { productId: 'p3', quantity: '1' },
      ],
    },
  })
  // The third row is not among those passed, so the fitting is told as taken off. The blank row
  // goes unmentioned.
  expect(changesOf(bill, { id: 'c2', name: 'Asha' }, [...rows, added, blank])).toEqual([
    'customer Asha',
    'Phone: price 1,000',
    'Dish: 1 → 4',
    'Case added',
    'Fitting taken off',
  ])
  // The place of supply is carried over while the customer is the same. For another customer it is
  // left out, since it belonged to the first.
  expect(previewBody(bill, { contactId: 'c1', lines: [] })).toMatchObject({
    placeOfSupplyStateCode: '24',
  })
  expect(previewBody(bill, { contactId: 'c2', lines: [] })).toEqual({
    contactId: 'c2',
    lines: [],
    reverseCharge: false,
  })

  // Each case breaks one rule: three pieces for two serial numbers, for example, or a price with
  // three decimals, finer than a paisa.
  const problems = [
    [null, rows, 'Pick the customer.'],
    ['c1', [blank], 'Keep at least one item on the bill.'],
    ['c1', [{ ...first, quantity: '3' }], /^Phone has serial numbers/],
    ['c1', [{ ...second, quantity: '0' }], 'Type the quantity of Dish.'],
    ['c1', [{ ...second, price: '1.234' }], 'Check the price of Dish.'],
    ['c1', [{ ...added, productId: null }], 'Pick "Case" from your items.'],
  ] as const
  for (const [contactId, typed, problem] of problems) {
    expect(editBody(contactId, typed)).toEqual({
      problem: typeof problem === 'string' ? problem : expect.stringMatching(problem),
    })
  }
})
