/*
 * Checks how a single ornament is priced and refused at the counter. One ring and a board with one
 * rate serve both tests; each case lays a few typed fields over the ring, so only the difference
 * matters. The first test follows the price and what goes on the bill, the second the reason given
 * when a piece cannot be sold.
 */
import { expect, test } from 'vitest'
import { pieceAtBoard, pieceFields, pieceProblem, pricedPiece, tagFields } from './counterPiece'
import { jewelLineEstimate } from '#/trade/rules/jewels/jewelLine'

/**
 * The weights agree with each other, 4.500 less 0.500 being 4.000; a case that changes only one of
 * them breaks that rule on purpose.
 */
const ring = {
  metal: 'GOLD',
  purity: '22K',
  grossWt: '4.500',
  stoneWt: '0.500',
  netWt: '4.000',
  making: '10',
  makingMode: 'PERCENT',
  stoneValue: '1500',
  huid: 'AB12CD',
}
/**
 * Amounts are in paise, with the last underscore setting off the paise: this is 10,000 rupees a
 * gram.
 */
const rate = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 10_000_00, rateDay: '2026-12-22' }
const board = { items: [rate], buyingItems: [] }
/**
 * Its net weight differs from the ring's 4.000, so a price shows which of the two was used.
 */
const tag = { tagNo: 'R7', productId: 'ring', status: 'IN_STOCK', netWt: '3.000' } as const

const estimateOf = (fields: ReturnType<typeof pieceFields>) =>
  jewelLineEstimate(null, fields, 'PCS', board)
/**
 * A failed estimate becomes null, so a missing price cannot pass for an amount.
 */
const paiseOf = (fields: ReturnType<typeof pieceFields>) => {
  const estimate = estimateOf(fields)
  return estimate?.ok ? estimate.price.unitPricePaise : null
}

test('a piece is priced by its own boxes, and an emptied one counts for nothing', () => {
  const fields = pieceFields(ring, {})
  // 4 g at 10,000 is 40,000, the making of 10 percent adds 4,000 and the stones 1,500, which makes
  // 45,500 rupees. Emptying the stone value leaves 44,000.
  expect(paiseOf(fields)).toBe(45_500_00)
  expect(paiseOf(pieceFields(ring, { stoneValue: '' }))).toBe(44_000_00)
  // The tag says no stones and no HUID: those of the ornament are another piece's.
  const tagged = pieceFields(ring, tagFields(tag))
  const estimate = estimateOf(tagged)
  // This narrows the type for the lines below and stops the test with a clear message if there is
  // no price.
  if (!estimate?.ok) throw new Error('It has a price')
  const piece = pricedPiece(tagged, estimate, board)
  // How the price came about goes on the bill with it: 3 g, and 10 % of that.
  expect(piece.tradeFields).toEqual({
    ratePaise: 10_000_00,
    metalPaise: 30_000_00,
    makingPaise: 3_000_00,
    stonePaise: 1_500_00,
    wastagePaise: 0,
    makingDiscPaise: 0,
    metal: 'GOLD',
    purity: '22K',
    netWt: '3.000',
    tagNo: 'R7',
    making: '10',
    makingMode: 'PERCENT',
    stoneValue: '1500',
  })
  expect(piece.detail).toBe('GOLD 22K 3.000 g')
  // One that was weighed on the long form and put aside there costs what it weighs.
  const weighed = pieceAtBoard({ tradeFields: ring, unit: 'PCS' }, board, {
    netWt: '8',
    tagNo: 'R8',
  })
  // 8 g is 80,000, the making 8,000 and the stones 1,500: 89,500 rupees, so the given weight
  // replaced the ring's 4 g.
  expect(weighed).toMatchObject({ unitPricePaise: 89_500_00, tradeFields: { tagNo: 'R8' } })
})

test('says why a piece cannot be sold', () => {
  // The extra facts are spread last and override the defaults, but the estimate is still made with
  // the full board.
  const problem = (typed: Record<string, string>, more: object = {}) => {
    const fields = pieceFields(ring, typed)
    const facts = { lines: [], isStaff: false, capBps: null, board }
    return pieceProblem({ ...facts, fields, estimate: estimateOf(fields), ...more })
  }
  const sold = (huid: string, qty = '1') => ({ qty, tradeFields: { huid } })
  // The two lists pair up by position. A net weight of 4.2 fails against 4.500 less 0.500, and a
  // discount of 6 percent exceeds 500 basis points, which is 5, but only for staff. The HUID with
  // a space and small letters still matches the ring's, while repeats among other HUIDs do not
  // concern this piece.
  expect([
    problem({}),
    problem({}, { board: undefined }),
    problem({}, { board: null }),
    problem({ purity: '14K' }),
    problem({ netWt: '' }),
    problem({ netWt: '4.2' }),
    problem({ huid: 'AB12' }),
    problem({ makingDisc: '6' }, { isStaff: true, capBps: 500 }),
    problem({ makingDisc: '6' }, { capBps: 500 }),
    problem({}, { lines: [sold(' ab12cd')] }),
    problem({}, { lines: [sold('XY12CD'), sold('XY12CD'), sold('ZZ12CD', '2')] }),
  ]).toEqual([
    null,
    'Reading the rate board…',
    'Rate board not read yet — connect once to price this ornament.',
    'No GOLD 14K rate on the board. Set today’s rate on the Rate board first.',
    'Type the net weight in grams.',
    'The net weight must be the gross weight less the stone weight',
    'A HUID is 6 letters or digits.',
    'You may give at most 5% off the making charge.',
    null,
    'One HUID is one piece: it can be on only one line, with quantity 1.',
    null,
  ])
})
