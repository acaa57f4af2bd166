/*
 * Keeps stock as a list of signed moves, with no stored total: what is there is the sum of
 * `millis` over an item's moves. `moveStock` adds a move, `onHand` and `onHandOf` add them up, and
 * `undoStock` deletes those of a document, which changes the sums at once. Quantities are whole
 * thousandths here, and the last two functions turn them from and into decimal text.
 */
import { randomUUID } from 'node:crypto'
import { millisToQtyString, qtyToMillis } from '../../src/billing/units'
import type { Shop } from '../frame/shop'

/**
 * The first index holds `millis` too, so an item's sum can be read from the index alone; the
 * second finds the moves of a document.
 */
export const STOCK_TABLES = `
  CREATE TABLE IF NOT EXISTS stock_moves (
    id TEXT PRIMARY KEY,
    business_id TEXT NOT NULL,
    product_id TEXT NOT NULL,
    type TEXT NOT NULL,
    millis INTEGER NOT NULL,
    moved_on TEXT NOT NULL,
    godown_id TEXT,
    batch_no TEXT,
    mfg_date TEXT,
    exp_date TEXT,
    reason TEXT,
    notes TEXT,
    document_id TEXT
  ) STRICT;
  CREATE INDEX IF NOT EXISTS stock_moves_by_item ON stock_moves (business_id, product_id, millis);
  CREATE INDEX IF NOT EXISTS stock_moves_by_document ON stock_moves (business_id, document_id);
`

export type MoveType = 'OPENING' | 'PURCHASE' | 'SALE' | 'ADJUSTMENT' | 'RETURN_IN' | 'RETURN_OUT'

export interface StockMove {
  productId: string
  type: MoveType
  /** Thousandths of the item's own unit; below zero when goods leave. */
  millis: number
  movedOn: string
  godownId?: string | null
  batchNo?: string | null
  mfgDate?: string | null
  expDate?: string | null
  reason?: string | null
  notes?: string | null
  documentId?: string | null
}

export function moveStock(shop: Shop, move: StockMove): string {
  const id = randomUUID()
  // `EMPTY` comes first, so that a field the move leaves out is still bound, as null; `id` comes
  // last, so that nothing in the move replaces it.
  shop.run(
    `INSERT INTO stock_moves (id, business_id, product_id, type, millis, moved_on, godown_id,
       batch_no, mfg_date, exp_date, reason, notes, document_id)
     VALUES (:id, :business, :productId, :type, :millis, :movedOn, :godownId,
       :batchNo, :mfgDate, :expDate, :reason, :notes, :documentId)`,
    { ...EMPTY, ...move, id },
  )
  return id
}

const EMPTY = {
  godownId: null,
  batchNo: null,
  mfgDate: null,
  expDate: null,
  reason: null,
  notes: null,
  documentId: null,
}

/** The stock of every item that ever moved, in thousandths. */
export function onHand(shop: Shop): Map<string, number> {
  // An item without moves is missing from the map, while one whose moves cancel out is in it with
  // 0.
  const rows = shop.rows<{ product_id: string; millis: number }>(
    `SELECT product_id, sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business GROUP BY product_id`,
  )
  return new Map(rows.map((row) => [row.product_id, row.millis]))
}

export function onHandOf(shop: Shop, productId: string): number {
  // A sum without GROUP BY gives one row even when nothing matches, and `coalesce` makes that 0.
  return shop.row<{ millis: number }>(
    `SELECT coalesce(sum(millis), 0) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId`,
    { productId },
  )!.millis
}

/** Puts back whatever a document moved, when it is cancelled or written anew. */
export function undoStock(shop: Shop, documentId: string): void {
  shop.run('DELETE FROM stock_moves WHERE business_id = :business AND document_id = :documentId', {
    documentId,
  })
}

/** A quantity that may be below zero, as decimal text: "-2.5" is −2500. Null when it is none. */
export function signedMillis(text: string): number | null {
  const size = text.replace(/^-/, '')
  const millis = /^0+(\.0+)?$/.test(size) ? 0 : qtyToMillis(size)
  // Null is passed on before the sign is applied, since negating it would turn unreadable text
  // into zero.
  return millis === null ? null : text.startsWith('-') ? -millis : millis
}

export function signedQuantity(millis: number): string {
  return `${millis < 0 ? '-' : ''}${millisToQtyString(Math.abs(millis))}`
}
