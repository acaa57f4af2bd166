/*
 * Checks how the price of a set is spread over its lines, how a cloth shop's services are
 * recognised by name, and how IMEIs and whole quantities are read. The splits are priced with the
 * real computeLine, so its GST rounding is part of what is tested.
 */
import { expect, it } from 'vitest'
import { computeLine, type LineInput } from '#/billing/computeLine'
import { SAC_RE } from '#/billing/taxCodes'
import { alterationPick } from '#/masters/items/rules/alterationPick'
import { alterationChoices, garmentSacFor, garmentServiceBody } from './garmentServices'
import { imeisFromScan, pickImei, wholePieces } from './imei'
import { kitDiscounts } from './kitDiscounts'

/**
 * One piece, as quantities are in thousandths, and free of GST unless the case says otherwise.
 */
const book = (unitPricePaise: number, more: Partial<LineInput> = {}): LineInput => ({
  qtyMillis: 1000,
  unitPricePaise,
  gstRateBps: 0,
  ...more,
})

it('spreads the price of a set over its books', () => {
  const split = (price: number, ...lines: LineInput[]) => kitDiscounts(lines, price, computeLine)
  const two = [book(10_000), book(5000)]
  // The 3000 paise off are shared 2 to 1, like the list prices.
  expect(split(12_000, ...two)).toEqual({
    discounts: [2000, 1000],
    listPaise: 15_000,
    payPaise: 12_000,
  })
  // 4999 off would be 3332.67 and 1666.33; the shares are whole paise and still add up to 4999.
  expect(split(10_001, ...two).discounts).toEqual([3333, 1666])
  // A price that is not below the list, is negative or has a fraction changes nothing: the list
  // price is paid.
  for (const price of [15_000, 20_000, -1, 0.5]) {
    expect(split(price, ...two)).toMatchObject({ discounts: [0, 0], payPaise: 15_000 })
  }
  expect(split(0, book(0)).payPaise).toBe(0)

  // With GST on top, a smaller discount lowers the total by the same.
  const added = split(11_200 - 624, book(10_000, { gstRateBps: 1200 }))
  // 557 off leaves 9443, and 12% on that is 1133, which makes 10,576: the total falls by 624.
  expect(added).toMatchObject({ discounts: [557], payPaise: 10_576 })
  const inside = book(11_200, { gstRateBps: 1200, priceIncludesTax: true })
  // With GST inside the price, the discount lowers the total one for one.
  expect(split(10_576, inside).discounts).toEqual([624])
})

it('meets the price of a set to the paisa or two, whatever the rates', () => {
  // The prices follow from the seed, so a failing case comes back on each run; rates and
  // tax-inclusive lines are mixed within a set.
  for (let seed = 1; seed <= 300; seed++) {
    const lines = [1, 2, 3, 4].map((n) =>
      book(100 + ((seed * 7919 * n) % 50_000), {
        gstRateBps: [0, 500, 1200, 1800][(seed + n) % 4] ?? 0,
        priceIncludesTax: (seed + n) % 3 === 0,
      }),
    )
    // -1 is refused as a price, so this call only serves to learn the list total.
    const { listPaise } = kitDiscounts(lines, -1, computeLine)
    // Rounded down because a fraction would be refused and the full list price paid.
    const price = Math.floor(listPaise * 0.83)
    const { payPaise, discounts } = kitDiscounts(lines, price, computeLine)
    // Only the discount of the largest line is corrected, in steps of up to three paise, so a
    // small gap can remain.
    expect(Math.abs(payPaise - price)).toBeLessThanOrEqual(2)
    expect(Math.min(...discounts)).toBeGreaterThanOrEqual(0)
  }
})

it('recognises a cloth shop’s own services in three languages', () => {
  // All but the id and name is empty, so that recognition rests on the name.
  const named = (...names: string[]) =>
    names.map((name) => ({
      id: name,
      name,
      sku: null,
      sacCode: null,
      unit: null,
      sellingPricePaise: null,
      defaultGstRateBps: null,
      isGstExempt: false,
      gstRateChanges: null,
    }))
  expect(alterationChoices(null).offer).toHaveLength(2)
  // One service whose name has both words covers both kinds, and nothing is left to offer.
  const both = alterationChoices(named('Tailoring and alteration', 'Delivery'))
  expect([both.saved.length, both.offer.length]).toEqual([1, 0])
  expect(alterationChoices(named('सिलाई')).offer.map(({ sac }) => sac)).toEqual(['998723'])
  expect(alterationPick(named('TAILORING', 'Delivery'))).toMatchObject({ kind: 'one' })
  // Two services that fit leave the choice open.
  expect(alterationPick(named('Tailoring', 'Alteration')).kind).toBe('open')
  // As they are suggested, in each language: measured stitching is never the alteration.
  for (const [measured, altered] of [
    ["Stitching to measure (customer's cloth)", 'Alteration / repair of a garment'],
    ['नाप से सिलाई (ग्राहक का कपड़ा)', 'कपड़े का ऑल्टरेशन / मरम्मत'],
    ['માપ પ્રમાણે સિલાઈ (ગ્રાહકનું કાપડ)', 'કપડાનું ઑલ્ટરેશન / સમારકામ'],
  ] as const) {
    expect(alterationPick(named(measured)).kind, measured).toBe('open')
    const picked = { kind: 'one', service: { name: altered } }
    expect(alterationPick(named(measured, altered)), altered).toMatchObject(picked)
  }
  const [stitching] = alterationChoices(null).offer
  const body = stitching && garmentServiceBody(stitching)
  expect(body).not.toHaveProperty('defaultGstRateBps')
  expect(garmentSacFor(body?.name ?? '')).toBe('998822')
  // Of these, four and six digits pass; five digits or a blank between them do not.
  expect(['9988', '998822', '99882', '99 88'].map((sac) => SAC_RE.test(sac))).toEqual([
    true,
    true,
    false,
    false,
  ])
})

it('finds the IMEI among the other numbers on a phone’s box', () => {
  const [first, second] = ['490154203237518', '356938035643809']
  const box = `IMEI1:${first} IMEI2:${second} EAN 8901234567890 ${first}`
  // The 13-digit EAN is passed over and the repeated IMEI is listed once.
  expect(imeisFromScan(box)).toEqual([first, second])
  expect(pickImei(box, [first])).toEqual({ imei: second })
  expect(pickImei(box, [first, second])).toEqual({ miss: 'taken' })
  // Sixteen digits are not cut down to a fitting fifteen.
  expect(pickImei(`${first}1`, [])).toEqual({ miss: 'notImei' })
  // Only the last digit, the check digit, differs from a valid IMEI.
  expect(pickImei('490154203237519', [])).toEqual({ miss: 'notImei' })
  // Up to three decimals are accepted if they are zeros; '3.0000' has one too many. '0' gives 0,
  // not null.
  expect(['3', '3.000', '0', '3.0000', '3.5', '-3', ''].map(wholePieces)).toEqual([
    3,
    3,
    0,
    null,
    null,
    null,
    null,
  ])
})
