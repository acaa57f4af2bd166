import { timesOver } from '#/billing/rounding'
import { soldFrom } from '#/sell/bill/rules/fefoPick'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { mayBeCredited } from '../bills/worthOf'
import { signedQuantity } from './stock'

interface BatchRow {
  id: string
  batch_no: string
  exp_date: string | null
  mfg_date: string | null
  mrp_paise: number | null
  ptr_paise: number | null
  pts_paise: number | null
  pack_millis: number | null
  short_expiry: number | null
  millis: number
}

export interface Batch {
  batchId: string
  batchNo: string
  expDate: string | null
  mfgDate: string | null
  mrpPaise: number | null
  ptrPaise: number | null
  ptsPaise: number | null
  /** How many thousandths of the item's own unit those prices are for; null for one of them. */
  packMillis: number | null
  /** Marked by hand to be sold first, whatever its day. */
  shortExpiry: boolean
  quantityInStock: string
}

const NONE: ReadonlySet<string> = new Set()

/**
 * An item's batches, the first to expire first; the goods of a document that is written anew are back. Now,
 * or as they were at a moment.
 * @param counted those that are below zero by what left without a batch: a count has to make good all of it
 */
export function batchesOf(
  shop: Shop,
  productId: string,
  besides: string | null = null,
  at: string | null = null,
  counted: ReadonlySet<string> = NONE,
): Batch[] {
  const rows = shop.rows<BatchRow>(
    `SELECT batch.id, batch_no, exp_date, mfg_date, mrp_paise, ptr_paise, pts_paise, pack_millis, short_expiry,
       coalesce(sum(millis), 0) AS millis
     FROM stock_batches AS batch LEFT JOIN stock_moves AS move
       ON move.business_id = batch.business_id AND move.product_id = batch.product_id
         AND move.batch_id = batch.id AND (:besides IS NULL OR document_id IS NOT :besides)
         AND (:at IS NULL OR moved_at <= :at)
     WHERE batch.business_id = :business AND batch.product_id = :productId
     GROUP BY batch.id ORDER BY exp_date IS NULL, exp_date, batch.rowid`,
    { productId, besides, at },
  )
  if (rows.length === 0) return []
  const goneBy = goneWithout(shop, { productId, besides, at })
  let given = 0
  return rows.map(({ millis, ...row }) => {
    const gone = Math.max(goneBy(row.exp_date) - given, 0)
    const taken = counted.has(row.id) ? gone : Math.min(gone, Math.max(millis, 0))
    given += taken
    return {
      batchId: row.id,
      batchNo: row.batch_no,
      expDate: row.exp_date,
      mfgDate: row.mfg_date,
      mrpPaise: row.mrp_paise,
      ptrPaise: row.ptr_paise,
      ptsPaise: row.pts_paise,
      packMillis: row.pack_millis,
      shortExpiry: row.short_expiry === 1,
      quantityInStock: signedQuantity(millis - taken),
    }
  })
}

/**
 * Tells how much had left without a batch by a day: from the one that expires first, unless it had expired by
 * then and lay apart.
 */
function goneWithout(
  shop: Shop,
  asked: { productId: string; besides: string | null; at: string | null },
): (expDate: string | null) => number {
  const days = shop.rows<{ day: string; millis: number }>(
    `SELECT date(moved_at, '+330 minutes') AS day, -sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND product_id = :productId AND batch_id IS NULL
       AND (:besides IS NULL OR document_id IS NOT :besides) AND (:at IS NULL OR moved_at <= :at)
     GROUP BY day`,
    asked,
  )
  const goneBy = (last: string | null): number =>
    days.reduce((sum, { day, millis }) => sum + (!last || day <= last ? millis : 0), 0)
  const gone = goneBy(null)
  // Some of it may have come back since.
  return (expDate) => Math.min(goneBy(expDate), gone)
}

interface SoldFrom {
  productId: string | null
  batchId: string | null
}

/**
 * The batch that a line sells from: the one that it names, else what expires first.
 * @param at the moment whose shelf it was sold from, where that is not the one of now
 */
