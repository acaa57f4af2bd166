import { randomUUID } from 'node:crypto'
import { MOST_MILLIS } from '#/billing/mostPaise'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkTotal } from '../documents/checkTotal'
import { AVERAGE_TABLES } from '../figures/averageTables'
import { keepSums, SUM_TABLES } from './stockSums'

export const STOCK_TABLES = `
  CREATE TABLE IF NOT EXISTS stock_batches (
    id TEXT PRIMARY KEY,
    business_id TEXT NOT NULL,
    product_id TEXT NOT NULL,
    batch_no TEXT NOT NULL,
    mfg_date TEXT,
    exp_date TEXT,
    mrp_paise INTEGER,
    ptr_paise INTEGER,
    pts_paise INTEGER,
    pack_millis INTEGER,
    short_expiry INTEGER
  ) STRICT;
  CREATE INDEX IF NOT EXISTS stock_batches_by_item
    ON stock_batches (business_id, product_id, batch_no);

  CREATE TABLE IF NOT EXISTS stock_moves (
    id TEXT PRIMARY KEY,
    business_id TEXT NOT NULL,
    product_id TEXT NOT NULL,
    type TEXT NOT NULL,
    millis INTEGER NOT NULL,
    moved_on TEXT NOT NULL,
    moved_at TEXT NOT NULL,
    godown_id TEXT,
    batch_id TEXT,
    cost_paise INTEGER,
    reason TEXT,
    notes TEXT,
    document_id TEXT,
    by_owner INTEGER NOT NULL DEFAULT 0
  ) STRICT;
  CREATE INDEX IF NOT EXISTS stock_moves_of_item
    ON stock_moves (business_id, product_id, batch_id, document_id, moved_at, millis);
  CREATE INDEX IF NOT EXISTS stock_moves_by_document ON stock_moves (business_id, document_id);
  CREATE INDEX IF NOT EXISTS stock_moves_by_day
    ON stock_moves (business_id, product_id, moved_on, millis);
  CREATE INDEX IF NOT EXISTS stock_moves_at_a_price
    ON stock_moves (business_id, product_id, moved_on, millis, cost_paise) WHERE cost_paise IS NOT NULL;
  CREATE INDEX IF NOT EXISTS stock_moves_by_owner
    ON stock_moves (business_id, moved_on) WHERE by_owner = 1;
  CREATE INDEX IF NOT EXISTS stock_moves_opened
    ON stock_moves (business_id, moved_at, moved_on) WHERE type = 'OPENING';
  CREATE INDEX IF NOT EXISTS stock_moves_but_sales
    ON stock_moves (business_id, product_id, moved_on, type, by_owner, millis)
    WHERE type NOT IN ('SALE', 'RETURN_IN');

  CREATE TABLE IF NOT EXISTS serial_moves (
    business_id TEXT NOT NULL,
    product_id TEXT NOT NULL,
    serial_no TEXT NOT NULL,
    pieces INTEGER NOT NULL,
    moved_at TEXT NOT NULL,
    document_id TEXT
  ) STRICT;
  CREATE INDEX IF NOT EXISTS serial_moves_by_item
    ON serial_moves (business_id, product_id, serial_no, pieces);
  CREATE INDEX IF NOT EXISTS serial_moves_by_document ON serial_moves (business_id, document_id);
  ${AVERAGE_TABLES}
  ${SUM_TABLES}
`

export type MoveType = 'OPENING' | 'PURCHASE' | 'SALE' | 'ADJUSTMENT' | 'RETURN_IN' | 'RETURN_OUT'

/** A batch by its id, or by what stands on the pack: then it is made when it is the first of its kind. */
interface BatchNamed {
  batchId?: string | null
  batchNo?: string | null
  mfgDate?: string | null
  expDate?: string | null
  /** As printed on the pack, and what the retailer and the stockist pay for it. */
  mrpPaise?: number | null
  ptrPaise?: number | null
  ptsPaise?: number | null
  /** How many thousandths of the item's own unit that pack holds; none for one of them. */
  packMillis?: number | null
}

