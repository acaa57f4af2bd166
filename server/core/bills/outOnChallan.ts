import { indiaDay } from '#/billing/indiaDay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Challan } from '../challans/challans'
import { bookSerials, bringBackPiece, pieceName, type SerialSold, soldOn } from '../stock/pieces'
import { moveStock, type StockMove } from '../stock/stock'
import { goodsMillis } from './sell'
import type { Bill } from './bills'
import type { GoodsSold } from './goods'

type Out = Pick<StockMove, 'productId' | 'millis'> & {
  godownId: string | null
  batchId: string | null
}

const nameOf = (...parts: (string | null)[]): string => JSON.stringify(parts)

function sumBy(
  lines: readonly GoodsSold[],
  name: (line: GoodsSold) => string,
): Map<string, number> {
  const sums = new Map<string, number>()
  for (const line of lines) {
    sums.set(name(line), (sums.get(name(line)) ?? 0) + goodsMillis(line))
  }
  return sums
}

/** What a document has moved by now, one way: below zero is what left the shop with it. */
export function movedWith(shop: Shop, documentId: string, way: 1 | -1) {
  const goods = shop.rows<Out>(
    `SELECT product_id AS productId, godown_id AS godownId, batch_id AS batchId,
       :way * sum(millis) AS millis
     FROM stock_moves WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, godown_id, batch_id HAVING :way * sum(millis) > 0`,
    { documentId, way },
  )
  const pieces = shop.rows<SerialSold>(
    `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
     WHERE business_id = :business AND document_id = :documentId
     GROUP BY +product_id, serial_no HAVING :way * sum(pieces) > 0`,
    { documentId, way },
  )
  return { goods, pieces }
}

/** Of lines that name their pieces those that are among some: one that was swapped for another had not left with it. */
const withPiecesOf = (lines: readonly GoodsSold[], some: ReadonlySet<string>): GoodsSold[] =>
  lines.map((line) => {
    const { productId, serialNumbers } = line
    if (!productId || !serialNumbers?.length) return line
    const own = serialNumbers.filter((serialNo) =>
      some.has(pieceName({ productId, serialNo: serialNo.trim() })),
    )
    return { ...line, quantity: `${own.length}`, freeQuantity: null, unitFactor: null }
  })

/**
 * What left on a challan and is not on its bill: the customer kept seven of ten, and the van sold what it
 * could. The rest came home, to where it had left from.
 */
export function notBilled(shop: Shop, challanId: string, billed: readonly GoodsSold[]) {
  const { goods: out, pieces } = movedWith(shop, challanId, -1)
  const lines = withPiecesOf(billed, new Set(pieces.map(pieceName)))
  const billedOf = sumBy(lines, ({ productId, batchId, batchNo }) =>
    nameOf(productId, batchNo ? batchId : null),
  )
  const left = new Map(
    [...sumBy(lines, ({ productId }) => nameOf(productId))].map(([name, millis]) => [
      name,
      -millis,
    ]),
  )
  for (const { productId, millis } of out) {
    const name = nameOf(productId)
    left.set(name, (left.get(name) ?? 0) + millis)
  }
  const goods = out.flatMap((one) => {
    const [item, batch] = [nameOf(one.productId), nameOf(one.productId, one.batchId)]
    const kept = Math.min(one.millis, billedOf.get(batch) ?? 0)
    const millis = Math.min(one.millis - kept, Math.max(0, left.get(item) ?? 0))
    billedOf.set(batch, (billedOf.get(batch) ?? 0) - kept)
    left.set(item, (left.get(item) ?? 0) - millis)
    return millis > 0 ? { ...one, millis } : []
  })
  const kept = new Set(
    lines.flatMap(({ productId, serialNumbers }) =>
      productId
        ? (serialNumbers ?? []).map((serialNo) =>
            pieceName({ productId, serialNo: serialNo.trim() }),
          )
        : [],
    ),
  )
  return { goods, pieces: pieces.filter((piece) => !kept.has(pieceName(piece))) }
}

const ONE_PIECE = 1000

/**
 * One piece that is out with a challan is sold on a bill that was not made of it, as at the till. It has left the shop
 * once: that bill takes it off the shelf, so the challan has to give it back.
 */
export function giveBackSold(
  { whole: shop }: Shop,
  { id, invoiceId }: Saved<Challan>,
  { productId, billNumber }: { productId: string; billNumber: string | null },
): boolean {
  const billedWith = invoiceId ? shop.records<Bill>('invoice').find(invoiceId)?.status : null
  // What that customer had not kept of it is home since it was billed, and may have gone out to them again.
  if (billedWith === 'ISSUED') return false
  const out = movedWith(shop, id, -1).goods
  const goods = out.find((one) => one.productId === productId)
  if (!goods) return false
  const home = { ...goods, millis: Math.min(goods.millis, ONE_PIECE), type: 'SALE' } as const
  moveStock(shop, { ...home, movedOn: indiaDay(shop.madeAt()) }, id)
  const isAllHome = out.length === 1 && goods.millis <= ONE_PIECE
  if (isAllHome && billedWith !== 'DRAFT') {
    const receivedBackAt = new Date(shop.madeAt()).toISOString()
    const challans = shop.records<Challan>('deliveryChallan')
    challans.change(id, { receivedBackAt, receivedBackNote: billNumber })
  }
  return true
}

/** Who has a numbered piece on approval keeps it. Nobody else can buy it before it is back. */
export function keptOnApproval(
  { whole: shop }: Shop,
  { contactId, invoiceNumber }: Pick<Bill, 'contactId' | 'invoiceNumber'>,
  piece: SerialSold,
): void {
  const takenWith = soldOn(shop, piece, '')
  const challan = takenWith && shop.records<Challan>('deliveryChallan').find(takenWith)
  if (!challan || challan.reason !== 'SUPPLY_ON_APPROVAL' || challan.contactId !== contactId) return
  const { productId } = piece
  if (giveBackSold(shop, challan, { productId, billNumber: invoiceNumber })) {
    bringBackPiece(shop, challan.id, piece)
  }
}

/**
 * Ends a bill whose goods went on a challan, or a credit note on it. They are out with the challan again, but for those
 * that it had brought home: they may be sold to somebody else by now.
 */
export function staysHome(
  shop: Shop,
  { challanId, documentId }: { challanId: string; documentId: string },
  end: () => void,
): void {
  const back = movedWith(shop, documentId, 1)
  end()
  const out = movedWith(shop, challanId, -1)
  const left = new Map<string, number>()
  // Where another piece was sold instead of one that came home, their quantities make up for each other.
  const pieces = Map.groupBy(back.pieces, ({ productId }) => productId)
  for (const { productId, millis } of back.goods) {
    if (!pieces.has(productId)) left.set(productId, (left.get(productId) ?? 0) + millis)
  }
  for (const [productId, own] of pieces) left.set(productId, ONE_PIECE * own.length)
  const movedOn = indiaDay(shop.madeAt())
  for (const goods of out.goods) {
    const millis = Math.min(goods.millis, left.get(goods.productId) ?? 0)
    left.set(goods.productId, (left.get(goods.productId) ?? 0) - millis)
    if (millis > 0) moveStock(shop, { ...goods, millis, type: 'SALE', movedOn }, challanId)
  }
  const home = new Set(back.pieces.map(pieceName))
  const stillOut = out.pieces.filter((piece) => !home.has(pieceName(piece)))
  bookSerials(shop, challanId, stillOut)
}