export function batchSold(
  shop: Shop,
  { productId, batchId }: SoldFrom,
  { time, besides, at = null }: { time: number; besides: string; at?: string | null },
): Batch | undefined {
  return productId ? soldFrom(batchesOf(shop, productId, besides, at), batchId, time) : undefined
}

/** What a piece has cost itself, when a purchase brought it: others of its kind may have cost more. */
interface PieceBought {
  documentId: string
  day: string
  costPaise: number
}

export interface SerialPiece {
  productId: string
  serialNo: string
  /** The purchase that brought it. */
  documentId?: string
  /** More than once, where the shop has bought back what it had sold. */
  bought?: readonly PieceBought[]
  imei2?: string
  colour?: string
  engineNo?: string
  keyNo?: string
}

export const serials = (shop: Shop) => shop.records<SerialPiece>('serialPiece', 'Serial')

/** The pieces of an item that are not sold. */
export function serialsInStock(shop: Shop, productId: string): SerialPiece[] {
  const sold = new Set(
    shop
      .rows<{ serial_no: string }>(
        `SELECT serial_no FROM serial_moves WHERE business_id = :business AND product_id = :productId
         GROUP BY serial_no HAVING sum(pieces) < 0`,
        { productId },
      )
      .map((row) => row.serial_no),
  )
  return serials(shop)
    .list({ where: { productId } })
    .filter(({ serialNo }) => !sold.has(serialNo))
}

export interface SerialSold {
  productId: string
  serialNo: string
}

/** By which pieces are told apart: two items may have one number. */
export const pieceName = ({ productId, serialNo }: SerialSold): string =>
  JSON.stringify([productId, serialNo])

/**
 * The document that has sold a piece, if the piece did not come back since. The plus keeps SQLite from reading the moves of
 * every piece in the order of their documents.
 */
export const soldOn = (
  shop: Shop,
  { productId, serialNo }: SerialSold,
  besides: string,
): string | undefined =>
  shop.row<{ document_id: string }>(
    `SELECT document_id FROM (
       SELECT document_id, sum(pieces) AS own, sum(sum(pieces)) OVER () AS balance,
         max(moved_at) AS at
       FROM serial_moves
       WHERE business_id = :business AND product_id = :productId AND serial_no = :serialNo
         AND document_id IS NOT :besides
       GROUP BY +document_id)
     WHERE own < 0 AND balance < 0 ORDER BY at DESC`,
    { productId, serialNo, besides },
  )?.document_id

interface SoldTwice extends SerialSold {
  at: string
  /** As many as one piece was sold on too often, and one. */
  documentIds: string[]
}

/** Pieces that were sold again before they came back: two tills had no signal, or somebody typed the wrong number. */
export const soldTwice = (shop: Shop): SoldTwice[] =>
  shop
    .rows<Omit<SoldTwice, 'documentIds'> & { pieces: number; sales: string }>(
      `SELECT product_id AS productId, serial_no AS serialNo, max(at) AS at, -sum(own) AS pieces,
         json_group_array(document_id ORDER BY at) FILTER (WHERE own < 0) AS sales
       FROM (
         SELECT product_id, serial_no, document_id, sum(pieces) AS own, max(moved_at) AS at
         FROM serial_moves WHERE business_id = :business GROUP BY product_id, serial_no, document_id)
       GROUP BY product_id, serial_no HAVING sum(own) < -1`,
    )
    .map(({ pieces, sales, ...piece }) => ({
      ...piece,
      documentIds: fromJson<string[]>(sales).slice(-pieces),
    }))

/**
 * Whether a piece that was on a bill has come back since: by a credit note, by a change of the bill, or since the shop
 * has bought it back.
 */
function cameBack(
  shop: Shop,
  bill: Pick<BillWithPieces, 'id' | 'creditedPaise' | 'lines'>,
  { productId, serialNo }: SerialSold,
): boolean {
  const documents = shop.rows<{ id: string; pieces: number; at: string }>(
    `SELECT document_id AS id, sum(pieces) AS pieces, max(moved_at) AS at FROM serial_moves
     WHERE business_id = :business AND product_id = :productId AND serial_no = :serialNo
     GROUP BY +document_id`,
    { productId, serialNo },
  )
  const sale = documents.find(({ id }) => id === bill.id)
  // A draft has not sold it yet, and what left on a challan was sold by that.
  if (!sale || sale.pieces >= 0) return mayBeCredited(bill)
  return documents.some(({ pieces, at }) => pieces > 0 && at >= sale.at)
}

