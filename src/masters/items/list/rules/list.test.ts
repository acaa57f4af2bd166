/*
 * Covers the pure rules behind the item list: reading a typed list, naming what stops the grid,
 * and building the line of facts under an item.
 */
import { expect, test } from 'vitest'
import { itemFacts } from './itemFacts'
import { addAllToGridList, GRID_SIZE_CHIPS, gridProblem, parseGridList } from './sizeGrid'

test('a typed list keeps the first spelling of each size', () => {
  // The capital S repeats s and is dropped, the line break separates like a comma, and blank parts
  // vanish.
  expect(parseGridList('s, S,\nm,, ')).toEqual(['s', 'm'])
  expect(parseGridList('x'.repeat(40))[0]).toHaveLength(32)
  // M is there already, so it keeps its place and only the other four chips are appended.
  expect(addAllToGridList('M, Red', GRID_SIZE_CHIPS)).toBe('M, Red, S, L, XL, XXL')
})

test('the grid says what keeps it from being made, the connection first', () => {
  const sizes = (count: number) => Array.from({ length: count }, (_, at) => String(at))
  const ready = { online: true, synced: true, sizes: sizes(2), colours: [] }
  expect(gridProblem(ready)).toBeNull()
  // The empty list is a problem too, so this pins the order and not just the answer.
  expect(gridProblem({ ...ready, online: false, sizes: [] })).toBe('offline')
  expect(gridProblem({ ...ready, synced: false, sizes: [] })).toBe('notSynced')
  expect(gridProblem({ ...ready, sizes: [] })).toBe('empty')
  expect(gridProblem({ ...ready, sizes: sizes(21) })).toBe('listTooLong')
  // Neither list passes 20, yet 11 times 10 is 110, over the limit of 100.
  expect(gridProblem({ ...ready, sizes: sizes(11), colours: sizes(10) })).toBe('tooMany')
})

test('a row tells an item’s code, tax and state in one line', () => {
  const item = {
    sku: null,
    hsnCode: '8714',
    gstRateBps: 500,
    ownGstRateBps: 500,
    gstRateChanges: null,
    gstVariant: null,
    isLiquor: false,
    syncState: 'error',
    notForSale: false,
  }
  const facts = { owesAnswer: false, trade: 'automobile', hasGst: true }
  expect(itemFacts(item, facts)).toBe('HSN 8714 · GST 5% · needs review')
  const gstRateSlabs = [
    { upToPaise: 2500_00, rateBps: 500 },
    { upToPaise: null, rateBps: 1800 },
  ]
  // The rate shown is that of the first slab; the dearer one follows as a remark of its own.
  expect(itemFacts({ ...item, gstRateSlabs, syncState: 'synced' }, facts)).toBe(
    'HSN 8714 · GST 5% · 18% above ₹2,500',
  )
  expect(itemFacts({ ...item, gstRateBps: null, syncState: 'synced' }, facts)).toBe(
    'HSN 8714 · No GST rate',
  )
  expect(itemFacts({ ...item, isLiquor: true, sku: 'W1', syncState: 'pending' }, facts)).toBe(
    'W1 · Liquor · No GST · not synced',
  )
  expect(
    itemFacts({ ...item, syncState: 'synced', notForSale: true }, { ...facts, owesAnswer: true }),
  ).toBe('HSN 8714 · GST 5% · needs GST answer · not for sale')
  const dish = { ...item, gstRateSlabs, syncState: 'synced', notForSale: true }
  // Without GST or a sku the tax part is empty, so the line would begin with a separator; it is
  // cut off.
  expect(itemFacts(dish, { ...facts, hasGst: false })).toBe('not for sale')
})
