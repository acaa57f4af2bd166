import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import { bringBackPiece, type SerialSold, soldOn } from './pieces'
import { moveStock, type StockMove } from './stock'

interface Lost extends Pick<StockMove, 'type' | 'millis'> {
  id: string
  reason: string | null
  /** Only of what was taken back as typed too high. */
  paise: number | null
}

/** What took a piece off the shelf as lost, or as never there, if nothing has brought it back since. */
function lostWith(shop: Shop, piece: SerialSold): Lost | undefined {
  return shop.whole.row<Lost>(
    `SELECT document_id AS id, type, millis, reason, cost_paise AS paise
     FROM stock_moves INDEXED BY stock_moves_by_document
     WHERE business_id = :business AND document_id = :id AND +product_id = :productId
       AND millis < 0 AND (by_owner = 0 OR type = 'OPENING') AND EXISTS (SELECT 1 FROM records
         WHERE business_id = :business AND kind = 'stockEntry' AND id = :id
           AND json_extract(data, '$.contractProjectId') IS NULL)
     LIMIT 1`,
    { id: soldOn(shop, piece, '') ?? null, productId: piece.productId },
  )
}

/**
 * A piece that was missing has turned up, and is no loss any more: as goods that the owner brings in, its cost would stay
 * in the profit, and its credit be asked back. Gives the entry that had taken it off; none if it was not missing.
 */
export function findAgain(
  shop: Shop,
  piece: SerialSold,
  more: Partial<Pick<StockMove, 'godownId' | 'notes'>> = {},
): string | undefined {
  const lost = lostWith(shop, piece)
  if (!lost) return undefined
  const { id, type, millis, reason, paise } = lost
  const { productId } = piece
  const movedOn = indiaDay(shop.madeAt())
  const costPaise = paise === null ? null : timesOver(1000, -paise, -millis)
  moveStock(shop, { ...more, productId, type, millis: 1000, movedOn, reason, costPaise }, id)
  return id
}

/**
 * What is sold was not lost: a till without a signal had sold it before somebody missed it on the shelf, and it would be
 * gone twice; or it has turned up, and its customer has left with it.
 */
export function soldNotLost(shop: Shop, pieces: readonly SerialSold[]): void {
  for (const piece of pieces) {
    const entryId = findAgain(shop, piece)
    if (entryId) bringBackPiece(shop, entryId, piece)
  }
}
