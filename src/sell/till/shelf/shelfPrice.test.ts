/*
 * Prices one medicine from the local database on both sides of a whole strip of 15, first through
 * shelfPrice for a total, then through packPaise for a single tablet.
 */
import { beforeEach, expect, it } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { packPaise } from './packPrice'
import { shelfPrice } from './shelfPrice'

beforeEach(() => database.reset())

const PHARMACY = {
  supplyBill: false,
  roundOn: false,
  online: true,
  inclusiveDefault: true,
  evenTax: true,
  isPharmacy: true,
}

it('asks for tablets what their strip costs, from a whole strip on, with GST in its price or on top', async () => {
  const strip = { unit: 'STRIP', factor: '15', ratePaise: 61_75, mrpPaise: 61_75 }
  const amlo = await addProduct({
    name: 'Amlo',
    hsnCode: '3004',
    unit: 'PCS',
    gstRateBps: 500,
    sellingPricePaise: 5_00,
    pricing: { unitRates: [strip] },
  })
  // 14 tablets stay at ₹5.00 each; from 15 on each costs ₹61.75 / 15, cut to ₹4.11, so 17 come to
  // ₹69.87. With GST on top, ₹64.84 / 15 is cut to ₹4.32.
  const costs = (inclusiveDefault: boolean) =>
    ['14', '15', '17'].map((qty) => shelfPrice(amlo, { ...PHARMACY, inclusiveDefault }, qty))
  // The law forbids more than the ₹61.75 on the strip: 15 at ₹4.12 are ₹61.80.
  expect(costs(true)).toEqual([70_00, 61_65, 69_87])
  // ₹64.84 a strip.
  expect(costs(false)).toEqual([73_50, 64_80, 73_44])
  // A tenth less than the strip says, which is ₹55.58.
  expect(packPaise(amlo, PHARMACY, { qty: '30', pct: 10 })).toBe(3_70)
})
