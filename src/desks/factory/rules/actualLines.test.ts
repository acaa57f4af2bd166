/*
 * Holds a small plan of two materials and one wastage against what a user may type, and checks
 * what would be sent.
 */
import { expect, test } from 'vitest'
import { actualLines, type ActualLine } from './actualLines'

const consume = (productId: string, quantity: string): ActualLine => ({
  kind: 'CONSUME',
  productId,
  quantity,
})
const lost = (productId: string, quantity: string): ActualLine => ({
  kind: 'WASTAGE',
  productId,
  quantity,
})
const PLAN = [consume('wax', '16.000'), lost('wax', '0.400'), consume('wick', '0.750')]

// Each row is a name, the typed lines and the expected answer. '16.0' against '16.000' is the same
// amount, so the answer is null.
test.for<[string, ActualLine[], ActualLine[] | null]>([
  ['nothing was typed', [], null],
  ['the same was typed in other words', [consume('wax', '16.0')], null],
  [
    'wick was lost, which the recipe does not expect',
    [lost('wick', '0.05')],
    [...PLAN, lost('wick', '0.05')],
  ],
  ['no wax was lost', [lost('wax', '')], [PLAN[0]!, PLAN[2]!]],
])('what was used is sent where it differs from the recipe: %s', ([, typed, sent]) => {
  expect(actualLines(PLAN, typed)).toEqual(sent)
})
