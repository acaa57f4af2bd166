import type { BinEntity } from '#/settings/data/tools/rules/entityLabel'
import type { Shop } from '../../frame/shop'
import { checkYearOpen, isYearClosed } from '../books/closedYears'
import { checkOpening, openingDay } from '../books/openings'
import { splitAgain } from '../merging/merged'
import { contacts } from '../parties/parties'
import { bookStock, type StockMove } from '../stock/stock'
import { recordsIn } from './kinds'

/** Bills go on naming what was deleted, so that it stays. Sent twice, it was deleted the first time. */
export function moveToBin(shop: Shop, entity: BinEntity, id: string): void {
  const records = recordsIn(shop, entity)
  if (records.get(id).isActive === false) return
  records.change(id, { isActive: false, deletedAt: new Date(shop.db.now()).toISOString() })
}

/** Whether something comes back with a record that would change a closed year. */
export function staysInBin(shop: Shop, id: string): boolean {
  const balance = balanceGone(shop).find(id) && contacts(shop).find(id)
  const stock = stockGone(shop).find(id)
  const days = [balance && openingDay(balance), stock?.move.movedOn]
  return days.some((day) => day && isYearClosed(shop, day))
}

export function takeFromBin(shop: Shop, entity: BinEntity, id: string): void {
  const records = recordsIn(shop, entity)
  if (records.get(id).isActive !== false) return
  splitAgain(shop, id)
  records.change(id, { isActive: true, deletedAt: null })
  const balance = balanceGone(shop).find(id)
  if (balance) {
    bookBalance(shop, id, balance.openingBalancePaise)
    balanceGone(shop).remove(id)
  }
  const stock = stockGone(shop).find(id)
  if (!stock) return
  checkYearOpen(shop, stock.move.movedOn)
  bookStock(shop, openingOf(id), [stock.move, ...(stock.batches ?? [])])
  stockGone(shop).remove(id)
}

/** The document of an opening stock that comes and goes with its item. */
const openingOf = (productId: string): string => `opening:${productId}`

/** Stock that was taken out of the books with its item, and comes back with it. */
const stockGone = (shop: Shop) =>
  shop.records<{ move: StockMove; batches?: readonly StockMove[] }>('stockGone')

export const bookOpening = (shop: Shop, productId: string, moves: readonly StockMove[]): void =>
  bookStock(shop, openingOf(productId), moves)

/** An item that never should have come: its stock, left behind, would stay in the balance sheet. */
export function deleteWithOpening(
  shop: Shop,
  productId: string,
  move: StockMove | null,
  batches: readonly StockMove[] = [],
): void {
  moveToBin(shop, 'products', productId)
  if (!move) return
  checkYearOpen(shop, move.movedOn)
  bookStock(shop, openingOf(productId), [])
  const gone = { move, batches }
  stockGone(shop).put(productId, gone, gone)
}

/** What a party owed before the shop kept its books here, taken out of them with the party. */
const balanceGone = (shop: Shop) => shop.records<{ openingBalancePaise: number }>('balanceGone')

function bookBalance(shop: Shop, partyId: string, openingBalancePaise: number): void {
  const before = contacts(shop).get(partyId)
  checkOpening(shop, before, contacts(shop).change(partyId, { openingBalancePaise }))
}

/** A party that never should have come: what it owed would be in the books twice after the next import. */
export function deleteWithBalance(shop: Shop, partyId: string): void {
  moveToBin(shop, 'contacts', partyId)
  const { openingBalancePaise } = contacts(shop).get(partyId)
  if (!openingBalancePaise) return
  bookBalance(shop, partyId, 0)
  balanceGone(shop).put(partyId, { openingBalancePaise }, { openingBalancePaise })
}

/** Items whose stock ever moved otherwise than by the opening stock that came along with them. */
export const itemsMoved = (shop: Shop): Set<string> =>
  new Set(
    shop
      .rows<{ id: string }>(
        `SELECT DISTINCT product_id AS id FROM stock_moves
         WHERE business_id = :business AND document_id IS NOT 'opening:' || product_id`,
      )
      .map(({ id }) => id),
  )
