/*
 * Checks that each trade's demo shop can be seeded and has products, that a typed list of trades
 * is understood, and that the demo menus together reach the desks.
 */
import { expect, test } from 'vitest'
import { templateFor } from '#/trade/rules/templateFor'
import { listRoutes } from '../../scripts/lib/routes'
import { products } from '../core/items/items'
import { AREAS } from '../areas/table'
import { testServer } from '../frame/testServer'
import { seedShop } from './seedShop'
import { SHOP_SECTIONS, TRADES, tradesIn } from './trades'

test.each(TRADES)('a demo shop of the trade %s opens', (trade) => {
  const shop = seedShop(testServer(AREAS).database, trade)
  expect(products(shop).count()).toBeGreaterThan(0)
})

// An empty list means kirana alone, spaces after commas are ignored, and the result need not
// follow the typed order. An unknown trade gives back a message instead of throwing.
test.each([
  ['', ['kirana']],
  ['all', TRADES],
  ['clinic, jewellery', ['jewellery', 'clinic']],
  ['jewellery,tailoring', expect.stringMatching(/“tailoring”. There are: kirana, retail, /)],
])('whoever wants the demo shops “%s” gets them, or hears which there are', (list, trades) => {
  expect(tradesIn(list)).toEqual(trades)
})

/** Opened from another screen, or under the names of their tabs. */
const WITHOUT_A_ROW = ['autoParts', 'exchange', 'runningOrder', 'serviceItems']

test('every desk is in some demo shop’s menu', () => {
  const rows = new Set<string>(
    TRADES.flatMap((trade) => templateFor(trade, SHOP_SECTIONS[trade]).rows ?? []),
  )
  const desks = listRoutes('src/desks/*/routes.tsx').map(({ name }) => name)
  // A new desk fails here until some trade's menu has it or it is listed as being without a row.
  expect(desks.filter((name) => !rows.has(name) && !WITHOUT_A_ROW.includes(name))).toEqual([])
})
