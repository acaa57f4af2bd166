/*
 * Checks how an item's dated GST changes are read: which rate governs a day, which change comes
 * next, which slabs a form offers, and when the Indian day turns. The items built here default to
 * 1200, so gstRateOn answers 1200 until a change has begun.
 */
import { expect, it } from 'vitest'
import { gstRateOn, nextGstChange, slabsWith, type GstRateChange } from './gstRates'
import { indiaDay } from './indiaDay'

const change = (from: string, rateBps: number, exempt = false): GstRateChange => ({
  from,
  rateBps,
  exempt,
  notification: null,
})
const item = (...gstRateChanges: GstRateChange[]) => ({ defaultGstRateBps: 1200, gstRateChanges })

it('finds the rate in force on a day, whatever the order of the changes', () => {
  const cut = item(change('2025-09-22', 500))
  expect(gstRateOn(cut, '2025-09-21')).toEqual({ rateBps: 1200, exempt: false })
  expect(gstRateOn(cut, '2025-09-22')).toEqual({ rateBps: 500, exempt: false })
  // The later start stands first, so the change of 2025-09-01 must be passed over as older than
  // the one already taken.
  const mixed = item(change('2025-10-01', 500), change('2025-09-01', 1800))
  expect(gstRateOn(mixed, '2025-10-05').rateBps).toBe(500)
  expect(gstRateOn(item(change('2025-09-22', 1800, true)), '2026-01-01')).toEqual({
    rateBps: 0,
    exempt: true,
  })
  expect(
    gstRateOn({ defaultGstRateBps: null, gstRateChanges: null }, '2026-01-01').rateBps,
  ).toBeNull()
})

it('settles two changes of one day: the last governs, the first is announced', () => {
  // An equal start replaces the rate in force, while the coming change gives way only to a
  // strictly earlier one.
  const twice = item(change('2025-09-22', 500), change('2025-09-22', 1800))
  expect(gstRateOn(twice, '2025-09-22').rateBps).toBe(1800)
  expect(nextGstChange(twice, '2025-09-21')?.rateBps).toBe(500)
  expect(nextGstChange(twice, '2025-09-22')).toBeNull()
})

it('offers an old rate among the slabs', () => {
  expect(slabsWith(1200)).toEqual([0, 25, 150, 300, 500, 1200, 1800, 4000])
  expect(slabsWith(1800)).toHaveLength(7)
})

it('turns the day at midnight in India', () => {
  // 18:30 UTC is midnight in India, 5 hours 30 minutes ahead.
  expect(indiaDay('2025-03-31T18:29:59.999Z')).toBe('2025-03-31')
  expect(indiaDay(Date.parse('2025-03-31T18:30:00.000Z'))).toBe('2025-04-01')
})