interface BillWithPieces {
  id: string
  creditedPaise: number
  lines: { productId: string | null; serialNumbers: string[] | null; lineTotalPaise: number }[]
}

/** A bill tells which of its pieces may be sold again: a phone without a line has to know. */
export function withReturned<Sent extends BillWithPieces>(shop: Shop, bill: Sent): Sent {
  if (!bill.lines.some(({ serialNumbers }) => serialNumbers?.length)) return bill
  const lines = bill.lines.map((line) => {
    const { productId, serialNumbers } = line
    if (!productId || !serialNumbers) return line
    const returnedSerials = serialNumbers.filter((serialNo) =>
      cameBack(shop, bill, { productId, serialNo: serialNo.trim() }),
    )
    return { ...line, returnedSerials }
  })
  const isTold =
    mayBeCredited(bill) ||
    lines.some((line) => 'returnedSerials' in line && line.returnedSerials.length > 0)
  return isTold ? { ...bill, lines } : bill
}

/** A piece is bought back: phones refuse to sell it until they hear so from the bill that had sold it. */
export function tellOfReturn({ whole: shop }: Shop, piece: SerialSold): void {
  const sold = shop.records('invoice')
  const billId = soldOn(shop, piece, '')
  if (billId && sold.find(billId)) sold.change(billId, {})
}

/** Books which pieces a document sells from now on; what it sold before, and does no longer, is back. */
export const bookSerials = (shop: Shop, documentId: string, sold: readonly SerialSold[]): void =>
  bookPieces(shop, documentId, sold, -1)

/** Books which pieces a document brings back from now on. */
export const bookReturned = (shop: Shop, documentId: string, back: readonly SerialSold[]): void =>
  bookPieces(shop, documentId, back, 1)

/** One that a document has taken away is there again. */
export const bringBackPiece = (shop: Shop, documentId: string, piece: SerialSold): void =>
  movePiece(shop, documentId, 1, piece)

function bookPieces(
  shop: Shop,
  documentId: string,
  moved: readonly SerialSold[],
  way: 1 | -1,
): void {
  const before = shop.rows<SerialSold>(
    `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
     WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, serial_no HAVING sum(pieces) * :way > 0`,
    { documentId, way },
  )
  const without = (some: readonly SerialSold[], others: readonly SerialSold[]) => {
    const names = new Set(others.map(pieceName))
    return some.filter((piece) => !names.has(pieceName(piece)))
  }
  for (const piece of without(before, moved)) movePiece(shop, documentId, -way, piece)
  for (const piece of without(moved, before)) movePiece(shop, documentId, way, piece)
}

function movePiece(shop: Shop, documentId: string, pieces: number, piece: SerialSold): void {
  // Bought back from its customer, it would be there twice, and paid for twice.
  if (pieces > 0 && serials(shop).first(piece) && isInStock(shop, piece)) refuseKnown(piece)
  shop.run(
    `INSERT INTO serial_moves (business_id, product_id, serial_no, pieces, moved_at, document_id)
     VALUES (:business, :productId, :serialNo, :pieces, :at, :documentId)`,
    { ...piece, pieces, at: new Date(shop.madeAt()).toISOString(), documentId },
  )
}

const refuseKnown = ({ serialNo }: SerialSold): never =>
  refuse(409, 'SERIAL_KNOWN', `${serialNo} is in stock already.`)

export const isInStock = (shop: Shop, { productId, serialNo }: SerialSold): boolean =>
  (shop.row<{ pieces: number }>(
    `SELECT coalesce(sum(pieces), 0) AS pieces FROM serial_moves
     WHERE business_id = :business AND product_id = :productId AND serial_no = :serialNo`,
    { productId, serialNo },
  )?.pieces ?? 0) >= 0

