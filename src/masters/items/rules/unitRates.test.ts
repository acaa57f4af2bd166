import { expect, it } from 'vitest'
import { computeLine } from '#/billing/computeLine'
import { offMrpPaise, overMrpPaise } from '#/billing/lineChecks'
import { rowMrp } from './unitRates'

const ITEM = { unitRates: [], mrpPaise: null }
const STRIP = { mrpPaise: 48_00, packMillis: 15_000 }

it.each([
  ['a tablet', 1000, 4_00, { off: 0, over: 80 }],
  ['the strip', 15_000, 45_00, { off: 3_00, over: 0 }],
])('counts the MRP of a strip for %s', (_, factor, unitPricePaise, expected) => {
  const amounts = computeLine({ qtyMillis: 1000, unitPricePaise, gstRateBps: 0 })
  const { mrpPaise, factorMillis } = rowMrp(ITEM, null, factor, STRIP)
  expect({
    off: offMrpPaise(mrpPaise, 1000, factorMillis, amounts, true),
    over: overMrpPaise(mrpPaise, 1000, factorMillis, amounts, true),
  }).toEqual(expected)
})