export interface StockMove extends BatchNamed {
  productId: string
  type: MoveType
  /** Thousandths of the item's own unit; below zero when goods leave. */
  millis: number
  /** The day in the books. */
  movedOn: string
  /** The moment in the shop: now, unless the goods moved before the server heard of it. */
  movedAt?: string | undefined
  godownId?: string | null
  /** What goods that were bought cost in all, without the tax that is claimed back. */
  costPaise?: number | null
  /** 1 for what the owner brought in or took away: it was neither bought nor lost. */
  byOwner?: 0 | 1
  reason?: string | null
  notes?: string | null
}

const byOwnerOf = ({ type, byOwner }: StockMove): 0 | 1 => (type === 'OPENING' ? 1 : (byOwner ?? 0))

export function moveStock(shop: Shop, move: StockMove, documentId: string | null = null): string {
  if (Math.abs(move.millis) > MOST_MILLIS) {
    refuse(
      422,
      'QUANTITY_TOO_LARGE',
      'That is more than any shop has of an item. Check the quantity.',
    )
  }
  // Nobody could read the books any more.
  checkTotal(move.costPaise ?? 0)
  const id = randomUUID()
  shop.run(
    `INSERT INTO stock_moves (id, business_id, product_id, type, millis, moved_on, moved_at,
       godown_id, batch_id, cost_paise, reason, notes, document_id, by_owner)
     VALUES (:id, :business, :productId, :type, :millis, :movedOn, :movedAt,
       :godownId, :batchId, :costPaise, :reason, :notes, :documentId, :byOwner)`,
    {
      id,
      productId: move.productId,
      type: move.type,
      millis: move.millis,
      movedOn: move.movedOn,
      movedAt: momentOf(move.movedAt ?? shop.madeAt()),
      godownId: move.godownId ?? null,
      batchId: batchIdOf(shop, move),
      costPaise: move.costPaise ?? null,
      reason: move.reason ?? null,
      notes: move.notes ?? null,
      documentId,
      byOwner: byOwnerOf(move),
    },
  )
  return id
}

/** Moments are compared as texts, so all are written alike. */
const momentOf = (time: string | number): string => new Date(time).toISOString()

/** The batch of a pack, made where it is the first of its kind. What is told of its prices counts from now on. */
export function batchIdOf(
  shop: Shop,
  { productId, batchId, ...pack }: BatchNamed & { productId: string },
) {
  if (batchId) {
    const batch = shop.row<{ id: string }>(
      `SELECT id FROM stock_batches
       WHERE business_id = :business AND product_id = :productId AND id = :batchId`,
      { productId, batchId },
    )
    return batch?.id ?? refuse(404, 'NO_BATCH', 'This item has no such batch.')
  }
  const batchNo = pack.batchNo?.trim()
  if (!batchNo) return null
  const expDate = pack.expDate?.slice(0, 10) || null
  // Two packs with one number and two dates are two batches: one of them may have expired.
  const known = shop.row<{ id: string }>(
    `SELECT id FROM stock_batches
     WHERE business_id = :business AND product_id = :productId AND batch_no = :batchNo
       AND (exp_date IS :expDate OR :expDate IS NULL)
     ORDER BY exp_date`,
    { productId, batchNo, expDate },
  )
  const id = known?.id ?? randomUUID()
  const mfgDate = pack.mfgDate?.slice(0, 10) || null
  if (!known) {
    shop.run(
      `INSERT INTO stock_batches (id, business_id, product_id, batch_no, mfg_date, exp_date)
       VALUES (:id, :business, :productId, :batchNo, :mfgDate, :expDate)`,
      { id, productId, batchNo, mfgDate, expDate },
    )
  } else if (mfgDate) {
    // What came first may be sold, or was cancelled for its wrong day: labels would go on naming that one.
    shop.run(
      `UPDATE stock_batches SET mfg_date = :mfgDate
       WHERE business_id = :business AND id = :id AND mfg_date IS NOT :mfgDate
         AND (SELECT coalesce(sum(millis), 0) FROM stock_moves
              WHERE business_id = :business AND product_id = :productId AND batch_id = :id) = 0`,
      { id, productId, mfgDate },
    )
  }
  const { mrpPaise = null, ptrPaise = null, ptsPaise = null, packMillis = null } = pack
  const isPriced = [mrpPaise, ptrPaise, ptsPaise].some((paise) => paise !== null)
  if (!isPriced) return id
  // What is not told anew is from before, and counts for as many pieces as the new prices do.
  const kept = (column: string) =>
    `${column} * coalesce(:packMillis, 1000) / coalesce(pack_millis, 1000)`
  shop.run(
    `UPDATE stock_batches SET mrp_paise = coalesce(:mrpPaise, ${kept('mrp_paise')}),
       ptr_paise = coalesce(:ptrPaise, ${kept('ptr_paise')}),
       pts_paise = coalesce(:ptsPaise, ${kept('pts_paise')}), pack_millis = :packMillis
     WHERE business_id = :business AND id = :id`,
    { id, mrpPaise, ptrPaise, ptsPaise, packMillis },
  )
  return id
}

