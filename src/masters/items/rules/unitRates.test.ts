/*
 * Checks which MRP a line is held to when the price is printed on a strip but the goods are
 * counted in tablets. The first test takes a batch that states its pack and follows the result of
 * `rowMrp` on into the discount and the overcharge. The second leaves the pack out, so
 * `printedPack` has to tell from the size of the typed price whether it belongs to the strip or to
 * one tablet.
 */
import { expect, it } from 'vitest'
import { computeLine } from '#/billing/computeLine'
import { offMrpPaise, overMrpPaise } from '#/billing/lineChecks'
import { rowMrp } from './unitRates'

/**
 * With no other units and no MRP of its own, the item offers nothing to fall back on, so the
 * result can come only from the batch.
 */
const ITEM = { unitRates: [], mrpPaise: null }
/**
 * 48 rupees for 15,000 thousandths, which is a strip of 15 tablets. Since the pack is given,
 * `printedPack` returns the batch as it is.
 */
const STRIP = { mrpPaise: 48_00, packMillis: 15_000 }

// A tablet's share is 4800 × 1000 / 15,000 = 320 paise, so a price of 400 is 80 over. The whole
// strip keeps 4800, so a price of 4500 is 300 off.
it.each([
  ['a tablet', 1000, 4_00, { off: 0, over: 80 }],
  ['the strip', 15_000, 45_00, { off: 3_00, over: 0 }],
])('counts the MRP of a strip for %s', (_, factor, unitPricePaise, expected) => {
  // A GST rate of 0 keeps tax out of the amounts, so the expected figures are plain differences
  // between price and MRP.
  const amounts = computeLine({ qtyMillis: 1000, unitPricePaise, gstRateBps: 0 })
  // The factor that comes back is 1000 and not the one passed in, because the MRP has already been
  // counted for the line's unit; using 15,000 again would count the strip fifteen times.
  const { mrpPaise, factorMillis } = rowMrp(ITEM, null, factor, STRIP)
  expect({
    off: offMrpPaise(mrpPaise, 1000, factorMillis, amounts, true),
    over: overMrpPaise(mrpPaise, 1000, factorMillis, amounts, true),
  }).toEqual(expected)
})

// A tablet sells at 412 paise, and the squares are compared: 412² × 15 = 2,546,160. A typed 6000
// has a square of 36,000,000, well above it, so it is the strip's and a tablet gets 6000 / 15 =
// 400. A typed 410 has 168,100, below it, so it is one tablet's and the strip comes to 410 × 15 =
// 6150.
it.each([
  ['its strip', 60_00, [4_00, 60_00]],
  ['one tablet', 4_10, [4_10, 61_50]],
])('counts the MRP that is typed for %s, where stock is in tablets', (_, mrpPaise, expected) => {
  // The strip has a selling rate but no MRP of its own; with one, `rowMrp` would return that for
  // the strip row in the second case. The factor is text, as in `UnitRate`.
  const unitRates = [{ unit: 'STRIP', factor: '15', ratePaise: 61_75, mrpPaise: null }]
  const item = { unit: 'PCS', unitRates, mrpPaise: null, sellingPricePaise: 4_12 }
  const printed = ['PCS', 'STRIP'].map((unit) => {
    // The MRP is passed without `packMillis`, which is what makes `printedPack` weigh it against
    // the selling price.
    const row = rowMrp(item, unit, unit === 'PCS' ? 1000 : 15_000, { mrpPaise })
    // `rowMrp` answers in two shapes: an MRP already counted for the unit with a factor of 1000,
    // or the MRP of one tablet with the unit's own factor. Multiplying the two brings both to the
    // price of the whole unit: 410 × 15,000 / 1000 = 6150.
    return ((row.mrpPaise ?? 0) * row.factorMillis) / 1000
  })
  expect(printed).toEqual(expected)
})