/** Pieces that were bought. One that the shop has sold before, and buys back, is there again. */
export function takeInPieces(
  shop: Shop,
  documentId: string,
  bought: readonly (SerialSold & {
    details: object
    cost?: Omit<PieceBought, 'documentId'>
  })[],
): void {
  for (const { productId, serialNo, details, cost } of bought) {
    const piece = { productId, serialNo }
    const known = serials(shop).first(piece)
    if (known && isInStock(shop, piece)) refuseKnown(piece)
    const costs = [...(known?.bought ?? []), ...(cost ? [{ documentId, ...cost }] : [])]
    if (known) {
      tellOfReturn(shop, piece)
      movePiece(shop, documentId, 1, piece)
      serials(shop).change(known.id, { bought: costs })
    } else serials(shop).add({ ...details, ...piece, documentId, bought: costs })
  }
}

/** What the pieces of a purchase have cost, once all of them turn out to have cost something else. */
export function costPiecesAnew(
  shop: Shop,
  of: { documentId: string; productId: string; wasPaise: number; paise: number },
): void {
  const { documentId, productId, wasPaise, paise } = of
  for (const { id, bought = [] } of serials(shop).list({ where: { productId } })) {
    if (!bought.some((one) => one.documentId === documentId)) continue
    const costAnew = (costPaise: number) => timesOver(costPaise, paise, wasPaise)
    serials(shop).change(id, {
      bought: bought.map((one) =>
        one.documentId === documentId ? { ...one, costPaise: costAnew(one.costPaise) } : one,
      ),
    })
  }
}

/** The pieces of a purchase came on another day in the books. */
export function datePieces(shop: Shop, documentId: string, day: string): void {
  const pieces = shop.rows<{ id: string }>(
    `SELECT id FROM records WHERE business_id = :business AND kind = 'serialPiece'
       AND instr(data, :documentId) > 0`,
    { documentId },
  )
  for (const { id } of pieces) {
    const bought = serials(shop)
      .get(id)
      .bought?.map((one) => (one.documentId === documentId ? { ...one, day } : one))
    if (bought) serials(shop).change(id, { bought })
  }
}

/** Takes back what a purchase brought, unless a piece of it was sold. */
export function returnPieces(shop: Shop, documentId: string): void {
  const brought = serials(shop).list({ where: { documentId } })
  const again = shop.rows<SerialSold>(
    `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
     WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, serial_no HAVING sum(pieces) > 0`,
    { documentId },
  )
  for (const piece of [...brought, ...again]) {
    if (!isInStock(shop, piece)) {
      refuse(
        409,
        'GOODS_SOLD',
        `${piece.serialNo} is not still in stock, so this bill cannot be withdrawn`,
      )
    }
  }
  for (const { id } of brought) serials(shop).remove(id)
  for (const piece of again) {
    movePiece(shop, documentId, -1, piece)
    const known = serials(shop).first(piece)
    const bought = known?.bought?.filter((one) => one.documentId !== documentId)
    if (known && bought) serials(shop).change(known.id, { bought })
  }
}

/**
 * Tells what single pieces have cost by the purchases that brought them; null for one that came without a price,
 * or in no purchase.
 */
export function pieceCosts(shop: Shop): (piece: SerialSold, day: string) => number | null {
  const nameOf = ({ productId, serialNo }: SerialSold) => `${productId} ${serialNo.toUpperCase()}`
  const known = new Map(
    serials(shop)
      .list()
      .map((piece) => [nameOf(piece), piece]),
  )
  return (asked, day) => {
    const piece = known.get(nameOf(asked))
    const bought = piece?.bought?.findLast((one) => one.day <= day)
    if (bought || !piece?.documentId) return bought?.costPaise ?? null
    // One that came before this was kept cost as much as the others on its bill.
    const { productId, documentId } = piece
    const came = shop.row<{ millis: number; paise: number | null }>(
      `SELECT sum(millis) AS millis, sum(cost_paise) AS paise FROM stock_moves
       WHERE business_id = :business AND document_id = :documentId AND +product_id = :productId`,
      { documentId, productId },
    )
    return came?.paise && came.millis > 0 ? timesOver(1000, came.paise, came.millis) : null
  }
}
