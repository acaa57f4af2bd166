/*
 * Checks the rules applied around the priced lines: rounding the bill, collecting TCS, leaving out
 * tax that others pay, and holding a line against MRP, lowest price and cost. Most cases sit right
 * at a limit, one paisa or one day to either side.
 */
import { expect, it } from 'vitest'
import { billRoundOffPaise } from './computeBill'
import { computeLine } from './computeLine'
import { isBelowMinPrice, lineCostPaise, offMrpPaise, overMrpPaise } from './lineChecks'
import { payableLinesTotalPaise, recipientTaxPaise, supplierTaxPaise } from './reverseCharge'
import { billTcsFor, billTcsPaise, resolveTcs } from './tcs'

it('rounds bills of ten rupees and more', () => {
  // A half goes up, also below zero: 1050 becomes 1100, and -1250 becomes -1200.
  expect([999, 1049, 1050, -1250].map(billRoundOffPaise)).toEqual([0, -49, 50, 50])
})

it('collects TCS by section, day and threshold', () => {
  const day = '2026-01-01'
  expect(billTcsPaise(100_000_000, 100, '206C(1F)', day)).toBe(0)
  // One paisa past the threshold, the whole amount bears the tax, not just the excess.
  expect(billTcsPaise(100_000_001, 100, '206C(1F)', day)).toBe(1_000_000)
  // 0.1 % is 150 paise, rounded to 200. `toString` exists on every plain object, so a careless
  // lookup by section would find it.
  expect(billTcsPaise(150_000, 10, 'toString', day)).toBe(200)
  // 149.999 paise must be rounded once: going to 150 first would end at 200.
  expect(billTcsPaise(149_999, 10, null, day)).toBe(100)
  expect(billTcsPaise(150_000, 10, '206C(1H)', '2025-03-31')).toBe(200)
  expect(billTcsPaise(150_000, 10, '206C(1H)', '2025-04-01')).toBe(0)
})

it('takes the TCS rate of the bill, else the party’s, else the shop’s', () => {
  const shop = { tcsRateBps: 10, tcsSection: 'OTHER' }
  const party = { tcsRateBps: 100, tcsSection: null }
  expect(resolveTcs({ rateBps: 0 }, party, shop)).toEqual({ rateBps: 0, section: 'OTHER' })
  expect(resolveTcs({}, party, shop)).toEqual({ rateBps: 100, section: 'OTHER' })
  // Without a rate of its own, the party's section is ignored too, so rate and section both come
  // from the shop.
  expect(resolveTcs({}, { tcsRateBps: null, tcsSection: '206C(1)' }, shop)).toEqual({
    rateBps: 10,
    section: 'OTHER',
  })
  // 20:00 UTC is already 01:30 of the next day in India, and that day counts.
  expect(billTcsFor({}, null, null, Date.parse('2026-03-31T20:00:00Z'))).toEqual({
    rateBps: 0,
    section: null,
    dayIso: '2026-04-01',
  })
})

it('leaves out the tax that the buyer or an operator pays', () => {
  const bill = { totalTaxPaise: 1800, cessPaise: 200 }
  const operator = { ...bill, ecoGstin: '24AAAAA0000A1Z5' }
  for (const paidByOthers of [{ ...bill, reverseCharge: true }, operator]) {
    expect(recipientTaxPaise(paidByOthers)).toBe(2000)
    expect(supplierTaxPaise(paidByOthers)).toBe(0)
    expect(payableLinesTotalPaise(12_000, paidByOthers)).toBe(10_000)
  }
  expect(payableLinesTotalPaise(12_000, { ...bill, ecoGstin: '' })).toBe(12_000)
})

it('holds a line against MRP, lowest price and cost, pack by pack', () => {
  const line = { qtyMillis: 2000, unitPricePaise: 110_000, gstRateBps: 1800 }
  const inside = computeLine({ ...line, priceIncludesTax: true })
  const onTop = computeLine(line)
  // Two packs of twelve make 24 pieces, 240,000 paise at MRP. With tax inside, the line costs
  // 220,000; with 18 % on top, 259,600.
  expect(offMrpPaise(10_000, 2000, 12_000, inside, true)).toBe(20_000)
  expect(offMrpPaise(10_000, 2000, 12_000, onTop, false)).toBe(0)
  expect(overMrpPaise(10_000, 2000, 12_000, inside, true)).toBe(0)
  expect(overMrpPaise(10_000, 2000, 12_000, onTop, false)).toBe(19_600)
  // 220,000 over 24 pieces is about 9166.67 each, between the two lowest prices tried.
  expect(isBelowMinPrice(220_000, 2000, 12_000, 9167)).toBe(true)
  expect(isBelowMinPrice(220_000, 2000, 12_000, 9166)).toBe(false)
  expect(isBelowMinPrice(0, 2000, 12_000, null)).toBe(false)
  expect([lineCostPaise(2000, 12_000, 5000), lineCostPaise(2000, 12_000, null)]).toEqual([
    120_000,
    null,
  ])
})
