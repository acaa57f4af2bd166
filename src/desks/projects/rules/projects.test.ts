/*
 * Pins the project rules to worked figures: steps, quantities, the measurement book, escalation,
 * wages, retention stages, repeated work and picked dates. Money is in whole paise and measured
 * quantities in whole thousandths, so the expected numbers are exact and show which way a half is
 * rounded. Many cases sit right at a limit or just past it, so moving a limit or a rounding rule
 * fails here.
 */
import { describe, expect, test } from 'vitest'
import { boqRowFromRate, boqUnitOf, repeatedBoqRows } from './boqRows'
import { type EscalationFormula, escalationPaise, formulaProblem } from './escalation'
import {
  balanceQty,
  cumulativeCapMilli,
  MEASURE_MAX_MILLI,
  mbRowProblem,
  type MeasuredRow,
  measureMilli,
  measureProblem,
  milliText,
  plainQty,
  rowQtyMilli,
  signedMilli,
  thisBillQty,
  variationValuePaise,
} from './measures'
import { isFarPick } from './projectFields'
import { addMonthsDay, stagesOf } from './retention'
import { nextProjectSteps, PROJECT_STEPS, projectStepProblem, stepNeedsReason } from './steps'
import { addDays, musterDayPaise, overtimePaise, weekDays } from './wages'

test('a project moves on, back, and never past a step', () => {
  // Every step is asked for its next steps, so a move that is added, dropped or reordered fails,
  // and so does a change in which moves need a reason.
  const moves = PROJECT_STEPS.flatMap((from) =>
    nextProjectSteps(from).map(
      (to) => `${from} ${to}${stepNeedsReason(from, to) ? ' with a reason' : ''}`,
    ),
  )
  expect(moves).toEqual([
    'ACTIVE ON_HOLD with a reason',
    'ACTIVE COMPLETED',
    'ON_HOLD ACTIVE',
    'ON_HOLD COMPLETED',
    'COMPLETED ACTIVE',
    'COMPLETED CLOSED',
    'CLOSED COMPLETED with a reason',
  ])
  expect(projectStepProblem('ACTIVE', 'CLOSED')).toBe('Mark the project completed first')
  expect(projectStepProblem('CLOSED', 'ACTIVE')).toMatch('only be reopened')
  expect(projectStepProblem('CLOSED', 'CLOSED')).toMatch('already at this step')
})

test('quantities are read as they are typed, or not at all', () => {
  // The last six are refused for nine digits, a bare point, no whole part, a minus, a leading
  // blank and a fourth decimal.
  const typed = ['12.5', '0', '99999999.999', '123456789', '1.', '.5', '-1', ' 1', '1.2345']
  expect(typed.map(measureMilli)).toEqual([
    12_500,
    0,
    MEASURE_MAX_MILLI,
    ...Array.from({ length: 6 }, () => null),
  ])
  // One minus is taken off before reading, so "--1" still has one left and fails. "-0" must come
  // out as plain 0, because toEqual tells 0 from -0.
  expect([' -12.5 ', '-0', '+1', '--1'].map(signedMilli)).toEqual([-12_500, 0, null, null])
  expect([-1500, 5, 0].map(milliText)).toEqual(['-1.5', '0.005', '0'])
  // "12,50" keeps its comma, so measureMilli refuses it instead of reading 1250.
  expect(['1,240', ' -1,00,000.5 ', '12,50'].map(plainQty)).toEqual(['1240', '-100000.5', '12,50'])
})

