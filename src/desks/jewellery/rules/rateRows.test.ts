/*
 * Checks how the rate board becomes rows to type in, and how typed rows become rates to save.
 * Rupees are typed as text and sent as whole paise, which is why the expected numbers are a
 * hundred times the typed ones. The last test runs the whole path: rows shown, one box typed, a
 * newer board laid under it, and the changes sent.
 */
import { expect, it } from 'vitest'
import { rateChanges, type RateRow, rowsOfBoard, typedOver } from './rateRows'

const empty = (metal: string, purity: string): RateRow => ({
  metal,
  purity,
  SELL: '',
  BUY: '',
  BULLION: '',
})

it('offers the usual purities beside those of the board', () => {
  const names = (rows: RateRow[]) => rows.map(({ metal, purity }) => `${metal} ${purity}`)
  const usual = ['GOLD 24K', 'GOLD 22K', 'GOLD 18K', 'GOLD 14K']
  const others = ['SILVER 999', 'SILVER 925', 'PLATINUM 950']
  expect(names(rowsOfBoard(null))).toEqual([...usual, ...others])
  // 916 is not among the usual purities, so its row comes first and GOLD 22K must still be offered
  // after it. The rate of 685050 paise has to read 6850.50, while 670000 loses its empty decimals
  // and reads 6700.
  const rate = { metal: 'GOLD', purity: '916', ratePerGramPaise: 6850_50, rateDay: '2026-12-23' }
  const rows = rowsOfBoard({ items: [rate], buyingItems: [{ ...rate, ratePerGramPaise: 6700_00 }] })
  expect(rows[0]).toEqual({ ...empty('GOLD', '916'), SELL: '6850.50', BUY: '6700' })
  expect(names(rows)).toContain('GOLD 22K')
})

// One bad box holds back the whole board: 6850 beside an "x" sends nothing. Commas are allowed,
// and a purity in small letters is sent in capitals.
it.each([
  [{ SELL: '1,23,450.5' }, [['22K', 'SELL', 12345050]]],
  [{ BUY: '6700', purity: '20k' }, [['20K', 'BUY', 670000]]],
  [{}, null],
  [{ SELL: '0' }, null],
  [{ SELL: '0.00' }, null],
  [{ SELL: '.5' }, null],
  [{ SELL: '1.234' }, null],
  [{ SELL: '6850', BUY: 'x' }, null],
  [{ SELL: '6850', purity: '' }, null],
])('sends of %o: %o', (typed, sent) => {
  // The second row has no purity and no rates. It must be passed over, not counted as a fault.
  const changes = rateChanges([{ ...empty('GOLD', '22K'), ...typed }, empty('GOLD', '')])
  const facts = changes?.map(({ purity, kind, ratePerGramPaise }) => [
    purity,
    kind,
    ratePerGramPaise,
  ])
  expect(facts ?? null).toEqual(sent)
})

it('keeps what a partner has set since the board was opened, but for the boxes that were typed', () => {
  const rate = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 12_100_00, rateDay: '2026-12-23' }
  const silver = { ...rate, metal: 'SILVER', purity: '999', ratePerGramPaise: 160_00 }
  const shown = rowsOfBoard({ items: [rate, silver], buyingItems: [rate] })
  const typed = shown.map((row) => (row.purity === '999' ? { ...row, SELL: '165' } : row))
  // Silver now comes first and gold has gone up to 12750, so this fails if rows are matched to the
  // newer board by their place and not by metal and purity.
  const fresh = {
    items: [silver, { ...rate, ratePerGramPaise: 12_750_00 }],
    buyingItems: [rate],
  }
  // Only the silver box differs from what was shown, so 165 wins there and gold takes the newer
  // 12750. Rates nobody touched are sent along with it.
  const sent = rateChanges(typedOver(fresh, typed, shown))
  expect(sent?.map((one) => [one.purity, one.kind, one.ratePerGramPaise])).toEqual([
    ['22K', 'SELL', 12_750_00],
    ['22K', 'BUY', 12_100_00],
    ['999', 'SELL', 165_00],
  ])
})
