import { indiaDay } from '#/billing/indiaDay'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { refuse } from '../../frame/refusal'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Booked, bookedDay } from '../books/closedYears'
import { placeWhatLeft } from '../stock/godowns'
import { soldNotLost } from '../stock/lostPieces'
import { type Product, products } from '../items/items'
import {
  batchesOf,
  batchSold,
  bookReturned,
  bookSerials,
  pieceName,
  type SerialSold,
  soldOn,
} from '../stock/pieces'
import { bookStock, onHandOf, signedMillis, signedQuantity, type StockMove } from '../stock/stock'
import { isCounted, mayBeWork } from '../stock/stockList'
import { doneAt } from '../till/shiftRecords'
import { stockRules } from '../stock/stockRules'
import type { Bill, IssueTerms } from './bills'
import { fromBatches } from './fromBatches'
import { askGuards, madeWhenSold, piecesApart } from './followers'
import { keptOnApproval, notBilled, staysHome } from './outOnChallan'
import type { BillLine } from './price'
import { goodsMillis } from './sell'

/** What is known of goods when they leave the shop, on a bill or on a challan. */
export type GoodsSold = Pick<
  BillLine,
  | 'id'
  | 'productId'
  | 'sourceName'
  | 'quantity'
  | 'freeQuantity'
  | 'unitFactor'
  | 'batchId'
  | 'batchNo'
  | 'batchExpDate'
  | 'expiredOverrideReason'
  | 'serialNumbers'
>

type GoodsLine = GoodsSold & { productId: string }

const goodsOf = (lines: readonly GoodsSold[]): GoodsLine[] =>
  lines.flatMap((line) => (line.productId ? { ...line, productId: line.productId } : []))

/** What of some goods is taken from the shelves. */
function onShelves(
  shop: Shop,
  documentId: string | null,
  lines: readonly GoodsLine[],
): GoodsLine[] {
  const apartOf = piecesApart(shop)
  const isMade = madeWhenSold(shop, documentId)
  return lines.flatMap((line) => {
    if (isMade(line)) return []
    const apart = apartOf(line)
    if (apart === 0) return line
    const rest = goodsMillis(line) - 1000 * apart
    return rest > 0
      ? { ...line, quantity: signedQuantity(rest), freeQuantity: null, unitFactor: null }
      : []
  })
}

/** How much of each item, or of each batch, leaves the shelf. */
function wantedBy(lines: readonly GoodsLine[], nameOf: (line: GoodsLine) => string | null) {
  const wanted = new Map<string, number>()
  for (const line of lines) {
    const name = nameOf(line)
    if (name) wanted.set(name, (wanted.get(name) ?? 0) + goodsMillis(line))
  }
  return wanted
}

/**
 * What has expired of an item and lies apart: nothing goes out from there as long as there are other packs, but as much
 * as somebody has picked.
 */
function expiredApart(
  shop: Shop,
  productId: string,
  { day, lines, besides }: { day: string; lines: readonly GoodsLine[]; besides: string | null },
): number {
  const there = batchesOf(shop, productId, besides)
    .map((batch) => ({ ...batch, millis: signedMillis(batch.quantityInStock) ?? 0 }))
    .filter(({ millis }) => millis > 0)
  const isOver = ({ expDate }: (typeof there)[number]) => expDate !== null && expDate < day
  if (there.every(isOver)) return 0
  const picked = wantedBy(lines, ({ batchId }) => batchId)
  return there
    .filter(isOver)
    .reduce((sum, { batchId, millis }) => sum + Math.max(0, millis - (picked.get(batchId) ?? 0)), 0)
}

/** What a document has taken from the shelves already, by the id of an item or of a batch. */
function takenBy(shop: Shop, documentId: string | null): (id: string) => number {
  if (documentId === null) return () => 0
  // By itself SQLite reads the moves of every item: another index has all that is asked for.
  const rows = shop.rows<{ productId: string; batchId: string | null; millis: number }>(
    `SELECT product_id AS productId, batch_id AS batchId, -millis AS millis
     FROM stock_moves INDEXED BY stock_moves_by_document
     WHERE business_id = :business AND document_id = :documentId`,
    { documentId },
  )
  return (id) =>
    rows
      .filter(({ productId, batchId }) => productId === id || batchId === id)
      .reduce((sum, { millis }) => sum + millis, 0)
}

/**
 * Which items a bill asks more of than there is; its own goods count as there while it is changed, and what it has taken
 * stays taken: others may have sold more than there was, and its wrong name could never be put right. Nothing is said of
 * dishes: nobody buys a thali in. A shop that wants to be stopped there all the same has said so on the dish. Nor of a
 * consultation, unless the shop refuses to sell what is not there: a tyre that never came in looks like one.
 */
