/*
 * Checks the limits of typed unit counts and short forms.
 */
import { expect, it } from 'vitest'
import { countOf, isSymbol } from './units'

// "00000012" fails for its eight digits, not its value.
it.each([
  ['1', 1],
  ['1000000', 1_000_000],
  ['0', null],
  ['1000001', null],
  ['00000012', null],
  ['', null],
])('takes "%s" as the count %s', (typed, count) => {
  expect(countOf(typed)).toBe(count)
})

// Outer blanks are forgiven, inner ones are not; thirteen letters are one too many.
it.each([
  ['PCS ', true],
  ['kg/m.2%-', true],
  ['BIG BOX', false],
  ['ABCDEFGHIJKLM', false],
  [' ', false],
])('tells whether "%s" is a short form', (typed, right) => {
  expect(isSymbol(typed)).toBe(right)
})
