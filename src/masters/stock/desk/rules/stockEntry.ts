/*
 * Holds the rules of a stock entry as plain functions over its draft, apart from any screen.
 * Quantities, dates and prices stay text while they are typed; entryProblem checks that they can
 * be read, and stockEntryOf then turns them into what the server takes. The second relies on the
 * first having found nothing, as it does not check again. The remaining functions add an item and
 * work out what is left after a booking.
 */
import { millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { parseExpiry } from '#/sell/bill/rules/batchExpiry'
import { wholePieces } from '#/sell/bill/rules/imei'
import type { Product } from '#/store/records/Product'
import { unitMrpFromField } from '#/masters/items/rules/unitMrpFromField'
import type { StockEntry, StockEntryLine } from '#/masters/stock/inventory/client'
import type { StockReason } from '#/masters/stock/rules/stockReason'
import { plusOne } from '#/masters/stock/rules/plusOne'

export type MovedItem = Pick<
  Product,
  'id' | 'serverId' | 'name' | 'unit' | 'tracksBatches' | 'tracksSerials' | 'tradeFields'
>

/** One item that comes in or goes out, as it is typed. */
export interface StockLine {
  product: MovedItem
  qty: string
  batchNo: string
  /** "03/27" */
  expiry: string
  mrp?: string
  ptr?: string
  pts?: string
  serials: readonly string[]
  /** The batch that goods leave from; empty lets the server choose. */
  batchId: string
}

export interface EntryDraft {
  direction: 'IN' | 'OUT'
  reason: StockReason | null
  note: string
  /** The project that goods are issued to, or come back from; empty for none. */
  project: string
  lines: readonly StockLine[]
}

export const EMPTY_ENTRY: EntryDraft = {
  direction: 'IN',
  reason: null,
  note: '',
  project: '',
  lines: [],
}

/** Kept in lots or shades that do not expire. */
export const isLotOnly = ({ tradeFields }: Pick<MovedItem, 'tradeFields'>): boolean =>
  tradeFields['lotOnly'] === true

/** An item that is there already gets one more. */
export function withItem(lines: readonly StockLine[], product: MovedItem): readonly StockLine[] {
  // Items are matched by their local id, so a line can be added before the server has given the
  // product an id.
  if (!lines.some((line) => line.product.id === product.id)) {
    const line = { product, qty: '1', batchNo: '', expiry: '', serials: [], batchId: '' }
    return [...lines, line]
  }
  // Raises the quantity in place, so the line keeps its position, batch and prices.
  return lines.map((line) =>
    line.product.id === product.id ? { ...line, qty: plusOne(line.qty) } : line,
  )
}

/** What was added while an entry was on its way is the next one; of goods that are in both, what came on top. */
export function nextEntry(now: EntryDraft, sent: EntryDraft): EntryDraft {
  // Keyed by product, which holds one line per item, as withItem sees to.
  const before = new Map(sent.lines.map((line) => [line.product.id, line]))
  const lines = now.lines.flatMap((line) => {
    const was = before.get(line.product.id)
    if (!was) return line
    // Sent '1' and now '2' gives 2000 - 1000 = 1000 thousandths, so '1' stays. Text that cannot be
    // read counts as 0. A line that is equal or lower than what was sent is dropped.
    const more = (qtyToMillis(line.qty) ?? 0) - (qtyToMillis(was.qty) ?? 0)
    // Serials that went with the sent entry are taken out, so the next one cannot name them again.
    const serials = line.serials.filter((one) => !was.serials.includes(one))
    return more > 0 ? { ...line, qty: millisToQtyString(more), serials } : []
  })
  // Direction and reason stay for the next entry. A note is cleared if it is the one that was
  // sent, and kept if it was changed meanwhile. The project remains just as long as there are
  // lines left for it.
  return {
    ...now,
    note: now.note === sent.note ? '' : now.note,
    project: lines.length > 0 ? now.project : '',
    lines,
  }
}

/**
 * Gives MRP, PTR and PTS in this fixed order, which receivedBatch relies on when it takes them
 * apart. Null marks a price that cannot be read.
 */
const pricesOf = ({ mrp = '', ptr = '', pts = '' }: StockLine) =>
  [mrp, ptr, pts].map((text) => unitMrpFromField(text, rupeesToPaise))

function lineProblem(line: StockLine, isIn: boolean): string | null {
  const { product, qty, batchNo, expiry, serials } = line
  const { name } = product
  // Comes first, because the server knows products by this id alone and stockEntryOf would
  // otherwise send an empty one.
  if (!product.serverId) {
    return trf('"{0}" has not reached the server yet — wait for it to sync.', name)
  }
  if (qtyToMillis(qty) === null) return trf('Check the quantity of {0}.', name)
  if (isIn && product.tracksBatches) {
    // Goods kept in lots pass without a date; for others the expiry must parse.
    const isDated = isLotOnly(product) || parseExpiry(expiry) !== null
    if (!batchNo.trim() || !isDated) {
      return isLotOnly(product)
        ? trf('{0} needs its lot or shade number.', name)
        : trf('{0} needs its batch number and expiry (MM/YYYY).', name)
    }
    if (pricesOf(line).includes(null)) return trf('Check the MRP, PTR and PTS of {0}.', name)
  }
  // Holds in both directions. A quantity that gives no whole number of pieces matches no count of
  // serials, so such a line is held back as well.
  return product.tracksSerials && serials.length !== wholePieces(qty)
    ? trf('Choose the serial numbers for {0} — one for each piece.', name)
    : null
}

/** The first thing that keeps the entry from being booked. */
export function entryProblem({ direction, reason, lines }: EntryDraft): string | null {
  if (lines.length === 0) return tr('Add the items first.')
  if (direction === 'OUT' && !reason) return tr('Choose why the stock is going out.')
  // Stops at the first faulty line, so the user is told one thing at a time, in the order of the
  // list.
  for (const line of lines) {
    const problem = lineProblem(line, direction === 'IN')
    if (problem) return problem
  }
  return null
}

/**
 * Fields for goods that arrive in a batch. Prices that come out as null or 0 are left out, and
 * lots are sent without a date even if one is still in the draft.
 */
function receivedBatch(line: StockLine): Partial<StockEntryLine> {
  const expiry = parseExpiry(line.expiry)
  const [mrpPaise, ptrPaise, ptsPaise] = pricesOf(line)
  return {
    batchNo: line.batchNo.trim(),
    ...(expiry !== null && !isLotOnly(line.product) && { expDate: new Date(expiry).toISOString() }),
    ...(mrpPaise && { mrpPaise }),
    ...(ptrPaise && { ptrPaise }),
    ...(ptsPaise && { ptsPaise }),
  }
}

/** What is sent of an entry without a problem. */
export function stockEntryOf(
  { direction, reason, note, project, lines }: EntryDraft,
  godownId: string | undefined,
): StockEntry {
  // What was typed for the other direction may linger in the draft, so it is filtered here. A
  // batch picked for goods going out is not sent when they come in, and a project goes along just
  // for goods coming in or issued to a site.
  const isIn = direction === 'IN'
  // Optional fields that are empty are left out altogether: a note of blanks sends no notes, and
  // without a godown the key is absent.
  return {
    direction,
    ...(!isIn && reason && { reason }),
    ...((isIn || reason === 'ISSUED_SITE') && project && { contractProjectId: project }),
    ...(godownId && { godownId }),
    ...(note.trim() && { notes: note.trim() }),
    lines: lines.map((line) => ({
      productId: line.product.serverId ?? '',
      quantity: line.qty.trim(),
      ...(isIn && line.product.tracksBatches && receivedBatch(line)),
      ...(line.product.tracksSerials && { serials: line.serials }),
      ...(!isIn && line.product.tracksBatches && line.batchId && { batchId: line.batchId }),
    })),
  }
}
