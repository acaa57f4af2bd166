/*
 * Checks the notes that a saved line shows for its trade, using real trade views and no stubs. It
 * covers weights that two sources both give, days in Indian order, and the split between the
 * language of the screen and that of the paper.
 */
import { expect, it, onTestFinished } from 'vitest'
import { setLang } from '#/i18n/tr'
import { lineNotes } from '#/sell/bill/rules/printedTrade'
import { tradeView } from '#/trade/rules/tradeView'
import type { ServerDocLine } from './savedLine'
import { tradeNotes } from './tradeNotes'

const line: ServerDocLine = {
  id: '1',
  sourceName: 'Item',
  quantity: '2',
  unit: 'BOX',
  unitPricePaise: 500_00,
  gstRateBps: 300,
  lineTotalPaise: 1000_00,
}

it('tells the weights of an ornament once, although two lists have them', () => {
  const tradeFields = { metal: 'GOLD', purity: '22K', grossWt: '10.5', netWt: '10.5' }
  expect(tradeNotes(tradeView('jewellery', null, {}), { ...line, tradeFields })).toEqual([
    'Gold 22K · Gross 10.5 g · Net 10.5 g',
  ])
})

it('tells what the trade prints under such a line, with days as people write them', () => {
  const tradeFields = { warrantyTill: '2027-04-05' }
  const trade = tradeView('electronics', null, {})
  expect(tradeNotes(trade, { ...line, tradeFields }, 'invoice')).toEqual([
    expect.stringContaining('05-04-2027'),
  ])
  // The warranty is still filled in here; the trade not being ready is enough to keep the notes
  // empty.
  expect(tradeNotes({ ...trade, ready: false }, { ...line, tradeFields })).toEqual([])
})

it('speaks the language of who reads the screen; the paper stays English', async () => {
  // The language is shared by the whole module, so it is put back even when an expectation fails;
  // otherwise later tests would read Gujarati.
  onTestFinished(() => setLang('en'))
  await setLang('gu')
  const mandi = tradeView('mandi', null, {})
  const tradeFields = { lotNo: '7', bagCount: 40 }
  expect(tradeNotes(mandi, { ...line, tradeFields })).toEqual(['લૉટ નં. 7', 'બોરી 40'])
  expect(lineNotes(mandi, tradeFields, String)).toEqual(['Lot no. 7', 'Bags 40'])
})
