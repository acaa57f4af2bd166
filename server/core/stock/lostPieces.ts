import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Shop } from '../../frame/shop'
import { averageOn, worthOf } from '../figures/averages'
import { bringBackPiece, type SerialSold, soldOn } from './pieces'
import { moveStock, type StockMove } from './stock'

interface Gone extends Pick<StockMove, 'type' | 'millis' | 'byOwner'> {
  id: string
  day: string
  reason: string | null
  /** Only of what was taken back as typed too high. */
  paise: number | null
}

/** What took a piece off the shelf as lost, as never there or for now, if nothing has brought it back since. */
function takenWith(shop: Shop, piece: SerialSold): Gone | undefined {
  return shop.whole.row<Gone>(
    `SELECT document_id AS id, type, millis, moved_on AS day, reason, by_owner AS byOwner,
       cost_paise AS paise
     FROM stock_moves INDEXED BY stock_moves_by_document
     WHERE business_id = :business AND document_id = :id AND +product_id = :productId
       AND millis < 0 AND EXISTS (SELECT 1 FROM records
         WHERE business_id = :business AND kind = 'stockEntry' AND id = :id
           AND json_extract(data, '$.contractProjectId') IS NULL)
     LIMIT 1`,
    { id: soldOn(shop, piece, '') ?? null, productId: piece.productId },
  )
}

/** One that was given on approval comes back at what it was worth when it left. A loss has a cost of its own. */
function costBack(shop: Shop, productId: string, gone: Gone): number | null {
  const { paise, millis, day, byOwner } = gone
  if (paise !== null) return timesOver(1000, -paise, -millis)
  return byOwner ? worthOf(averageOn(shop, productId, day), 1000) : null
}

/**
 * A piece that was missing has turned up, and is no loss any more: as goods that the owner brings in, its cost would stay
 * in the profit, and its credit be asked back. So has one that was out on approval, or with a goldsmith. Gives the entry
 * that had taken it off; none if it was on the shelf, or sold.
 */
export function findAgain(
  shop: Shop,
  piece: SerialSold,
  more: Partial<Pick<StockMove, 'godownId' | 'notes'>> = {},
): string | undefined {
  const gone = takenWith(shop, piece)
  if (!gone) return undefined
  const { id, type, reason, byOwner } = gone
  const { productId } = piece
  const movedOn = indiaDay(shop.madeAt())
  const costPaise = costBack(shop, productId, gone)
  const back = { ...more, productId, type, millis: 1000, movedOn, reason, byOwner, costPaise }
  moveStock(shop, back, id)
  return id
}

/**
 * What is sold was not lost: a till without a signal had sold it before somebody missed it on the shelf, and it would be
 * gone twice; or it has turned up, and its customer has left with it. Who had it on approval has kept it.
 */
export function soldNotLost(shop: Shop, pieces: readonly SerialSold[]): void {
  for (const piece of pieces) {
    const entryId = findAgain(shop, piece)
    if (entryId) bringBackPiece(shop, entryId, piece)
  }
}
