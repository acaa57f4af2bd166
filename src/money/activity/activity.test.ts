/*
 * Checks how recent bills and payments merge into one list, how a moment is worded as a day and
 * time, and how collection speed is compared with the period before.
 */
import { expect, it } from 'vitest'
import { collectionNote } from '../dues/rules/collectionNote'
import { localActivity } from './rules/localActivity'
import { whenLabel } from './whenLabel'

it('tells the newest of both kinds, a bill before its payment', () => {
  const bills = [3, 1].map((at) => ({
    id: `b${at}`,
    number: null,
    at,
    totalPaise: 1,
    partyName: null,
  }))
  const payments = [3, 2].map((at) => ({ id: `p${at}`, at, amountPaise: 1, partyName: null }))
  // Both kinds have an entry at 3, and the bill goes first. The limit of 3 then drops the oldest
  // of the four, `b1`.
  expect(localActivity(bills, payments, 3).map(({ id }) => id)).toEqual([
    'inv-b3',
    'pay-p3',
    'pay-p2',
  ])
})

it.each([
  ['2026-12-22T18:20:00Z', 'Yesterday, 11:50 PM'],
  ['2026-12-22T18:35:00Z', 'Today, 12:05 AM'],
  ['2026-12-19T06:30:00Z', '19 Dec, 12:00 PM'],
])('at ten past midnight in India, %s is %s', (at, label) => {
  // 18:40 UTC is 00:10 on 23 December in India, so 18:20 UTC, twenty minutes earlier, already
  // belongs to yesterday.
  expect(whenLabel(at, '2026-12-22T18:40:00Z')).toBe(label)
})

it.each([
  [[12, 4, 15, 3], '3 days faster than last period'],
  [[13, 4, 12, 3], '1 day slower than last period'],
  [[12, 4, 12, 3], 'Same as last period'],
  [[12, 2, 15, 9], 'Over 2 payments — too few to compare'],
  [[null, 0, null, 0], 'No payments in this period yet'],
] as const)('says how fast customers pay: %j', ([days, count, before, countBefore], note) => {
  expect(
    collectionNote({
      avgCollectionDays: days,
      collectionSampleCount: count,
      priorAvgCollectionDays: before,
      priorCollectionSampleCount: countBefore,
    }),
  ).toBe(note)
})