test('no more is measured than was agreed and allowed', () => {
  // 9000 is cut to the 5000 allowed, and 7 × 1.5 = 10.5 is rounded down, so that the cap never
  // exceeds what was agreed.
  expect([cumulativeCapMilli(100_000, 250), cumulativeCapMilli(7, 9000)]).toEqual([102_500, 10])
  const problem = (toDate: string, billed: string, contract: string, bps = 0) =>
    measureProblem(toDate, billed, contract, bps)
  expect(problem('105', '0', '100', 500)).toBeNull()
  expect(problem('105.001', '0', '100', 500)).toBe(
    '105.001 is more than the contract quantity 100 with the 5% allowed above it (105)',
  )
  // A blank billed quantity counts as 0.
  expect(problem('100.001', '', '100')).toBe('100.001 is more than the contract quantity 100')
  // The check against what was billed comes first, so it holds even when the contract quantity is
  // blank.
  expect(problem('5', '6', '')).toBe(
    'The quantity to date cannot be less than the 6 already billed',
  )
  // A bill cannot go below the one before it and gives null, while a balance may turn negative.
  expect([thisBillQty('10', '7.5'), thisBillQty('7', '8'), balanceQty('5', '7.25')]).toEqual([
    '2.5',
    null,
    '-2.25',
  ])
})

test('a row of the measurement book is rounded once, a half away from zero', () => {
  const row = (nos?: string, length?: string, breadth?: string, height?: string) =>
    ({ nos, length, breadth, height }) as MeasuredRow
  // The first row is 3 × 9.45 × 0.23 × 2.85 = 18.583425, rounded only at the end to 18.583. 0.5 ×
  // 0.001 is half a thousandth and goes to 1, or to -1 when taken off. Twice 99999999 is a
  // readable sum but beyond the largest quantity.
  const rows: [MeasuredRow, number | null][] = [
    [row('3', '9.45', '0.23', '2.85'), 18_583],
    [row('-2', '1.35', '0.23', '2.1'), -1304],
    [row('4'), 4000],
    [row('0.5', '0.001'), 1],
    [row('-0.5', '0.001'), -1],
    [row('99999999', '2'), null],
    [row('', ' '), null],
    [row('x'), null],
  ]
  expect(rows.map(([one]) => rowQtyMilli(one))).toEqual(rows.map(([, milli]) => milli))
  expect(mbRowProblem(row('0', '5'))).toBe('The row comes to 0: check the numbers')
  // Half a paisa taken off becomes a whole one, as half a paisa added would.
  expect(variationValuePaise(-500, 1)).toBe(-1)
})

describe('price escalation', () => {
  // The fixed 15% and the weights of 50% and 35% make up 100%, which formulaProblem expects.
  const index: EscalationFormula = {
    kind: 'INDEX',
    fixedBps: 1500,
    parts: [
      { name: 'Steel', weightBps: 5000, baseIndex: '120' },
      { name: 'Labour', weightBps: 3500, baseIndex: '100' },
    ],
  }
  const material: EscalationFormula = {
    kind: 'MATERIAL',
    parts: [{ name: 'Cement', baseRatePaise: 600_000 }],
  }

  test('follows indices and rates, up and down', () => {
    const now = [
      { name: ' steel ', currentIndex: '132' },
      { name: 'Labour', currentIndex: '100' },
    ]
    // Steel rose from 120 to 132, a tenth, on half of 1,000,000: 50,000. " steel " finds its part
    // despite the blanks and the small letter.
    expect(escalationPaise(1_000_000, index, now)).toEqual({
      paise: 50_000,
      rows: [
        { name: 'Steel', paise: 50_000 },
        { name: 'Labour', paise: 0 },
      ],
    })
    const cement = { name: 'Cement', qty: '2.5', currentRatePaise: 550_000 }
    // 2.5 × (550,000 - 600,000) = -125,000: a fallen rate takes money off, and the quantity
    // decides even when the first figure is 0.
    expect(escalationPaise(0, material, [cement])).toMatchObject({ paise: -125_000 })
    expect(escalationPaise(1, index, [])).toEqual({ problem: 'Type today\'s index for "Steel"' })
  })

  test('says what is wrong with a formula', () => {
    const [steel, labour] = index.parts
    const withParts = (...parts: EscalationFormula['parts']) => ({ ...index, parts })
    expect(formulaProblem(index)).toBeNull()
    // Names are compared without case or outer blanks, and parts are counted from 1.
    expect(formulaProblem(withParts(steel!, { ...labour!, name: ' STEEL' }))).toBe(
      'Part 2: "STEEL" is listed twice',
    )
    // 15% fixed, 50% and 30% come to 95%.
    expect(formulaProblem(withParts(steel!, { ...labour!, weightBps: 3000 }))).toMatch('95%')
    expect(formulaProblem({ kind: 'MATERIAL', parts: [] })).toBe('A formula has 1 to 8 parts')
  })
})

