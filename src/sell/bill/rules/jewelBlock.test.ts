/*
 * Checks the text printed under a jewellery line and the warning about the day of its rate. The
 * first test goes from loose fields straight to the finished lines; the second prices an ornament
 * from a board and hands the estimate to the note.
 */
import { expect, it } from 'vitest'
import { formatPaise } from '#/billing/units'
import { type JewelEstimate, jewelLineEstimate } from '#/trade/rules/jewels/jewelLine'
import { jewelNote } from '../addons/line/jewelNote'
import { jewelBlock } from './jewelBlock'

/**
 * Weights come as text or as numbers, and both have to print alike.
 */
const ring = { metal: 'GOLD', purity: '22K', grossWt: '10.5', stoneWt: '0.5', netWt: 10 }

// A rate or metal value of 0 is printed but a making charge of 0 is not, and stonePaise 1.5 is
// dropped because it is no whole number of paise.
it.each([
  [
    'weights',
    { ...ring, huid: 'AB12' },
    ['Gold 22K · Gross 10.5 g · Stones 0.5 g · Net 10 g · HUID AB12'],
  ],
  ['a purity alone, which says nothing', { purity: '22K', stoneWt: '1' }, []],
  [
    'a price of nothing',
    { ratePaise: 0, metalPaise: 0, makingPaise: 0 },
    ['Rate ₹0.00/g · Metal ₹0.00'],
  ],
  [
    'making by the gram',
    { makingPaise: 450_000, makingMode: 'PER_GRAM', making: 450, stonePaise: 1.5 },
    ['Making ₹4,500.00 (₹450/g)'],
  ],
  [
    'making and discount in per cent',
    { makingPaise: 100, makingMode: 'PERCENT', making: '8', makingDiscPaise: 10, makingDisc: '5' },
    ['Making ₹1.00 (8%) · Less making discount ₹0.10 (5%)'],
  ],
])('prints %s', (_what, fields, lines) => {
  expect(jewelBlock(fields, formatPaise)).toEqual(lines)
})

it('warns of a rate that is older than the bill, unless it is held for the customer', () => {
  const line = { metal: 'GOLD', purity: '22K', netWt: '4' }
  const rate = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 12_900_00 }
  const isWarning = (rateDay: string) => {
    const board = { items: [{ ...rate, rateDay }], buyingItems: [] }
    const estimate = jewelLineEstimate(null, line, 'PCS', board)
    // Without this a missing estimate could not be told from one that gives no warning.
    if (!estimate) throw new Error('no ornament')
    const facts = { clash: undefined, overCapBps: null, hasBoard: true, day: '2027-03-09' }
    const held = { ...estimate, rateDay: null, heldRateId: 'h1' } as JewelEstimate
    return [estimate, held].map((one) => jewelNote({ ...facts, estimate: one }).isWarning)
  }
  // Each pair is the board's rate, then the held one: eight days before the bill only the first
  // warns, on the same day neither does.
  expect([isWarning('2027-03-01'), isWarning('2027-03-09')]).toEqual([
    [true, false],
    [false, false],
  ])
})
