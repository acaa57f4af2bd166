import { expect, it } from 'vitest'
import { fineWeightMg } from '#/desks/vehicles/oldItems/rules/fineWeight'
import { oldGoldEstimate } from './oldGoldEstimate'
import { isSamePurity, purityBps } from './purity'

it.each(['22', '22K', '22 carat', '22kt', '916', '91.6'])(
  'reads "%s" as 22 carats, for a goldsmith as on a bill',
  (purity) => {
    const given = { weightInMg: 25_000, meltLossMg: null, purity, testPurityBps: null }
    expect(fineWeightMg(given)).toBe(22_900)
    const row = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 11_840_00, rateDay: '2026-12-24' }
    const old = { oldMetal: 'GOLD', oldPurity: purity, oldWt: '5', oldDeduct: '3' }
    const value = oldGoldEstimate(old, { items: [row], buyingItems: [] })
    expect(value?.valuePaise).toBe(57_424_00)
  },
)

it.each([
  ['24', 10_000],
  ['9K', 3_750],
  ['999', 9_990],
  ['92.5', 9_250],
  ['80', 8_000],
  ['9', null],
  ['22.5', null],
  ['25K', null],
  ['KDM', null],
])('reads "%s" as %s', (mark, bps) => {
  expect(purityBps(mark)).toBe(bps)
})

it('knows a purity without a number by its name alone', () => {
  expect([isSamePurity('kdm', 'KDM '), isSamePurity('KDM', 'BIS')]).toEqual([true, false])
})