/** All that ever moved of an item without a batch moved in this one: so what is left of it lies there. */
export function putInBatch(shop: Shop, productId: string, batchNo: string): void {
  if (onHandOf(shop, productId) === 0) return
  shop.run(
    `UPDATE stock_moves SET batch_id = :batchId
     WHERE business_id = :business AND product_id = :productId AND batch_id IS NULL`,
    { productId, batchId: batchIdOf(shop, { productId, batchNo }) },
  )
}

/** The way back, for who switched batches on by mistake. */
export const takeOutOfBatch = (shop: Shop, productId: string, batchId: string): void =>
  void shop.run(
    `UPDATE stock_moves SET batch_id = NULL
     WHERE business_id = :business AND product_id = :productId AND batch_id = :batchId`,
    { productId, batchId },
  )

/**
 * What undoes all that a document has moved so far. The plus keeps SQLite from reading the moves of every
 * item in their order, which would make each bill slower than the one before.
 */
const undoingOf = (shop: Shop, documentId: string): StockMove[] =>
  shop.rows<StockMove>(
    `SELECT product_id AS productId, type, moved_on AS movedOn, godown_id AS godownId,
       batch_id AS batchId, reason, by_owner AS byOwner, -sum(millis) AS millis,
       -sum(cost_paise) AS costPaise
     FROM stock_moves WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, type, moved_on, godown_id, batch_id, reason, by_owner`,
    { documentId },
  )

/** Free goods cost nothing, which is not the same as a cost that nobody knows. */
export const bothCosts = (one: number | null, other: number | null): number | null =>
  one === null || other === null ? (one ?? other) : one + other

/**
 * Books what a document moves from now on. What it moved before stays in the record and is made good by
 * further movements of the same type, so that all that was sold still adds up.
 */
export function bookStock(shop: Shop, documentId: string, moves: readonly StockMove[]): void {
  const undoing = undoingOf(shop, documentId)
  const sums = new Map<string, StockMove>()
  for (const move of [...moves, ...undoing]) {
    const batchId = batchIdOf(shop, move)
    const { productId, type, movedOn, godownId = null, reason = null } = move
    const byOwner = byOwnerOf(move)
    const place = JSON.stringify([productId, type, movedOn, godownId, batchId, reason, byOwner])
    const sofar = sums.get(place)
    sums.set(place, {
      ...sofar,
      ...move,
      batchId,
      // The goods of a change move when it is made, not when the document was.
      movedAt: undoing.length === 0 ? move.movedAt : undefined,
      millis: (sofar?.millis ?? 0) + move.millis,
      costPaise: bothCosts(sofar?.costPaise ?? null, move.costPaise ?? null),
    })
  }
  for (const move of sums.values()) {
    if (move.millis || move.costPaise) moveStock(shop, move, documentId)
  }
}