export function stockChecks(
  shop: Shop,
  { lines, invoiceDate }: { lines: readonly GoodsSold[]; invoiceDate: string },
  besides: string | null = null,
) {
  const taken = onShelves(shop, besides, goodsOf(lines))
  const asked = { day: indiaDay(invoiceDate), lines: taken, besides }
  const before = takenBy(shop, besides)
  const [ruleFor, isWork] = [stockRules(shop), mayBeWork(shop)]
  const isTold = (item: Saved<Product>, onHand: number): boolean =>
    Boolean(item.negativeStockPolicy) ||
    (isCounted(shop, item, onHand) && (ruleFor(item) === 'BLOCK' || !isWork(item)))
  return [...wantedBy(taken, (line) => line.productId)].flatMap(([productId, millis]) => {
    const onHand = onHandOf(shop, productId, { besides }) - expiredApart(shop, productId, asked)
    const item = products(shop).get(productId)
    if (!isTold(item, onHand)) return []
    return {
      productId,
      short: millis > Math.max(onHand, before(productId)),
      onHandQuantity: signedQuantity(onHand),
      reservedQuantity: '0',
    }
  })
}

/** What expires last is sold last: of that batch was the last packet which had not expired by a day. */
const lastFresh = (shop: Shop, productId: string, day: string) =>
  batchesOf(shop, productId).findLast(({ expDate }) => !expDate || expDate >= day)

/**
 * Before the goods are taken: a medicine can only be called back by the batch on its bill. What was sold
 * before stays as it was.
 * @param isGone a till has sold them, and has seen packets that had not expired: others may have sold the rest of those
 *   since, or more came than was typed in. What has expired still waits for its distributor.
 */
export function withBatches<Sold extends Pick<Bill, 'invoiceDate' | 'lines' | 'origin'>>(
  shop: Shop,
  id: string,
  bill: Sold,
  { before = [], isGone = false }: { before?: readonly GoodsSold[]; isGone?: boolean },
): Sold {
  const [time, day] = [Date.parse(bill.invoiceDate), indiaDay(bill.invoiceDate)]
  // A bill may be dated back, or by a clock that is off.
  const at = new Date(doneAt(shop, bill.invoiceDate)).toISOString()
  const [besides = id] = challanOf(shop, id, bill)
  const lines = bill.lines.map((line) => {
    const { productId, batchId } = line
    const was = before.find((one) => one.id === line.id)
    if (was && was.productId === productId && was.batchId === batchId) {
      const { batchNo = null, batchExpDate = null } = was
      return { ...line, batchNo, batchExpDate }
    }
    // The customer's paper names a batch of that hour, and none that came before the till had a signal again.
    const then = isGone && batchSold(shop, line, { time, besides, at })
    const first = then || batchSold(shop, line, { time, besides })
    const isLeft = isGone && !batchId && first?.expDate && first.expDate < day
    const batch = (isLeft && productId && lastFresh(shop, productId, day)) || first
    return { ...line, batchNo: batch?.batchNo ?? null, batchExpDate: batch?.expDate ?? null }
  })
  return { ...bill, lines }
}

interface Leaving extends Booked {
  invoiceDate: string
  lines: readonly GoodsSold[]
}

/** Refuses what has passed its date, unless it was sold already when the bill came. */
export function checkExpiry(bill: Leaving, before: readonly GoodsSold[] = []): void {
  const day = indiaDay(bill.invoiceDate)
  const sold = new Set(before.map(({ id, batchNo }) => `${id} ${batchNo}`))
  for (const { id, batchNo, batchExpDate, expiredOverrideReason, sourceName } of bill.lines) {
    const expired = batchExpDate && batchExpDate < day && !expiredOverrideReason
    if (!expired || sold.has(`${id} ${batchNo}`)) continue
    const batch = `${sourceName} ${batchNo}`
    refuse(
      422,
      'BATCH_EXPIRED_NO_OVERRIDE',
      // The phone knows this refusal by these words.
      `BATCH_EXPIRED_NO_OVERRIDE: EXPIRED batch: ${batch}. Provide a reason to sell it.`,
    )
  }
}

const serialsOf = (lines: readonly GoodsLine[]): SerialSold[] =>
  lines.flatMap(({ productId, serialNumbers }) =>
    (serialNumbers ?? []).map((serialNo) => ({ productId, serialNo: serialNo.trim() })),
  )

