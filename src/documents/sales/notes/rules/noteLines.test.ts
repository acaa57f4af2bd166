/*
 * Checks the rules between what is typed for a note and what is sent: extra charges to a customer,
 * goods back to a supplier, and the message about such a return. The builders give either a value
 * or one sentence of refusal. Those sentences are compared word for word, so rewording one breaks
 * a test.
 */
import { expect, test } from 'vitest'
import { docMessage } from '#/sell/issued/share/docRef'
import type { PurchaseDebitNote } from '../client'
import { returnDoc } from './stepWords'
import { buildSalesDebitLines, extraBeforeTaxPaise, type SalesDebitRow } from './salesDebit'
import {
  buildSupplierReturn,
  missingSerials,
  returnPicks,
  returnPieces,
  withFree,
} from './supplierReturn'

const row = (extraRupees: string, qty = '', more: Partial<SalesDebitRow> = {}): SalesDebitRow => ({
  originalInvoiceLineId: 'l1',
  name: 'Tape',
  invoicedQty: '4.000',
  extraRupees,
  qty,
  ...more,
})

test('what is charged more goes out line by line, or is refused in one sentence', () => {
  // The blank row is left out. In the other, spaces and the comma go, 1,250.50 rupees become
  // 125050 paise, and the description is trimmed and cut from 600 to 500 letters.
  const sent = buildSalesDebitLines([
    row(''),
    row(' 1,250.50 ', '2.50', { description: ` ${'x'.repeat(600)}` }),
  ])
  expect(sent).toEqual({
    ok: true,
    value: [
      {
        originalInvoiceLineId: 'l1',
        additionalUnitPricePaise: 125050,
        quantity: '2.5',
        description: 'x'.repeat(500),
      },
    ],
  })
  // One bad row refuses them all, even beside a good one. A third decimal, as in 3.333, is refused
  // with the same words as zero.
  const refused: [SalesDebitRow[], string][] = [
    [[row('', '2'), row('5')], 'Tape: enter the extra per unit, or clear the quantity.'],
    [[row('0.00')], 'Tape: the extra per unit must be more than ₹0.'],
    [[row('3.333')], 'Tape: the extra per unit must be more than ₹0.'],
    [[row('3', '0')], 'Tape: the quantity must be more than 0.'],
    [[row(''), row(' ')], 'Enter an extra amount on at least one item.'],
  ]
  for (const [rows, error] of refused) {
    expect(buildSalesDebitLines(rows)).toEqual({ ok: false, error })
    // The preview has no sum for any rows that the builder refuses.
    expect(extraBeforeTaxPaise(rows)).toBeNull()
  }
  // 333 paise × 1.5 is 499.5, rounded to 500.
  expect(extraBeforeTaxPaise([row('3.33', '1.5')])).toBe(500)
  // A blank quantity means all that was billed: 1000 paise × 4.
  expect(extraBeforeTaxPaise([row('10')])).toBe(4000)
})

test('goods for a supplier: no more than came in, whole pieces, each with its serial number', () => {
  expect(buildSupplierReturn('2', ' Torn ', '2.000')).toEqual({
    ok: true,
    value: { quantity: '2', reason: 'Torn' },
  })
  expect(buildSupplierReturn('3', 'Torn', '2.000')).toMatchObject({
    error: 'Only 2 came in on this bill.',
  })
  // Free goods can go back too: 20 + 2 makes 22 the limit.
  const scheme = { id: 'a', quantity: '20.000', freeQuantity: '2' }
  expect(buildSupplierReturn('22', 'Expired', withFree(scheme)).ok).toBe(true)
  expect(buildSupplierReturn('2', 'no', '2')).toMatchObject({
    error: 'Say why it went back (at least 3 letters).',
  })
  // Quantity times pieces per unit must be whole: 2 × 12 is 24 and 0.5 × 2 is 1, but 0.1 × 3 is
  // not.
  expect([
    returnPieces('2', '12'),
    returnPieces('0.5', '2'),
    returnPieces('1.5'),
    returnPieces('0.1', '3'),
    returnPieces(''),
  ]).toEqual([24, 1, null, null, null])

  const lines = [
    { id: 'a', productId: 'phone', quantity: '5' },
    { id: 'b', productId: 'phone', quantity: '5' },
    { id: 'c', productId: 'case', quantity: '9' },
    { id: 'd', productId: 'case', quantity: '9' },
  ]
  const { picks, bad } = returnPicks(lines, { a: ' 2 ', b: '1.5', c: '3', d: 'x' })
  expect(picks).toEqual([
    { id: 'a', quantity: '2' },
    { id: 'b', quantity: '1.5' },
    { id: 'c', quantity: '3' },
  ])
  expect(bad).toEqual(['d'])
  const tracked = new Set(['phone'])
  // Row a needs two serials and has one. Row b's 1.5 can match no count of serials, so it stays
  // missing. Row c is not tracked.
  expect(missingSerials(picks, lines, tracked, { a: ['1'], b: ['2'] })).toEqual(['a', 'b'])
  expect(missingSerials(picks, lines, tracked, { a: ['1', '3'], b: ['2'] })).toEqual(['b'])
})

// A part of a unit is told in the item's own unit: 0.26 × 50 is 13 KG. Whole boxes stay boxes.
test.each([
  ['a part of a bag', { quantity: '0.26', unit: 'BAG', unitFactor: '50', ownUnit: 'KG' }, '13 KG'],
  ['whole boxes', { quantity: '2.000', unit: 'BOX', unitFactor: '12', ownUnit: 'PCS' }, '2 BOX'],
  ['single ones', { quantity: '7', ownUnit: 'PCS' }, '7 pieces'],
])('a supplier reads of what so many go back: %s', (_, goods, expected) => {
  const note = { id: 'n1', itemDescription: 'Rice', totalPaise: 900_00, ...goods }
  expect(docMessage(returnDoc(note as PurchaseDebitNote))).toContain(`Rice: ${expected}`)
})
