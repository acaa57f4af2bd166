/*
 * Plays rows of presses through `isStray` and compares its answers, joined as yes and no, with the
 * row's second entry. `isStray` remembers the last press between calls, so the presses of a row
 * must run in order, and rows are kept apart by time.
 */
import { expect, it } from 'vitest'
import { isStray } from './isStray'

/** Milliseconds after the first press, how far from it, the button, what it says by then, and its label. */
type Press = readonly [time: number, away: number, button: string, text: string, label?: string]

const TILE = ['tile', 'Soap', 'Soap'] as const
const SOLD = ['tile', 'Soap · Out of stock', 'Soap'] as const

let began = 0

// 399 ms and 15 away lie just inside the limits, 400 ms or 16 away just outside. In the last row
// 300 is held back, 600 and 900 go through as going on, 1300 comes 400 ms after 900 and starts
// afresh, so 1600 is held back again.
it.each<[string, string, ...Press[]]>([
  ['another button', 'yes no', [0, 0, 'view', 'View bill'], [150, 3, 'clear', 'Clear']],
  ['the next one of its kind', 'yes no', [0, 0, 'T1', 'All ready'], [150, 0, 'T2', 'All ready']],
  ['other words on it', 'yes no', [0, 0, 'pay', 'Show QR'], [399, 15, 'pay', 'Received']],
  ['another vowel sign', 'yes no', [0, 0, 'pay', 'રોકડ'], [150, 0, 'pay', 'રોકડા']],
  ['another picture', 'yes no', [0, 0, 'less', '−', 'One less'], [150, 0, 'less', '', 'Remove']],
  ['other figures', 'yes yes', [0, 0, 'add', 'Add · ૯'], [90, 0, 'add', 'Add · ₹1,010.50']],
  ['an item', 'yes yes', [0, 0, ...TILE], [90, 0, ...SOLD]],
  ['two thumbs', 'yes yes yes', [0, 0, 'a', '+'], [60, 16, 'b', '+'], [120, 0, 'a', '+']],
  ['a slow press', 'yes yes', [0, 0, 'view', 'View bill'], [400, 0, 'clear', 'Clear']],
  ['a key', 'yes yes', [0, 0, 'view', 'View bill'], [150, Number.NaN, 'clear', 'Clear']],
  [
    'whoever goes on',
    'yes no yes yes yes no',
    [0, 0, 'column', 'Price'],
    [300, 0, 'column', 'MRP'],
    [600, 0, 'column', 'Unit'],
    [900, 0, 'column', 'Brand'],
    [1300, 0, 'column', 'Batch'],
    [1600, 0, 'column', 'Skip'],
  ],
])('%s is heard: %s', (_, heard, ...presses) => {
  // Longer than any row lasts, so that a first press is never near the last one of the row before.
  began += 10_000
  const hears = presses.map(([time, away, button, text, label]) => {
    // NaN makes the distance NaN, which is below no limit.
    const spot = { x: 200, y: 700 + away }
    return isStray({ time: began + time, ...spot, button, text, label }) ? 'no' : 'yes'
  })
  expect(hears.join(' ')).toBe(heard)
})
