/*
 * Checks the pure rules behind a credit note by feeding them small hand-made bill lines and
 * comparing exact results. Quantities go in and come out as decimal strings, and money is in
 * paise, so 500_00 is 500 rupees. Several cases run a chain rather than one function: creditRows
 * makes a row, rowWithQty or rowWithAmount changes it as typing would, and buildCreditLines shows
 * what would be sent. Notes are cast from partial objects that hold little more than the fields
 * these rules read.
 */
import { expect, test } from 'vitest'
import { buildCreditLines, type CreditLineRow } from '#/documents/rules/creditLine'
import type { CreditNote } from '../../client'
import { amountProblem, qtyForAmount } from './amounts'
import { codeLabel, isServiceLine, noGoodsBack, noGoodsBackFor } from './codes'
import { creditRows, rowWithAmount, rowWithQty } from './creditRows'
import { mergeSuggested } from './mandi'
import { exchangeNote, returnedMetal } from './oldGold'
import { billedPieces } from './pieces'
import { takeOut } from './takeOut'

test('free pieces count as billed', () => {
  const pieces = (quantity: string, freeQuantity?: string) =>
    billedPieces({ quantity, freeQuantity })
  // Free pieces add to a billed quantity, 5 + 1 = 6, but do not stand alone: 0 billed with 2 free
  // stays 0. A free quantity that is no number is ignored.
  expect([pieces('5', '1'), pieces('5'), pieces('0', '2'), pieces('2.5', 'x')]).toEqual([
    '6',
    '5',
    '0',
    '2.5',
  ])
})

test('ornaments that come back are old gold of one metal and purity', () => {
  const ring = (purity: string, netWt: number | string, qty: string, more: object = {}) => ({
    qty,
    unit: 'PCS',
    tradeFields: { metal: 'gold', purity, netWt, ...more },
  })
  // 4.125 g times 2 plus 3.5 g is 11.750 g. 916 and 22k count as the same purity, and the first
  // spelling is kept. The 18K ring has no quantity, so it is skipped before it could make the lot
  // mixed.
  const taken = returnedMetal([
    ring('916', 4.125, '2'),
    ring('22k', '3.5', '1'),
    ring('18K', 1, ''),
  ])
  expect(taken).toEqual({ ok: true, metal: 'GOLD', purity: '916', wt: '11.750' })
  // A line sold in grams needs no net weight, as its quantity is the weight; the unit matches in
  // either case.
  expect(returnedMetal([{ ...ring('22K', '', '10.5'), unit: 'gms' }])).toMatchObject({
    wt: '10.500',
  })
  const why = (...lines: Parameters<typeof returnedMetal>[0]) => returnedMetal(lines)
  expect(why(ring('22K', 1, '1'), ring('22K', 1, '1', { metal: 'SILVER' }))).toEqual({
    ok: false,
    why: 'mixed',
  })
  // An empty quantity and one of seven digits both read as zero, so no line is left to take.
  expect(why(ring('22K', 1, ''), ring('22K', 1, '1234567'))).toMatchObject({ why: 'none' })
  expect(why(ring('22K', 0, '1'))).toMatchObject({ why: 'noWeight' })
  expect(exchangeNote('INV-7', { ok: true, metal: 'GOLD', purity: '22K', wt: '7.625' })).toBe(
    'Exchange: Gold 22K 7.625 g taken back from bill INV-7 as old gold.',
  )
})

// The quantity is billed times amount over total, in thousandths: 2.5 * 333 / 999 gives 0.833. One
// rupee of 3000 would round to nothing, so it is raised to 0.001, and 6000 of 5000 is held at the
// 2 billed. With nothing billed or a zero total there is no share to work out.
test.each([
  ['3', 1500_00, 500_00, '1'],
  ['3', 1000_00, 500_00, '1.5'],
  ['1', 3000_00, 1_00, '0.001'],
  ['2.5', 999_00, 333_00, '0.833'],
  ['2', 5000_00, 6000_00, '2'],
  ['0', 100, 100, ''],
  ['1', 0, 100, ''],
])('of %s billed at %i paise, %i paise are %s', (billed, total, amount, qty) => {
  expect(qtyForAmount(billed, total, amount)).toBe(qty)
})

test('a note that is opened again sends only the amounts that somebody typed', () => {
  const billed = { id: 'l1', serviceItemId: 's1', sourceName: 'Fitting', quantity: '3' }
  const line = { ...billed, unitPricePaise: 333_33, lineTotalPaise: 1000_00, gstRateBps: 0 }
  const rowOf = (amountPaise: number | null) => {
    const noted = { ...line, originalInvoiceLineId: 'l1', quantity: '1', lineTotalPaise: 333_33 }
    const note = { lines: [{ ...noted, amountPaise }] } as unknown as CreditNote
    return creditRows([line], note, undefined)[0]!
  }
  const sent = (row: CreditLineRow) => {
    const built = buildCreditLines([row])
    return built.ok && built.value[0]?.amountPaise
  }
  expect(rowOf(null)).toMatchObject({ qty: '1', amount: '333.33' })
  // Without a saved amountPaise the row's amount is only the worth of its quantity and is not
  // sent; with one, it was typed and goes out again. Typing 500 afterwards turns a worth into a
  // typed amount.
  expect([sent(rowOf(null)), sent(rowOf(333_33))]).toEqual([undefined, 333_33])
  expect(sent(rowWithAmount(rowOf(null), line, '500'))).toBe(500_00)
})

