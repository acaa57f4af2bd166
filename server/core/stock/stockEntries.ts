/*
 * Books goods that come in or go out by hand: it saves the entry, files signed stock movements
 * under the entry's id, and hands on the serial numbers at the end. Going in, a line makes at most
 * one movement here, with its cost worked out on the way. Going out, it is checked against the
 * stock, then split over batches and the named godown. Lines are booked in turn, so a later line
 * of an item meets the stock that the earlier ones left.
 */
import { indiaDay } from '#/billing/indiaDay'
import { wholePieces } from '#/sell/bill/rules/imei'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { takenOff } from './awayForNow'
import { drawFrom } from './drawFrom'
import { broughtIn, type ToBring } from '../figures/costs'
import { takenFrom } from './godowns'
import { type Product, products } from '../items/items'
import { paidSecondHand } from '../registers/paidSecondHand'
import { findAgain } from './lostPieces'
import { withScrap } from './ownScrap'
import { withSweets } from './ownSweets'
import {
  type Batch,
  batchesOf,
  bookSerials,
  serialsInStock,
  type SerialSold,
  takeInPieces,
} from './pieces'
import { moveStock, onHandOf, signedMillis, type StockMove } from './stock'

export interface EntryLine {
  productId: string
  quantity: string
  batchId?: string | null | undefined
  batchNo?: string | null | undefined
  expDate?: string | null | undefined
  mrpPaise?: number | null | undefined
  ptrPaise?: number | null | undefined
  ptsPaise?: number | null | undefined
  serials?: readonly string[] | undefined
}

export interface StockEntry {
  direction: 'IN' | 'OUT'
  reason: string | null
  contractProjectId: string | null
  godownId: string | null
  notes: string | null
  lines: readonly EntryLine[]
}

/** What came in or went out by hand, as it was entered. */
export const stockEntries = (shop: Shop): Records<StockEntry> =>
  shop.records<StockEntry>('stockEntry', 'Stock entry')

/**
 * Blank numbers are dropped before counting, so three pieces with two numbers and an empty box are
 * refused, and so is a number typed twice. An item that tracks no serials gets an empty list,
 * whatever was typed.
 */
function serialsOf({ tracksSerials, name }: Saved<Product>, line: EntryLine): string[] {
  if (!tracksSerials) return []
  const numbers = (line.serials ?? []).map((number) => number.trim()).filter(Boolean)
  return numbers.length === wholePieces(line.quantity) && new Set(numbers).size === numbers.length
    ? numbers
    : refuse(422, 'SERIAL_COUNT', `"${name}" needs one serial number for each piece.`)
}

/** The order in which batches leave when nobody chose one. */
function leavingOrder(batches: readonly Batch[], isExpired: boolean, today: string): Batch[] {
  // Days are compared as texts. A batch is still good on its expiry day, and so is one without a
  // date.
  const expiredNow = ({ expDate }: Batch) => expDate !== null && expDate < today
  const expired = batches.filter(expiredNow)
  const good = batches.filter((batch) => !expiredNow(batch))
  return isExpired ? [...expired, ...good] : [...good, ...expired]
}

/**
 * Books all lines of an entry; a refusal of one of them takes back the others.
 * @param isGone it went whatever the books say, as what a kitchen has thrown away
 */