function checkSerials(shop: Shop, id: string, lines: readonly GoodsLine[]): void {
  for (const line of lines) {
    const count = line.serialNumbers?.length
    if (count && count * 1000 !== goodsMillis(line)) {
      refuse(422, 'SERIAL_COUNT', `"${line.sourceName}" needs one serial number for each piece.`)
    }
  }
  // Two tills without a signal have sold one number: each bill keeps it until somebody says whose it is.
  const own = piecesOn(shop, [id])
  for (const piece of serialsOf(lines)) {
    const { serialNo } = piece
    const other = own.has(pieceName(piece)) ? undefined : soldOn(shop, piece, id)
    if (other) {
      const number = shop.records<Bill>('invoice').find(other)?.invoiceNumber
      refuse(
        409,
        'SERIAL_SOLD',
        number ? `${serialNo} is sold already, on bill ${number}.` : `${serialNo} is sold already.`,
        { serialNo },
      )
    }
  }
}

function checkNoneTwice(lines: readonly GoodsLine[]): void {
  const seen = new Set<string>()
  for (const piece of serialsOf(lines)) {
    const { serialNo } = piece
    if (seen.has(pieceName(piece))) {
      refuse(422, 'SERIAL_TWICE', `${serialNo} is on this bill twice.`, { serialNo })
    }
    seen.add(pieceName(piece))
  }
}

/** The items of which a line asks more than the batch that was picked for it holds. */
function shortOfBatch(shop: Shop, id: string, lines: readonly GoodsLine[]): Set<string> {
  const wanted = wantedBy(lines, (line) => line.batchId)
  const before = takenBy(shop, id)
  const short = lines.filter(({ productId, batchId }) => {
    if (!batchId) return false
    const batch = batchesOf(shop, productId, id).find((one) => one.batchId === batchId)
    const inStock = signedMillis(batch?.quantityInStock ?? '0') ?? 0
    return (wanted.get(batchId) ?? 0) > Math.max(inStock, before(batchId))
  })
  return new Set(short.map((line) => line.productId))
}

function checkStock(
  shop: Shop,
  id: string,
  sold: { lines: readonly GoodsLine[]; invoiceDate: string },
): void {
  const ruleFor = stockRules(shop)
  const shortBatches = shortOfBatch(shop, id, sold.lines)
  for (const { productId, short } of stockChecks(shop, sold, id)) {
    const item = products(shop).get(productId)
    const blocks = ruleFor(item) === 'BLOCK'
    if (blocks && (short || shortBatches.has(productId))) {
      refuse(409, 'NO_STOCK', `There is not enough stock of "${item.name}".`, { productId })
    }
  }
}

/** The challan on which the goods of a bill left, before the bill was written. */
export const challanOf = (shop: Shop, id: string, { origin }: Pick<Bill, 'origin'>): string[] => {
  if (origin !== 'CHALLAN' && origin !== 'REISSUED') return []
  const challans = shop.whole.records<{ invoiceId: string }>('deliveryChallan')
  return challans
    .list({ where: { invoiceId: id }, newestFirst: true, limit: 1 })
    .map((one) => one.id)
}

/** The pieces that have left with these documents, by their names. */
const piecesOn = (shop: Shop, documents: readonly string[]): Set<string> =>
  new Set(
    shop
      .rows<SerialSold>(
        `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves INDEXED BY serial_moves_by_document
         WHERE business_id = :business AND document_id IN (SELECT value FROM json_each(:documents))
         GROUP BY product_id, serial_no HAVING sum(pieces) < 0`,
        { documents: JSON.stringify(documents) },
      )
      .map(pieceName),
  )

/** What a document takes besides the goods that are gone already with others. */
function notGone(shop: Shop, lines: GoodsLine[], others: readonly string[]): GoodsLine[] {
  if (others.length === 0) return lines
  const documents = JSON.stringify(others)
  const left = new Map(
    shop
      .rows<{ productId: string; millis: number }>(
        `SELECT product_id AS productId, -sum(millis) AS millis FROM stock_moves
         WHERE business_id = :business AND document_id IN (SELECT value FROM json_each(:documents))
         GROUP BY product_id`,
        { documents },
      )
      .map(({ productId, millis }) => [productId, millis]),
  )
  const pieces = piecesOn(shop, others)
  return lines.flatMap((line) => {
    const { productId } = line
    const serialNumbers = line.serialNumbers?.filter(
      (serialNo) => !pieces.has(pieceName({ productId, serialNo: serialNo.trim() })),
    )
    const wanted = goodsMillis(line)
    const gone = left.get(productId) ?? 0
    const rest = serialNumbers ? serialNumbers.length * 1000 : Math.max(0, wanted - gone)
    left.set(productId, gone - (wanted - rest))
    if (rest === 0) return []
    return {
      ...line,
      quantity: signedQuantity(rest),
      freeQuantity: null,
      unitFactor: null,
      serialNumbers: serialNumbers ?? null,
    }
  })
}