test('tablets are counted where a strip was sold, up to those that are in it', () => {
  const strip = { id: 'l1', productId: 'p1', sourceName: 'Tablets', quantity: '2', unit: 'STRIP' }
  const line = { ...strip, unitFactor: '15', unitPricePaise: 45_00, gstRateBps: 0 }
  const [row] = creditRows([line], undefined, undefined)
  // A fresh row has no loose part, so it is put in by hand to count tablets: 7 of 15 is 0.467
  // strip, while 31 is more than the 30 in two strips.
  const typed = (text: string) => rowWithQty({ ...row!, loose: { typed: '', perUnit: '15' } }, text)
  expect(buildCreditLines([typed('7')])).toMatchObject({ ok: true, value: [{ quantity: '0.467' }] })
  expect(buildCreditLines([typed('31')])).toMatchObject({ error: 'Tablets: only 30 was billed.' })
  // A draft that is opened again has them as they were typed.
  const noted = { ...line, originalInvoiceLineId: 'l1', quantity: '0.467', lineTotalPaise: 21_00 }
  const note = { lines: [noted] } as unknown as CreditNote
  // 0.467 * 15 is 7.005, which has to come back as the 7 that was typed.
  expect(creditRows([line], note, undefined)).toMatchObject([{ loose: { typed: '7' } }])
})

test('an amount is a number above zero, up to what the line holds', () => {
  expect([amountProblem(null, 1), amountProblem(0, 1), amountProblem(2, 1)]).toEqual([
    'Type the amount as a number, like 5460 or 5460.50',
    'The amount must be more than zero',
    'You cannot credit more than the line holds',
  ])
  expect(amountProblem(1, 1)).toBeUndefined()
})

test('the tax code tells whether goods can come back', () => {
  const work = { hsnCode: '998719' }
  // Only six digits starting with 99 make an HSN code a service, so 9987 there means goods; the
  // same digits as a lone SAC code mean a service.
  expect([work, { hsnCode: '9987' }, { sacCode: '9987' }].map(isServiceLine)).toEqual([
    true,
    false,
    true,
  ])
  expect([{ hsnCode: '0902' }, { ...work, sacCode: '99' }, {}].map(codeLabel)).toEqual([
    'HSN 0902',
    'SAC 99',
    undefined,
  ])
  // An empty list must not count as all services, though every() is true for it.
  expect([noGoodsBack([]), noGoodsBack([work]), noGoodsBack([work, { hsnCode: '0902' }])]).toEqual([
    false,
    true,
    false,
  ])
  expect(noGoodsBackFor('restaurant', [])).toBe(true)
})

test('charges follow the produce, save those typed by hand', () => {
  const merge = (suggested: [string, string][]) =>
    mergeSuggested(
      { onions: '5', fee: '2', commission: '1' },
      suggested.map(([originalInvoiceLineId, quantity]) => ({ originalInvoiceLineId, quantity })),
      new Set(['fee']),
      ['fee', 'commission'],
    )
  // The fee was typed by hand and keeps its 2, commission takes the suggested 3, and onions are no
  // charge, so the suggested 9 is ignored.
  expect(
    merge([
      ['fee', '5'],
      ['commission', '3'],
      ['onions', '9'],
    ]),
  ).toEqual({
    onions: '5',
    fee: '2',
    commission: '3',
  })
  // With no suggestion left, commission is dropped rather than kept at its old quantity.
  expect(merge([])).toEqual({ onions: '5', fee: '2' })
})

test('takes out of stock what came back and cannot be sold, in the item’s own unit', () => {
  const box = { sourceName: 'Tiles', quantity: '3', unitPricePaise: 500_00, gstRateBps: 1800 }
  const billed = [
    { ...box, id: 'a', productId: 'tiles', unitFactor: '4', batchNo: 'SHADE-7', batchId: 'b7' },
    { ...box, id: 'b', productId: 'drill', serialNumbers: ['S1'] },
    { ...box, id: 'c', serviceItemId: 'fitting' },
  ]
  const line = (originalInvoiceLineId: string, quantity: string, more = {}) =>
    ({ originalInvoiceLineId, quantity, ...more }) as CreditNote['lines'][number]
  const lines = [line('a', '2'), line('b', '1', { serialNumbers: ['S1'] }), line('c', '1')]
  const drill = { productId: 'drill', quantity: '1', serials: ['S1'], batchId: '' }
  // Two boxes of 4 tiles leave stock as 8 tiles, with their batch; the drill keeps its serial, and
  // the fitting, being work, is left out.
  expect(takeOut({ reason: 'Damaged in transit', lines }, billed)).toEqual({
    direction: 'OUT',
    reason: 'DAMAGED',
    lines: [{ productId: 'tiles', quantity: '8', serials: [], batchId: 'b7' }, drill],
  })
  // For expired goods the batched tiles drop out and the drill remains; a wrong item can be sold
  // again, so nothing is taken out.
  expect(takeOut({ reason: 'Expired', lines }, billed)).toMatchObject({ lines: [drill] })
  expect(takeOut({ reason: 'Wrong item', lines }, billed)).toBeNull()
})
