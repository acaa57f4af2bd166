import type { Shop } from '../../frame/shop'
import { drawFrom, type Held } from '../stock/drawFrom'
import { batchesOf } from '../stock/pieces'
import { signedMillis } from '../stock/stock'
import type { GoodsSold } from './goods'
import { goodsMillis } from './sell'

/** The batches that a document has moved an item of, below zero for what it took. */
const movedOf = (shop: Shop, productId: string, documents: readonly string[]): Held[] =>
  shop.rows<Held>(
    `SELECT batch_id AS batchId, sum(millis) AS millis FROM stock_moves
     WHERE business_id = :business AND +product_id = :productId
       AND document_id IN (SELECT value FROM json_each(:documents))
     GROUP BY batch_id HAVING sum(millis) <> 0 ORDER BY min(rowid)`,
    { productId, documents: JSON.stringify(documents) },
  )

type Taking = GoodsSold & { productId: string }

interface Shelf extends Held {
  batchNo: string
  expDate: string | null
  /** The document had some of it before it was changed. */
  isHad: boolean
}

/** What is on the shelf for a document, first what it had before it was changed. */
function shelfOf(shop: Shop, productId: string, documentId: string): Shelf[] {
  const had = new Set(movedOf(shop, productId, [documentId]).map(({ batchId }) => batchId))
  return batchesOf(shop, productId, documentId)
    .map(({ batchId, batchNo, expDate, quantityInStock }) => ({
      batchId,
      batchNo,
      expDate,
      millis: signedMillis(quantityInStock) ?? 0,
      isHad: had.has(batchId),
    }))
    .toSorted((a, b) => Number(b.isHad) - Number(a.isHad))
}

/**
 * From which batches the goods of a document leave: the one that it names, then what expires next. Left
 * open, they would seem to come from packs that expired long ago and wait for their distributor.
 */
export function fromBatches(
  shop: Shop,
  { id, day, lines }: { id: string; day: string; lines: readonly Taking[] },
): (Held & { productId: string })[] {
  const shelves = new Map<string, Shelf[]>()
  // What somebody picked is not there for the others.
  const inOrder = lines.toSorted((a, b) => Number(!a.batchId) - Number(!b.batchId))
  return inOrder.flatMap((line) => {
    const { productId, batchId, batchNo, batchExpDate } = line
    const wanted = goodsMillis(line)
    if (!batchNo) return { productId, batchId: null, millis: wanted }
    const shelf = shelves.get(productId) ?? shelfOf(shop, productId, id)
    shelves.set(productId, shelf)
    const isDated = (one: Shelf): boolean => one.batchNo === batchNo && one.expDate === batchExpDate
    // The date of a batch may have been put right since, and the document keeps what it says.
    const isKnown = shelf.some(isDated)
    const isNamed = (one: Shelf): boolean =>
      batchId
        ? one.batchId === batchId
        : isKnown
          ? isDated(one)
          : one.isHad && one.batchNo === batchNo
    const named = shelf.filter(isNamed)
    if (batchId) {
      for (const one of named) one.millis -= wanted
      return { productId, batchId, millis: wanted }
    }
    const others = shelf.filter((one) => !isNamed(one) && (!one.expDate || one.expDate >= day))
    return drawFrom([...named, ...others], wanted).map((part) => ({ productId, ...part }))
  })
}

/**
 * Tells into which batches goods come back to the shop: those that they left from.
 * @param documents all with which goods of the bill left or came back
 * @param picked what is still out of batches that were picked by hand: it comes back with its own lines
 */
export function backToBatches(
  shop: Shop,
  documents: readonly string[],
  picked: ReadonlyMap<string | null, number>,
): (line: Pick<Taking, 'productId' | 'batchId' | 'batchNo'>, millis: number) => Held[] {
  const out = new Map<string, Held[]>()
  return ({ productId, batchId, batchNo }, millis) => {
    if (batchNo && batchId) return [{ batchId, millis }]
    const left =
      out.get(productId) ??
      movedOf(shop, productId, documents).map(({ batchId: from, millis: moved }) => ({
        batchId: from,
        millis: -moved - (picked.get(from) ?? 0),
      }))
    out.set(productId, left)
    return drawFrom(left, millis)
  }
}
