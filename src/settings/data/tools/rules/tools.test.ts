/*
 * Checks the rules of the import steps and of the rate review by their results alone, without
 * drawing a screen. The expected sentences are in English, so the tests count on tr and trf giving
 * back the texts as they are written in the code.
 */
import { expect, it } from 'vitest'
import { canUndo, missingFields, openingNote, undoText, withNextField } from './importSteps'
import { answersOf, percentOf, reviewHasNews } from './rateReview'

it('steps a column through all fields and round again', () => {
  const fields = ['name', 'unit']
  // '' leaves A out of the mapping, which means Skip, and 'gone' is a field that the list does not
  // have. After 'gone', as after the last field, A is skipped.
  const steps = ['', 'name', 'unit', 'gone']
  const after = steps.map(
    (now) => withNextField(now ? { A: now, B: 'x' } : { B: 'x' }, 'A', fields)['A'],
  )
  expect(after).toEqual(['name', 'unit', undefined, undefined])
})

it('wants a price, in rupees or in paise', () => {
  const missing = (price: string) =>
    missingFields(['name', 'sellingPriceRupees'], { Item: 'name', Rate: price })
  expect(['unit', 'sellingPriceRupees', 'sellingPricePaise'].map(missing)).toEqual([
    ['sellingPriceRupees'],
    [],
    [],
  ])
})

it('tells what undoing does, and for how long it can be done', () => {
  // Eight is two more than undoText names, so six lines are followed by "and 2 more".
  const kept = Array.from({ length: 8 }, (_, at) => ({
    name: `Item ${at}`,
    reason: at === 0 ? 'used' : 'changed',
  }))
  expect(undoText({ removable: [], kept }).split('\n')).toEqual([
    '0 will go to the recycle bin.',
    '8 will stay:',
    '• Item 0 — already on a bill',
    ...[1, 2, 3, 4, 5].map((at) => `• Item ${at} — changed since`),
    'and 2 more',
  ])
  const committedAt = '2026-12-01T10:00:00Z'
  const at = (now: string, undoneAt: string | null = null) =>
    canUndo({ committedAt, undoneAt }, Date.parse(now))
  // The limit is seven days to the millisecond, and the moment it is reached is already too late.
  expect([at('2026-12-08T09:00:00Z'), at('2026-12-08T10:00:00Z')]).toEqual([true, false])
  expect(at('2026-12-01T11:00:00Z', committedAt)).toBe(false)
  expect([0, 1, 2].map(openingNote)).toEqual([
    '',
    ' Opening stock was recorded for 1 item.',
    ' Opening stock was recorded for 2 items.',
  ])
})

it('says rates as short as they are, and sends only answers that were given', () => {
  // A missing rate gives '-', while 0 is a real rate and has to read '0%'.
  expect([null, 0, 1800, 250, 5].map(percentOf)).toEqual(['-', '0%', '18%', '2.5%', '0.05%'])
  expect(answersOf({ '0403': '', '1006': 'packed' })).toEqual({ '1006': 'packed' })
  expect(answersOf({ '0403': '' })).toBeUndefined()
  const nothing = { correctedCount: 0, corrected: [], uncheckedCount: 0, unchecked: [] }
  // Both counts stay 0 below, so the question alone has to make the news.
  const question = { code: '0403', rowCount: 1, question: '?', options: [] }
  expect(reviewHasNews({ ...nothing, questions: [] })).toBe(false)
  expect(reviewHasNews({ ...nothing, questions: [question] })).toBe(true)
})
