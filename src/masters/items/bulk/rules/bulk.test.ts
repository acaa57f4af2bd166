/*
 * Pins down how typed text becomes a bulk change: percentChangeBps turns a percentage into signed
 * basis points, and readBulkDraft gathers a whole form into changes plus an isBad flag. Both are
 * plain functions, so the cases are tables of input and expected answer.
 */
import { expect, it } from 'vitest'
import { NO_CHANGES, readBulkDraft } from './bulkDraft'
import { percentChangeBps } from './percentChange'

it('reads a change in percent with its sign, within what a price can bear', () => {
  for (const [text, bps] of [
    ...([
      ['-30', -3000],
      ['+5', 500],
      ['12.5 %', 1250],
      ['−95', -9500],
      ['5.1', 510],
    ] as const),
    ...([
      ['1000', 100_000],
      ['0', 0],
      ['-0', 0],
    ] as const),
    ...['-96', '-95.5', '1000.01', '0.005', '9999', '- 5', ''].map((text) => [text, null] as const),
  ]) {
    // The text stands on both sides, so a failing case names its own input.
    expect([text, percentChangeBps(text)]).toEqual([text, bps])
  }
})

it('sends only what is to change, and stops at a number that is none', () => {
  // Two items are chosen by default, which is why the last HUID below is bad while the same one
  // with a single item passes.
  const read = (typed: Partial<typeof NO_CHANGES>, isJeweller = false, chosen = 2) =>
    readBulkDraft({ ...NO_CHANGES, ...typed }, isJeweller, chosen)
  expect(read({})).toEqual({ changes: {}, isBad: false })
  expect(read({ purchase: '0', categoryId: null, billing: 'show', percent: '-12.5' })).toEqual({
    changes: {
      purchasePricePaise: 0,
      categoryId: null,
      notForSale: false,
      sellingPriceChangeBps: -1250,
    },
    isBad: false,
  })
  for (const typed of [
    { sale: '0' },
    { mrp: '0' },
    { sale: '45.505' },
    { purchase: 'x' },
    { hsn: '34011' },
    { reorder: '1.2345' },
    { percent: '-96' },
    { sale: '45', percent: '5' },
  ]) {
    expect([typed, read(typed).isBad]).toEqual([typed, true])
  }
  expect(read({ huid: 'ab12cd' }, true, 1)).toEqual({ changes: { huid: 'AB12CD' }, isBad: false })
  expect(read({ huid: 'AB12CD' }, true).isBad).toBe(true)
})
