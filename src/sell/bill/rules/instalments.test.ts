/*
 * Checks the instalment plan from a bill's header to its dated rows and the day by which all is
 * paid, and then how liquor lines are kept apart from food.
 */
import { expect, it } from 'vitest'
import { isDay, nextInstalment, paidOffBy, planOf, rowsOf, scheduleOf } from './instalments'
import { liquorStop, liquorTotalPaise, splitLiquor } from './liquorBand'

it('plans monthly instalments from the bill’s header', () => {
  const plan = (header: Record<string, string>, day = '2025-01-31') => planOf(header, day)
  expect(plan({ instalments: '5' })).toBeNull()
  expect(plan({ instalments: '6' })).toEqual({ count: 6, firstOn: '2025-02-28' })
  // A first day before the bill's own gives way to the usual one, a month after the bill, cut to
  // the end of February.
  expect(plan({ instalments: '6', firstInstalmentOn: '2025-01-30' })?.firstOn).toBe('2025-02-28')
  expect(plan({ instalments: '6', firstInstalmentOn: '2025-03-05' })?.firstOn).toBe('2025-03-05')
  expect(plan({ instalments: '6' }, '2025-02-29')).toBeNull()
  expect(['2024-02-29', '2025-02-29', '2025-04-31', '2025-4-3', null].map(isDay)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ])
})

it('divides the total to the last paisa, and comes back to the 31st', () => {
  const schedule = scheduleOf(1000, { count: 3, firstOn: '2025-01-31' })
  // 1000 over 3 is 333 with 1 left over, and the first instalment takes it.
  expect(schedule.map(({ amountPaise }) => amountPaise)).toEqual([334, 333, 333])
  // A total below zero asks for nothing. Each day is counted from the first one, since stepping on
  // from 28 February would lose the 31st.
  const days = scheduleOf(-5, { count: 4, firstOn: '2025-01-31' })
  expect(days.map(({ dueOn, amountPaise }) => [dueOn, amountPaise])).toEqual([
    ['2025-01-31', 0],
    ['2025-02-28', 0],
    ['2025-03-31', 0],
    ['2025-04-30', 0],
  ])
  const rows = (paid: number, today: string) => rowsOf(schedule, paid, today)
  const states = (paid: number, today: string) => rows(paid, today).map(({ state }) => state)
  // Payments fill the instalments in order: 400 covers the first 334 and leaves 66 for the second,
  // which is due on 28 February. From that day on its date decides the state, though part of it is
  // paid.
  expect(states(400, '2025-02-01')).toEqual(['PAID', 'PART', 'UPCOMING'])
  expect(states(400, '2025-02-28')).toEqual(['PAID', 'DUE_TODAY', 'UPCOMING'])
  expect(states(400, '2025-03-01')).toEqual(['PAID', 'OVERDUE', 'UPCOMING'])
  expect(nextInstalment(rows(400, '2025-02-01'))).toMatchObject({
    no: 2,
    paidPaise: 66,
    leftPaise: 267,
  })
  expect(nextInstalment(rows(1000, '2025-02-01'))).toBeNull()
})

it('waits for the harvest, when it comes after the bill, or for the last instalment', () => {
  const day = '2025-01-31'
  expect(paidOffBy({ harvestOn: '2025-04-01' }, day)).toBe('2025-04-01')
  expect(paidOffBy({ harvestOn: day }, day)).toBeNull()
  // The first day falls on 28 February, so the later ones keep the 28th and do not return to the
  // bill's 31st.
  expect(paidOffBy({ instalments: '3' }, day)).toBe('2025-04-28')
})

it('bills liquor apart, and in a bar alone', () => {
  const lines = [
    { isLiquor: true, taxableAmountPaise: 500 },
    { isLiquor: false, taxableAmountPaise: 70 },
    { isLiquor: true, taxableAmountPaise: null },
  ]
  expect(splitLiquor(lines).food).toEqual([lines[1]])
  // A line without an amount adds nothing.
  expect(liquorTotalPaise(lines)).toBe(500)
  // Bar mode lets a mixed bill through, and without it food alone passes too.
  expect([liquorStop(true, lines), liquorStop(false, lines.slice(1, 2))]).toEqual([null, null])
  expect(liquorStop(false, lines)).toContain('bar mode')
})
