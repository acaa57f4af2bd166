/*
 * Pins how typed percentages become basis points and how these are shown.
 */
import { expect, it } from 'vitest'
import { pct, percentToBps } from './percent'

// "7.05" is 7 * 100 + 5; "100.01" would be 10001, above the limit, hence null.
it.each([
  [' 18 ', 1800],
  ['18.00', 1800],
  ['7.05', 705],
  ['0.25', 25],
  ['007', 700],
  ['0', 0],
  ['100.00', 10_000],
  ['100.01', null],
  ['1000', null],
  ['12.345', null],
  ['5.', null],
  ['.5', null],
  ['1,5', null],
  ['-3', null],
  ['', null],
])('reads the percentage "%s" as %s basis points', (typed, bps) => {
  expect(percentToBps(typed)).toBe(bps)
})

// Zero is a rate; only a missing one becomes a dash.
it.each([
  [1800, '18%'],
  [1250, '12.5%'],
  [7, '0.07%'],
  [0, '0%'],
  [null, '—'],
  [undefined, '—'],
])('shows %s basis points as %s', (bps, text) => {
  expect(pct(bps)).toBe(text)
})