/** The goods of a document turn out to have cost more, or less. What nobody knew the price of stays as it is. */
export function addCost(
  shop: Shop,
  added: { documentId: string; productId: string; paise: number },
): void {
  shop.run(
    `UPDATE stock_moves SET cost_paise = cost_paise + :paise
     WHERE business_id = :business AND id = (SELECT id FROM stock_moves
       WHERE business_id = :business AND document_id = :documentId AND +product_id = :productId
         AND cost_paise IS NOT NULL AND by_owner = 0 LIMIT 1)`,
    added,
  )
}

/** What a document brought in of an item has cost this in all, also where nobody knew it before. */
export function costArrival(
  shop: Shop,
  arrival: { documentId: string; productId: string; costPaise: number | null },
): void {
  shop.run(
    `UPDATE stock_moves SET cost_paise = iif(id = (SELECT min(id) FROM stock_moves
         WHERE business_id = :business AND document_id = :documentId AND +product_id = :productId
           AND millis > 0) OR :costPaise IS NULL, :costPaise, 0)
     WHERE business_id = :business AND document_id = :documentId AND +product_id = :productId
       AND millis > 0`,
    arrival,
  )
}

/** Where the goods of a document were taken from. */
export const godownOf = (shop: Shop, documentId: string): string | null =>
  shop.row<{ godown_id: string | null }>(
    'SELECT godown_id FROM stock_moves WHERE business_id = :business AND document_id = :documentId',
    { documentId },
  )?.godown_id ?? null

/** The stock of every item that ever moved, in thousandths. */
export function onHand(shop: Shop): Map<string, number> {
  keepSums(shop)
  const rows = shop.rows<{ product_id: string; millis: number }>(
    'SELECT product_id, millis FROM stock_sums WHERE business_id = :business',
  )
  return new Map(rows.map((row) => [row.product_id, row.millis]))
}

interface Asked {
  /** A document whose own goods count as not moved: it is being written anew. */
  besides?: string | null
  /** The stock that there was at a moment. */
  at?: string
}

export function onHandOf(shop: Shop, productId: string, { besides, at }: Asked = {}): number {
  return shop.row<{ millis: number }>(
    `SELECT coalesce(sum(millis), 0) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId
       AND (:besides IS NULL OR document_id IS NOT :besides)
       AND (:at IS NULL OR moved_at <= :at)`,
    { productId, besides: besides ?? null, at: at ? momentOf(at) : null },
  )!.millis
}

/** Whether any of it was ever taken into stock: of what was not, the shop does not know how much there is. */
export const isCounted = (shop: Shop, productId: string): boolean =>
  shop.row(
    `SELECT 1 FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND millis > 0 LIMIT 1`,
    { productId },
  ) !== undefined

/**
 * The stock of many items, each at a moment of its own. By the keys that were asked for.
 * @param besides a document whose own goods count as not moved
 */
export function onHandAt(
  shop: Shop,
  asked: readonly { key: string; productId: string; at: string }[],
  besides: string,
): Map<string, number> {
  const rows = shop.rows<{ key: string; millis: number }>(
    `SELECT json_extract(asked.value, '$.key') AS key, coalesce(sum(millis), 0) AS millis
     FROM json_each(:asked) AS asked LEFT JOIN stock_moves
       ON business_id = :business AND product_id = json_extract(asked.value, '$.productId')
         AND moved_at <= json_extract(asked.value, '$.at') AND document_id IS NOT :besides
     GROUP BY asked.key`,
    {
      asked: JSON.stringify(asked.map(({ key, productId, at }) => ({ key, productId, at }))),
      besides,
    },
  )
  return new Map(rows.map(({ key, millis }) => [key, millis]))
}

/** A quantity that may be below zero, as decimal text: "-2.5" is −2500. Null when it is none. */
export function signedMillis(text: string): number | null {
  const size = text.replace(/^-/, '')
  const millis = /^0+(\.0+)?$/.test(size) ? 0 : qtyToMillis(size)
  return millis === null ? null : text.startsWith('-') ? -millis : millis
}

export function signedQuantity(millis: number): string {
  return `${millis < 0 ? '-' : ''}${millisToQtyString(Math.abs(millis))}`
}
