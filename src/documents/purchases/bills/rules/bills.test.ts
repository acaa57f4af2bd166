/*
 * Tests two rules of purchase bills: what a correction sends to the server, and how many pieces a
 * line brings.
 */
import { expect, test } from 'vitest'
import type { PurchaseBill } from '#/documents/purchases/client'
import { correctionBody, startCorrection } from './correction'
import { linePieces } from './linePieces'

/**
 * A plain bill without GSTIN, due day, project or credit decision; the tests spread it and change
 * only what they are about.
 */
const BILL: PurchaseBill = {
  id: '1',
  vendorName: 'Mill',
  billNumber: '77',
  billDate: '2026-11-10',
  dueDate: null,
  stage: 'READY_TO_PAY',
  totalPaise: 100,
  paidPaise: 0,
  payablePaise: 100,
  subtotalPaise: 100,
  inputGstPaise: 0,
  reverseCharge: false,
  lines: [],
  payments: [],
}

test('a correction sends what differs, and a credit decision only when it is one', () => {
  const typed = startCorrection(BILL)
  // Begins from the bill itself, so the changes named in a case are the only differences.
  const body = (changes: Partial<typeof typed>, bill = BILL) =>
    correctionBody(bill, { ...startCorrection(bill), ...changes })
  expect(body({})).toBeNull()
  // The spaces are trimmed before comparing, so the name counts as unchanged.
  expect(body({ vendorName: ' Mill ', billNumber: '78' })).toEqual({ billNumber: '78' })
  // A bad due day or GSTIN stops the whole correction, not just its own field.
  expect(body({ dueDate: '2026-1-1' })).toBeNull()
  expect(body({ vendorGstin: '24AAACC4175D1Z' })).toBeNull()
  expect(body({ vendorGstin: '24aaacc4175d1z4' })).toEqual({ vendorGstin: '24AAACC4175D1Z4' })
  // The stored time is cut to its day for the form, and an emptied day goes out as null.
  expect(body({ dueDate: '' }, { ...BILL, dueDate: '2026-12-01T00:00:00Z' })).toEqual({
    dueDate: null,
  })
  const charged = { ...BILL, contractProjectId: 'wall' }
  expect(body({ project: 'shed' }, charged)).toEqual({ contractProjectId: 'shed' })
  expect(body({ project: '' }, charged)).toEqual({ contractProjectId: null })
  // The clause "owner" is the one a correction begins with when the bill is not blocked.
  expect(body({ itcDecision: 'BLOCK' })).toEqual({ itcDecision: 'BLOCK', itcClause: 'owner' })
  // Under reverse charge a changed decision is left out, so nothing remains to send.
  expect(body({ itcDecision: 'BLOCK' }, { ...BILL, reverseCharge: true })).toBeNull()
  const blocked = { ...BILL, itcDecision: 'BLOCK', itcBlockedClause: '17(5)(a)' } as const
  expect(body({ itcDecision: null }, blocked)).toEqual({ itcDecision: null })
  expect(body({ itcClause: '17(5)(g)' }, blocked)).toMatchObject({ itcClause: '17(5)(g)' })
})

test('every piece needs a number, the free ones too', () => {
  // 5 bought and 1 free make 6; below, 2 units of 10 make 20, and 2.5 is no whole number of
  // pieces.
  const line = { quantity: '5', freeQuantity: '1', unitFactor: null }
  expect(linePieces(line)).toBe(6)
  expect(linePieces({ quantity: '2', unitFactor: '10' })).toBe(20)
  expect(linePieces({ quantity: '2.5' })).toBeNull()
})
