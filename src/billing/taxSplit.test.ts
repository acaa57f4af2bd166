/*
 * Tests the GST split from the place of supply to the heads on a bill, and the reading of those
 * heads from server records. Two states decide between CGST with a state share and IGST alone, and
 * amounts must add up to the tax to the paisa.
 */
import { expect, it } from 'vitest'
import { isIntraStateSupply, placeOfSupplyFor, stateOfGstin } from './placeOfSupply'
import { splitBill, splitLineTax } from './taxSplit'
import { gstPaiseOf, readTaxLines } from './taxLines'

it('finds the place of supply', () => {
  // The GSTIN's first two digits win, then the third argument, then the second.
  expect(placeOfSupplyFor(' 27ABCDE1234F1Z5', '24', '29')).toBe('27')
  expect(placeOfSupplyFor(null, '24', ' 29 ')).toBe('29')
  expect(placeOfSupplyFor('', '24', '')).toBe('24')
  expect([stateOfGstin('27abc'), stateOfGstin('271'), stateOfGstin(null)]).toEqual([
    '27',
    null,
    null,
  ])
})

it('treats exports and special economic zones as inter-state', () => {
  expect(isIntraStateSupply('24', '24')).toBe(true)
  expect(isIntraStateSupply('24', '24', 'SEZ')).toBe(false)
  expect(isIntraStateSupply('', '')).toBe(false)
  // Same state on both sides, yet the zone makes it IGST.
  const toZone = splitBill([{ taxPaise: 101, gstRateBps: 1800 }], '24', '24', 'TAX_INVOICE', 'SEZ')
  expect(toZone).toMatchObject({ intraState: false, totals: { cgstPaise: 0, igstPaise: 101 } })
})

it('gives the odd paisa to the centre', () => {
  // For a negative tax the state's half is rounded down: -101 gives -51, and the centre gets the
  // remaining -50.
  for (const [tax, cgstPaise, sgstPaise] of [
    [101, 51, 50],
    [100, 50, 50],
    [1, 1, 0],
    [0, 0, 0],
    [-101, -50, -51],
  ] as const)
    expect(splitLineTax(tax, true)).toEqual({ cgstPaise, sgstPaise, igstPaise: 0 })
})

it('splits a bill by its place of supply', () => {
  // Halves are taken line by line: 51 + 1 and 50 + 0 make 52 and 50, where halving the sum of 102
  // would give 51 and 51.
  const lines = [
    { taxPaise: 101, gstRateBps: 25 },
    { taxPaise: 1, gstRateBps: 1800 },
  ]
  expect(splitBill(lines, '24', '24', 'BILL_OF_SUPPLY')).toBeNull()
  expect(splitBill(lines, '24', null, 'TAX_INVOICE')).toBeNull()
  const union = splitBill(lines, '04', '04', 'TAX_INVOICE')
  expect(union).toMatchObject({
    stateHead: 'UTGST',
    totals: { cgstPaise: 52, sgstPaise: 50, igstPaise: 0 },
  })
  expect(union?.lines[0]).toMatchObject({ cgstBps: 12.5, sgstBps: 12.5, igstBps: 0 })
  // The place is a union territory, but between states the head stays SGST, with nothing under it.
  expect(splitBill(lines, '24', '04', 'TAX_INVOICE')).toMatchObject({
    stateHead: 'SGST',
    totals: { cgstPaise: 0, sgstPaise: 0, igstPaise: 102 },
  })
})

it('reads the tax heads of old and new server lines', () => {
  expect(readTaxLines({ gstRateBps: 25, cgstPaise: 9, sgstPaise: 9, igstPaise: 0 })).toEqual([
    { head: 'CGST', rateBps: 12, amountPaise: 9 },
    { head: 'SGST', rateBps: 13, amountPaise: 9 },
  ])
  const taxLines = [
    { head: 'CGST', rateBps: 900, amountPaise: 90 },
    { head: 'UTGST', rateBps: 900, amountPaise: 90 },
    { head: 'CESS', rateBps: 100, amountPaise: 20 },
  ] as const
  // 90 + 90 without the cess; the old cgstPaise field is ignored beside taxLines.
  expect(gstPaiseOf({ taxLines, cgstPaise: 7 })).toBe(180)
})