test('wages: half days round up, and an hour over without a rate is an eighth of the day', () => {
  // Half of 50,001 is 25,000.5.
  expect(musterDayPaise(1, 0, 50_001)).toBe(25_001)
  // 90 minutes are an hour and a half: 1.5 × 60,000 / 8 = 11,250 without a rate, and 1.5 × 10,000
  // with one.
  expect([overtimePaise(90, 60_000), overtimePaise(90, 60_000, 10_000)]).toEqual([11_250, 15_000])
  // 2023 had no 29 February, so the day is refused and not moved to 1 March.
  expect([addDays('2024-02-28', 1), addDays('2023-02-29', 1)]).toEqual(['2024-02-29', null])
  expect(weekDays('2024-12-30').at(-1)).toBe('2025-01-05')
})

test('retention stages rise, and rows that nobody filled in are none', () => {
  const problem = (...rows: [string, string][]) =>
    stagesOf(rows.map(([upto, rate]) => ({ upto, rate }))).problem
  // The blank row between the two is skipped, and a stage may hold back 0%.
  expect(problem(['50', '10'], ['', ' '], ['80', '0'])).toBeNull()
  // A stage has to end below 100%; 99.99% is the last that passes.
  expect(problem(['50', '10'], ['100', '5'])).toEqual({ code: 'UPTO', stage: 2 })
  // The blank row is not counted, so the second row is stage 1; 20.01% is just over the limit.
  expect(problem(['', ''], ['50', '20.01'])).toEqual({ code: 'RATE', stage: 1 })
  expect(problem(['50', '10'], ['40', '5'])).toEqual({ code: 'ORDER', stage: 2 })
  // Each of the five is right by itself; their number is looked at only after all have been read.
  const five = ['10', '20', '30', '40', '50'].map((upto): [string, string] => [upto, '5'])
  expect(problem(...five)).toEqual({ code: 'MAX', stage: 5 })
  // January 31 falls back to the last day of February, and 241 is one month past the 240 allowed.
  expect([addMonthsDay('2025-01-31', 1), addMonthsDay('2025-01-31', 241)]).toEqual([
    '2025-02-28',
    null,
  ])
})

test('work that is listed twice is found, and a rate book’s unit is understood', () => {
  const work = { unit: 'SQM', ratePaise: 100 }
  const rows = ['Brick work  in CM 1:6', 'brick work in cm 1:6', '', 'Brick work in CM 1:6']
  expect(repeatedBoqRows(rows.map((description) => ({ ...work, description })))).toEqual([
    { line: 2, sameAs: 1 },
    { line: 4, sameAs: 1 },
  ])
  expect(['Sq. m', 'SQF', 'cu.m', 'Rmt.', 'Bags'].map(boqUnitOf)).toEqual([
    'SQM',
    'SQFT',
    'CUM',
    'RMT',
    null,
  ])
  const rate = { code: ' 4.1 ', description: 'PCC', unit: ' bags', ratePaise: 120_050 }
  // A unit that is not known is left null and kept as a note, so that the typed word is not lost.
  expect(boqRowFromRate(rate)).toEqual({
    description: '4.1 - PCC',
    unit: null,
    rate: '1200.50',
    unitNote: 'bags',
  })
})

test('only a day just picked is asked about', () => {
  const today = '2026-12-24'
  // The day is far from today, but it is the one the project already had.
  expect(isFarPick('2024-01-01', '2024-01-01', today)).toBe(false)
  expect(isFarPick('2024-01-01', null, today)).toBe(true)
  expect(isFarPick('2027-12-25', null, today)).toBe(false)
})
