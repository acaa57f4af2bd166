/*
 * Checks how typed schedules, prices and areas are read: which problem a draft is refused with,
 * what its percents come to, and where the limits of the amounts lie.
 */
import { expect, it } from 'vitest'
import {
  draftOfTemplate,
  draftTotalText,
  STAGE_TEMPLATES,
  type StageDraftRow,
  stagesOfDraft,
} from './stages'
import { bigPaiseOfText, sqftX100OfText, textOfSqftX100 } from './typed'

/**
 * The spaces around the name show that it is trimmed before it is sent.
 */
const rows = (...percents: string[]): StageDraftRow[] =>
  percents.map((pct) => ({ label: ' Stage ', pct, dueOn: '' }))

// Each case has the draft, its problem and its total. The two are found apart: 0 and 100 come to
// 100, yet are refused for the zero.
it.each([
  [[], 'Add at least one stage', '0'],
  [rows('33.33', '33.33', '33.33'), 'The stages must add up to 100%', '99.99'],
  [rows('0', '100'), 'Type the percent of every stage (above 0, at most 100)', '100'],
  [rows('100.5'), 'Type the percent of every stage (above 0, at most 100)', null],
  [[{ label: ' ', pct: '', dueOn: '' }], 'Every stage needs a name', null],
  [[{ label: 'A', pct: '100', dueOn: ' 2026-12-31' }], 'A due date is not a date', '100'],
])('says what is wrong with a schedule: %j', (draft, problem, total) => {
  expect(stagesOfDraft(draft)).toEqual({ problem })
  expect(draftTotalText(draft)).toBe(total)
})

it('sends thirds that add up, and every plan as it is', () => {
  expect(stagesOfDraft(rows('33.33', '33.33', '33.34')).stages?.[2]).toEqual({
    label: 'Stage',
    shareBps: 3334,
  })
  // A plan that did not come to 10000 would be refused before anybody had changed it.
  for (const plan of Object.keys(STAGE_TEMPLATES) as (keyof typeof STAGE_TEMPLATES)[]) {
    expect(stagesOfDraft(draftOfTemplate(plan)).problem).toBeUndefined()
  }
})

it('reads the price of a flat, and its area', () => {
  // Refused are zero, a third decimal and a minus.
  expect(['45,00,000', ' 1,23,456.5 ', '0', '12.345', '-5'].map(bigPaiseOfText)).toEqual([
    450_000_000,
    12_345_650,
    null,
    null,
    null,
  ])
  // Commas are refused in an area, and the limit itself still passes.
  expect(['839.59', '1,200', '1000000', '1000000.01'].map(sqftX100OfText)).toEqual([
    83_959,
    null,
    100_000_000,
    null,
  ])
  expect(textOfSqftX100(123_40)).toBe('123.4')
})
