/*
 * Tests how a line gets its GST rate before it is priced: by the day, by price slabs, by the
 * margin on used goods and by the land in a flat. The constants are shared by the tests: two dated
 * rate changes, and clothes slabs that go from 5 to 18 per cent above 250,000 paise.
 */
import { expect, it } from 'vitest'
import { computeLine } from './computeLine'
import { landDeductionApplies, landOf, landPart } from './landDeduction'
import { slabPicked, withSlabRate, type PriceSlab } from './priceSlabs'
import { slabMoveKey, slabMoveSentences } from './slabMoves'
import { hsnNeedsSlabs, itemTaxInput, slabsUnread } from './taxInput'
import { trf } from '../i18n/tr'

const CUT = { from: '2025-09-22', rateBps: 1200, exempt: false, notification: null }
const EXEMPT = { from: '2026-04-01', rateBps: 1800, exempt: true, notification: null }
const CLOTHES: PriceSlab[] = [{ upToPaise: 250_000, rateBps: 500 }, { rateBps: 1800 }]

it('taxes an item by the rates of the day', () => {
  const item = {
    gstRateBps: 1200,
    cessRateBps: 100,
    ownGstRateBps: 500,
    ownCessRateBps: 100,
    gstRateChanges: [CUT, EXEMPT],
    gstRateSlabs: null,
  }
  // Gives [GST, cess], or null where the item cannot be billed.
  const rates = (day?: string) => {
    const input = itemTaxInput(item, false, day)
    return input && [input.gstRateBps, input.cessRateBps]
  }
  // Before the first change the stored rate of 500 holds, not the 1200 of today; without a day it
  // is today's rate. The exempt change clears the cess too.
  expect(rates('2025-09-21')).toEqual([500, 100])
  expect(rates('2025-09-22')).toEqual([1200, 100])
  expect(rates('2026-04-01')).toEqual([0, 0])
  expect(rates()).toEqual([1200, 100])
  const clothes = { ...item, gstRateSlabs: CLOTHES }
  expect(itemTaxInput(clothes, false, '2026-03-31')?.slabs).toBe(CLOTHES)
  // Slabs kept here would put a rate back on an exempt item.
  expect(itemTaxInput(clothes, false, '2026-04-01')?.slabs).toBeNull()
  expect(itemTaxInput(item, true)).toEqual({ gstRateBps: 0, cessRateBps: 0, slabs: null })
  // A null own rate means no rate and gives null; an own rate left undefined falls back to
  // gstRateBps, as the last case shows.
  expect(itemTaxInput({ ...item, ownGstRateBps: null }, false, '2025-01-01')).toBeNull()
  expect(itemTaxInput({ gstRateBps: null, cessRateBps: 0 }, false)).toBeNull()
  expect(itemTaxInput({ gstRateBps: 500 }, false, '2025-01-01')?.gstRateBps).toBe(500)
})

it('knows which goods are priced by slabs, and whether these have been read', () => {
  // Dots and spaces are ignored. 6305 lies between listed prefixes without being one.
  expect(['6109.10', '6305', '6307 90', '', null].map(hsnNeedsSlabs)).toEqual([
    true,
    false,
    true,
    false,
    false,
  ])
  // Undefined means not read yet, null means read and none there.
  expect(slabsUnread({ hsnCode: '6109' })).toBe(true)
  expect(slabsUnread({ hsnCode: '6109', gstRateSlabs: null })).toBe(false)
})

const rateOf = (unitPricePaise: number, inclusive = false, factorMillis = 1000) =>
  withSlabRate(
    { qtyMillis: 1000, unitPricePaise, gstRateBps: 1200, priceIncludesTax: inclusive },
    CLOTHES,
    factorMillis,
  ).gstRateBps

it('finds the slab by the taxable value of one piece', () => {
  // The limit belongs to the lower slab: one paisa more moves the piece to 1800.
  expect([rateOf(250_000), rateOf(250_001)]).toEqual([500, 1800])
  // 2625.00 with 5 per cent inside is just 2500.00 without.
  expect([rateOf(262_500, true), rateOf(262_502, true)]).toEqual([500, 1800])
  // A box of 12 at 3,000,000 paise is 250,000 a piece, which is still in the first slab.
  expect(rateOf(3_000_000, false, 12_000)).toBe(500)
  // A price above the last limit keeps the last slab's rate.
  const capped = [{ upToPaise: 100, rateBps: 500 }]
  const line = { qtyMillis: 1000, unitPricePaise: 101, gstRateBps: 0 }
  expect(withSlabRate(line, capped).gstRateBps).toBe(500)
  // Without slabs the very same line object comes back.
  expect(withSlabRate(line, [])).toBe(line)
  const shirt = withSlabRate({ ...line, unitPricePaise: 260_000 }, CLOTHES)
  expect([shirt.gstRateBps, slabPicked(shirt, 10_000).gstRateBps]).toEqual([1800, 500])
})

it('keeps the margin rate of a used coat, whatever its slabs say', () => {
  const part = landPart(
    {
      product: { hsnCode: '6201', gstVariant: null },
      tradeFields: { uMarginCostRs: '1000', uMarginItc: true },
    },
    false,
  )
  // Tax falls on the margin: 150,000 less the cost of 100,000 leaves 50,000, and 18 per cent of it
  // is 9000. The slabs would have given 5 per cent.
  const line = { qtyMillis: 1000, unitPricePaise: 150_000, gstRateBps: 500, ...part }
  const amounts = computeLine(withSlabRate(line, CLOTHES))
  expect([amounts.taxablePaise, amounts.taxPaise]).toEqual([50_000, 9000])
})

it('leaves out the land of a promoter’s flat', () => {
  expect(landDeductionApplies('995411', 'promoter_other')).toBe(true)
  expect(landDeductionApplies('995412', 'promoter_commercial')).toBe(true)
  expect(landDeductionApplies('995411', undefined)).toBe(false)
  expect(landDeductionApplies('9972', 'promoter_other')).toBe(false)
  // A third, rounded to whole paise: 200 / 3 = 66.67 gives 67. A negative amount gives 0.
  expect([100, 200, -5].map(landOf)).toEqual([33, 67, 0])
  const flat = { service: { sacCode: '995411', gstVariant: 'promoter_affordable' } }
  expect(landPart(flat, false)).toEqual({ landDeduction: true })
  expect(landPart(flat, true)).toEqual({})
})

it('says which line a discount moved', () => {
  // 250 basis points must print as 2.5%, and a line without a name as a dash.
  const moves = [{ index: 0, fromBps: 250, toBps: 1800 }]
  expect(slabMoveKey([...moves, { index: 2, fromBps: 500, toBps: 0 }])).toBe('0:250>1800,2:500>0')
  expect(slabMoveSentences(moves, () => undefined, trf)[0]).toMatch(
    / moves - from 2.5% GST to 18% /,
  )
})
