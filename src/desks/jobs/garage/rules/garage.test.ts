/*
 * Runs the garage rules as plain functions, with no server or screen. Typed text takes the way of
 * a form: the blank boxes of an undefined job come first, the typed ones are laid over them, and
 * the body function reads the result. The expected sentences are the English ones that the rules
 * hand out.
 */
import { expect, test } from 'vitest'
import { cleanDamageMarks } from './damage'
import { garageExtrasBody, garageExtrasOf } from './garageExtras'
import { labourExtrasBody, labourExtrasOf, labourWarrantyText } from './labourExtras'
import { repairTermsProblem } from './repairTerms'

const extras = (typed: object) => garageExtrasBody({ ...garageExtrasOf(undefined), ...typed })
const labour = (typed: object) => labourExtrasBody({ ...labourExtrasOf(undefined), ...typed })

// The fourth row has two wrong boxes, 4000 days and 61 months, and expects the sentence about the
// days: one problem is told at a time, the earlier box first.
test.each([
  [extras({ year: '1949' }).problem, 'Type the year as four digits, like 2019'],
  [extras({ year: '19 9' }).problem, 'Type the year as four digits, like 2019'],
  [extras({ share: '1.234' }).problem, 'Type what the insurer pays in rupees, like 25000'],
  [
    labour({ warrantyDays: '4000', afterMonths: '61' }).problem,
    'Labour warranty: a whole number of days, up to 3650',
  ],
  [labour({ afterMonths: '61' }).problem, 'Next service after: a whole number of months, up to 60'],
  [labour({ afterKm: '12.5' }).problem, 'Next service after: a whole number of km, up to 200000'],
])('%s', (problem, asked) => expect(problem).toBe(asked))

test('an insurer pays in rupees, and an emptied box is sent as none', () => {
  // The comma is accepted, and 25,000 rupees become 2500000 paise. Boxes left blank arrive as
  // null, so the keys are there.
  expect(extras({ share: '25,000' }).body).toMatchObject({
    insurerSharePaise: 25_000_00,
    vehicleMake: null,
    claimType: null,
  })
  // A typed 0 stays 0; null stands for an empty box.
  expect(labour({ warrantyDays: '30', afterMonths: '0' }).body).toEqual({
    warrantyDays: 30,
    warrantyKm: null,
    nextAfterKm: null,
    nextAfterMonths: 0,
  })
})

test.each([
  [labourWarrantyText(0, 0, null), null],
  [labourWarrantyText(30, null, null), '30 days, from the day it is handed back'],
  [
    labourWarrantyText(30, 1000, '31 Jan 2027'),
    '30 days or 1000 km, whichever comes first, from the day it is handed back (till 31 Jan 2027)',
  ],
])('a warranty is one sentence: %s', (text, sentence) => expect(text).toBe(sentence))

test.each([
  ['automobile', { lockCode: '  ', dataWaiver: false, warrantyKm: 500 }, null],
  ['automobile', { dataWaiver: true }, 'keeps the lock code and data waiver'],
  ['garments', { warrantyKm: 500 }, 'lock code, data waiver and repair warranty'],
  ['retail', { warrantyKm: 500 }, 'for a garage job card'],
  ['retail', { warrantyDays: 3651 }, 'up to 3650'],
])('%s: %j', (trade, terms, problem) => {
  // A lock code of blanks counts as none, which is why the first row passes for a garage.
  const said = repairTermsProblem(trade, terms)
  if (problem === null) expect(said).toBeNull()
  else expect(said).toContain(problem)
})

test('a mark is written down once', () => {
  const dent = { area: 'FRONT_BUMPER', kind: 'DENT' }
  const marks = [
    { ...dent, note: 'Left' },
    { ...dent, note: ' left ' },
  ]
  // " left " and "Left" are one note once trimmed and compared without case, and the first
  // spelling stays.
  expect(cleanDamageMarks(marks).value).toEqual([{ ...dent, note: 'Left' }])
  expect(cleanDamageMarks([]).value).toBeNull()
  expect(cleanDamageMarks([{ ...dent, area: 'OTHER', note: ' ' }]).problem).toContain('For "Other"')
  // The 31 marks are all the same, yet they are refused: the limit counts them before duplicates
  // are dropped.
  expect(cleanDamageMarks(Array.from({ length: 31 }, () => dent)).problem).toContain('At most 30')
})
