import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import type { StockMove } from './stock'

/** Why scrap came in that the shop's own production has left over: what it was made of is paid for, so it is earned. */
export const SCRAP = 'SCRAP'

/** Of iron, copper, nickel, aluminium, lead, zinc, tin and plastic. */
const CODES = ['7204', '7404', '7503', '7602', '7802', '7902', '8002', '3915']

/** A foundry melts scrap. What it buys for that, or had before, is material. */
function isLeftOver(shop: Shop, productId: string): boolean {
  const { hsnCode } = products(shop).get(productId)
  if (!CODES.some((code) => hsnCode?.startsWith(code))) return false
  return (
    shop.whole.row(
      `SELECT 1 WHERE EXISTS (SELECT 1 FROM records
           WHERE business_id = :business AND kind = 'production' AND data ->> 'status' = 'POSTED')
         AND NOT EXISTS (SELECT 1 FROM records
           WHERE business_id = :business AND kind = 'bom' AND instr(data, :productId))
         AND NOT EXISTS (SELECT 1 FROM stock_moves
           WHERE business_id = :business AND product_id = :productId
             AND (type = 'PURCHASE' OR reason = 'PRODUCTION' AND millis < 0))`,
      { productId },
    ) !== undefined
  )
}

/** Goods that come in by hand, with the reason of those that production left over. */
export const withScrap = <Move extends Pick<StockMove, 'productId' | 'reason'>>(
  shop: Shop,
  move: Move,
): Move =>
  (!move.reason || move.reason === 'OTHER') && isLeftOver(shop, move.productId)
    ? { ...move, reason: SCRAP }
    : move