export function bookEntry(
  shop: Shop,
  entry: StockEntry,
  { isGone = false } = {},
): Saved<StockEntry> {
  const { direction, reason, contractProjectId, godownId, notes, lines } = entry
  const today = indiaDay(shop.madeAt())
  checkYearOpen(shop, today)
  const saved = stockEntries(shop).add(entry)
  const pieces: SerialSold[] = []
  const paidFor = paidSecondHand(shop)

  const asBooked = (moved: ToBring, numbers: readonly string[]): StockMove => {
    // What is issued to a project was there, and what comes back from it is as it was.
    if (contractProjectId) return { ...moved, reason: reason ?? 'ISSUED_SITE' }
    return direction === 'IN'
      ? broughtIn(shop, withSweets(shop, withScrap(shop, moved)), paidFor(numbers))
      : takenOff(shop, moved)
  }
  const move = (
    fields: Pick<StockMove, 'productId' | 'millis'> & Partial<StockMove>,
    numbers: readonly string[] = [],
  ) => {
    // The fields are spread last, so a godownId of null from the caller wins over the entry's
    // godown.
    const moved = {
      type: 'ADJUSTMENT',
      movedOn: today,
      godownId,
      reason,
      notes,
      ...fields,
    } as const
    moveStock(shop, asBooked(moved, numbers), saved.id)
  }

  for (const line of lines) {
    const { productId, quantity, serials: _serials, ...pack } = line
    const item = products(shop).get(productId)
    // Zero is refused like unreadable text, as both are falsy here.
    const millis =
      signedMillis(quantity) ||
      refuse(422, 'BAD_QUANTITY', 'Type a quantity with at most 3 decimals.')
    const numbers = serialsOf(item, line)
    pieces.push(...numbers.map((serialNo) => ({ productId, serialNo })))
    if (direction === 'IN') {
      const others = numbers.filter(
        (serialNo) =>
          contractProjectId || !findAgain(shop, { productId, serialNo }, { godownId, notes }),
      )
      // Pieces that findAgain answers for are left out of this movement, at 1000 thousandths each:
      // of 3 pieces with 1 found, 3000 - 1000 * (3 - 2) = 2000 remain. When all are found nothing
      // is moved here. For a project findAgain is not asked, so the whole quantity moves.
      const rest = millis - 1000 * (numbers.length - others.length)
      if (rest > 0) move({ productId, millis: rest, ...pack }, others)
      continue
    }
    const batches = batchesOf(shop, productId)
    const chosen = pack.batchId ? batches.filter(({ batchId }) => batchId === pack.batchId) : null
    if (chosen?.length === 0) refuse(404, 'NO_BATCH', 'This item has no such batch.')
    // A batch with nothing left gives 0, not null, so the check does not fall back on the stock of
    // the whole item.
    const inBatch = chosen?.[0] ? signedMillis(chosen[0].quantityInStock) : null
    const there = inBatch ?? onHandOf(shop, productId)
    if (millis > there && !isGone) {
      refuse(409, 'NO_STOCK', `There is not enough stock of "${item.name}".`, { productId })
    }
    // What isGone lifts is the check of the quantity: a serial number that is not in stock is
    // refused all the same.
    const inStock = new Set(serialsInStock(shop.whole, productId).map(({ serialNo }) => serialNo))
    const gone = numbers.find((number) => !inStock.has(number))
    if (gone) refuse(409, 'SERIAL_GONE', `${gone} is not in stock.`, { serialNo: gone })
    const order = chosen ?? leavingOrder(batches, reason === 'EXPIRED', today)
    let inGodown = godownId ? takenFrom(shop, { productId, godownId, millis }) : 0
    const held = order.map(({ batchId, quantityInStock }) => ({
      batchId,
      millis: signedMillis(quantityInStock) ?? 0,
    }))
    // The named godown is used up first, batch after batch, and the rest leaves without a godown.
    // With parts of 3000 and 2000 and 4000 in the godown, the movements are -3000 and -1000 from
    // there, then -1000 with godownId null. Without a named godown inGodown is 0, and only the
    // second kind is made.
    for (const { batchId, millis: part } of drawFrom(held, millis)) {
      const here = Math.min(part, inGodown)
      inGodown -= here
      if (here > 0) move({ productId, millis: -here, batchId })
      if (part > here) move({ productId, millis: here - part, batchId, godownId: null })
    }
  }
  if (direction === 'IN') {
    takeInPieces(
      shop,
      saved.id,
      pieces.map((piece) => ({ ...piece, details: {} })),
    )
  } else bookSerials(shop, saved.id, pieces)
  return saved
}
