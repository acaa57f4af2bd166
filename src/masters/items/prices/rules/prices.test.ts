/*
 * Pins down the pure rules behind the price list screens: reading percents and quantities,
 * checking a rate card, placing a season in India's days, choosing the list for a bill and working
 * out what a customer pays. The functions are called directly with plain values, and the cases sit
 * mostly at the edges, where a small change to a rule would show.
 */
import { expect, it } from 'vitest'
import type { PriceListRecord } from '../client'
import { customerPays } from './customerPays'
import { fromQuantity } from './fromQuantity'
import { bpsToPercent, percentToBps, rateCardPayload } from './rateCard'
import { indiaDayOfIso, listForBill, seasonPayload, seasonState } from './season'

it('reads a percent as it is typed, and writes it as short as it can be', () => {
  // A comma works as the decimal point, and two decimals are the limit: 12.05 is 1205 basis
  // points, while 12.345 is refused and not rounded.
  const read = ['12.5', '12,5', '12.05', '007', '100', '100.01', '12.345', '-1', '12%', '.', '1000']
  expect(read.map(percentToBps)).toEqual([
    1250,
    1250,
    1205,
    700,
    10_000,
    null,
    null,
    null,
    null,
    null,
    null,
  ])
  expect([1250, 1205, 1210, 1200, 5, 10_000].map(bpsToPercent)).toEqual([
    '12.5',
    '12.05',
    '12.1',
    '12',
    '0.05',
    '100',
  ])
  // Called through an arrow function because map also passes the index, which would land in
  // digits: 999999 stands at index 4 and would be refused as too long.
  expect(['0', '', '1.5', '001', '999999', '1000000'].map((text) => fromQuantity(text))).toEqual([
    null,
    null,
    null,
    1,
    999_999,
    null,
  ])
})

it('takes a rate card whose brands are each named once', () => {
  const row = (brand: string, percent: string) => ({ brand, percent })
  expect(rateCardPayload(' ', [row('', ' '), row(' Surya   Pens', '5')])).toEqual({
    ok: true,
    defaultOffBps: null,
    brandOffs: [{ brand: 'Surya Pens', offBps: 500 }],
  })
  // The cases are a brand without a percent, a percent without a brand, a name of 61 letters, and
  // one brand given twice, differing in capitals and spaces only.
  const wrong = { ok: false, problem: 'brand' }
  for (const rows of [
    [row('Surya', '')],
    [row('', '5')],
    [row('x'.repeat(61), '5')],
    [row('Surya Pens', '5'), row('surya  pens', '7')],
  ]) {
    expect(rateCardPayload('', rows)).toEqual(wrong)
  }
  expect(rateCardPayload('101', [])).toEqual({ ok: false, problem: 'all' })
})

it('knows the days of a season in India, both ends included', () => {
  const season = seasonPayload(true, '2026-11-01', ' 2026-11-05 ')
  expect(season).toEqual({
    ok: true,
    body: {
      festival: true,
      validFrom: '2026-11-01T00:00:00+05:30',
      validTo: '2026-11-05T23:59:59.999+05:30',
    },
  })
  const body = season.ok ? season.body : {}
  const days = ['2026-10-31', '2026-11-01', '2026-11-05', '2026-11-06']
  expect(days.map((day) => seasonState(body, day))).toEqual(['before', 'on', 'on', 'over'])
  expect(seasonState({ ...body, festival: false }, '2026-11-03')).toBe('off')
  expect(indiaDayOfIso('2026-10-31T18:30:00.000Z')).toBe('2026-11-01')
  // 2026 has no 29 February, and 2026-1-5 lacks its zeros. Both days are bad here, and the first
  // is the one reported.
  for (const day of ['2026-02-29', '2026-1-5', '']) {
    expect(seasonPayload(true, day, day)).toEqual({ ok: false, problem: 'from' })
  }
  expect(seasonPayload(false, '', '').ok).toBe(true)
  expect(seasonPayload(false, '2026-11-05', '2026-11-01')).toEqual({ ok: false, problem: 'order' })
})

it('starts a bill with the customer’s own list, else with the season that began last', () => {
  // Without a start day the list gets no season; with one, the season runs to 30 November, so the
  // seasons below overlap.
  const list = (id: string, from = '', more: Partial<PriceListRecord> = {}): PriceListRecord => {
    const season = seasonPayload(from !== '', from, from && '2026-11-30')
    return { id, name: id, itemCount: 0, isActive: true, ...(season.ok && season.body), ...more }
  }
  const lists = [
    list('own'),
    list('off', '', { isActive: false }),
    list('month', '2026-11-01'),
    list('week', '2026-11-10'),
    list('later', '2026-11-20'),
  ]
  const listOn = (own: string | null, day: string) => listForBill(lists, own, day)?.id
  expect(listOn('own', '2026-11-12')).toBe('own')
  // The customer's own list is switched off, so a season decides. On the 12th both "month" and
  // "week" run, and "week" began later; "later" has not begun.
  expect(listOn('off', '2026-11-12')).toBe('week')
  expect(listOn(null, '2026-11-03')).toBe('month')
  expect(listOn('gone', '2026-10-31')).toBeUndefined()
})

it('says what a customer pays at a price of the list, and that it is more than without it', () => {
  const tax = { gstRateBps: 1800, cessRateBps: 0, slabs: null }
  const belt = { pricePaise: 599_00, isGstInPrice: true, tax }
  // 250.00 plus 18 % is 295.00, while the own price of 599.00 already has its tax in it.
  expect(customerPays(250_00, belt)).toEqual({ paysPaise: 295_00, ownPaise: 599_00, isMore: false })
  expect(customerPays(549_00, belt)).toMatchObject({ paysPaise: 647_82, isMore: true })
  // Without tax in it, the own price comes to 706.82, which is above the 647.82 of the list.
  expect(customerPays(549_00, { ...belt, isGstInPrice: false })).toMatchObject({ isMore: false })
  // A shirt of up to ₹2,500 bears 5 %, a dearer one 18 %.
  const slabs = [{ upToPaise: 2500_00, rateBps: 500 }, { rateBps: 1800 }]
  const shirt = { ...belt, pricePaise: null, tax: { ...tax, slabs } }
  // The limit belongs to the lower slab: 2500 plus 5 % is 2625, and 2600 plus 18 % is 3068.
  expect([2500_00, 2600_00].map((paise) => customerPays(paise, shirt).paysPaise)).toEqual([
    2625_00, 3068_00,
  ])
})