/** What a bill that is being changed takes besides what left on its challan. */
export function goodsToTake(shop: Shop, id: string, lines: readonly GoodsSold[]): GoodsSold[] {
  const bill = shop.records<Bill>('invoice').find(id)
  return notGone(shop, goodsOf(lines), bill ? challanOf(shop, id, bill) : [])
}

type Terms = Pick<IssueTerms, 'godownId'> & {
  /** The bill is an old one, and what changes of its goods moves now. */
  isChange?: true
  offline?: unknown
  /** A till took the money for it. */
  soldBy?: unknown
  notes?: string
  /** Documents with which some of the goods have left already. */
  goneWith?: readonly string[]
}

/** A table or a hotel room pays for what was drunk before: whatever is counted, the bottle was there. */
const isEaten = ({ origin, tradeFields }: Partial<Pick<Bill, 'origin' | 'tradeFields'>>): boolean =>
  origin === 'ROOM_STAY' || tradeFields?.['tableOrderId'] != null

/** Books the goods of a bill or a challan out, or what has changed of them. */
export function sellGoods(
  shop: Shop,
  id: string,
  bill: Leaving &
    Pick<Bill, 'origin' | 'contactId'> &
    Partial<Pick<Bill, 'tradeFields' | 'invoiceNumber'>>,
  terms: Terms,
): void {
  // The produce was a farmer's, and never on the shop's shelves.
  if (isMandiBill(bill.origin)) return
  const [challanId] = challanOf(shop, id, bill)
  const lines = notGone(shop, goodsOf(bill.lines), terms.goneWith ?? (challanId ? [challanId] : []))
  const home = challanId ? notBilled(shop, challanId, bill.lines) : { goods: [], pieces: [] }
  // One that a bill sold before may have come back, and been lost since: a change of that bill does not find it.
  const own = piecesOn(shop, [id])
  const others = serialsOf(lines).filter((piece) => !own.has(pieceName(piece)))
  soldNotLost(shop, others)
  const { contactId, invoiceNumber = null } = bill
  const isBill = !terms.goneWith
  if (isBill) for (const piece of others) keptOnApproval(shop, { contactId, invoiceNumber }, piece)
  // Goods of a bill that was printed without a connection have left the shop already.
  if (!terms.offline) {
    checkSerials(shop, id, lines)
    // Also of those that left on its challan.
    checkNoneTwice(goodsOf(bill.lines))
    // The till had enough on its own shelf, and the customer has left with it.
    const isGone = Boolean(terms.soldBy) || isEaten(bill)
    if (!isGone) checkStock(shop, id, { lines, invoiceDate: bill.invoiceDate })
    // What a challan takes along with its bill is sold by that bill.
    askGuards(shop, terms.goneWith?.[0] ?? id, bill.lines, bill.contactId)
  }
  bookSerials(shop, id, serialsOf(lines))
  bookReturned(shop, id, home.pieces)
  const moved = {
    type: 'SALE',
    movedOn: bookedDay(bill, bill.invoiceDate),
    movedAt: terms.isChange ? undefined : bill.invoiceDate,
    notes: terms.notes ?? null,
  } satisfies Partial<StockMove>
  bookStock(shop, id, [
    ...fromBatches(shop, {
      id,
      day: moved.movedOn,
      lines: onShelves(shop, id, lines),
    }).map(({ millis, ...goods }) => ({
      ...moved,
      ...goods,
      millis: -millis,
      godownId: terms.godownId ?? null,
    })),
    ...home.goods.map((goods) => ({ ...moved, ...goods })),
  ])
  const { godownId } = terms
  if (godownId) {
    placeWhatLeft(shop, id, { godownId, productIds: lines.map(({ productId }) => productId) })
  }
}

/** A bill that is cancelled brings its goods back; those that had left on a challan are out with that again. */
export function returnGoods(shop: Shop, { id, origin }: Pick<Saved<Bill>, 'id' | 'origin'>): void {
  const bringBack = () => {
    bookSerials(shop, id, [])
    bookReturned(shop, id, [])
    bookStock(shop, id, [])
  }
  const [challanId] = challanOf(shop, id, { origin })
  if (challanId) staysHome(shop, { challanId, documentId: id }, bringBack)
  else bringBack()
}
