import { qtyToMillis } from '#/billing/units'

export interface CountedBatch {
  batchId: string
  batchNo: string
  expDate: string | null
}

/** One item, or one batch of it, as a count on the server has it. */
export interface StockCountLine extends Partial<Omit<CountedBatch, 'batchId'>> {
  /** The server's id of the item. */
  productId: string
  batchId?: string | null
  /** Of an item that is not counted batch by batch yet. */
  batches?: readonly CountedBatch[] | null
  name: string
  sku?: string | null
  barcode?: string | null
  unit?: string | null
  /** The article that this is a size or a colour of. */
  parentProductId?: string | null
  parentName?: string | null
  variantSize?: string | null
  variantColour?: string | null
  /** Null until somebody has counted it. */
  countedQty: string | null
  countedAt?: string | null
  /** What the shop has now, and had when it was counted; null for whoever counts without seeing it. */
  systemQty?: string | null
  systemQtyAtCount?: string | null
  difference?: string | null
  differenceValuePaise?: number | null
  postedDelta?: string | null
}

export interface StockCount {
  id: string
  name: string
  /** "OPEN", "POSTED", or given up. */
  status: string
  lineCount?: number
  countedCount?: number
}

export interface StockCountSheet {
  count: StockCount
  /** False for whoever may count, but not see what the shop should have. */
  canPost?: boolean
  totals?: {
    counted: number
    lines: number
    differing: number | null
    shortageValuePaise: number | null
    excessValuePaise: number | null
  }
  /** The names of items that differ, and were also corrected by hand since they were counted. */
  enteredSince?: readonly string[]
  lines: StockCountLine[]
}

type ByCount<Value> = Readonly<Record<string, Readonly<Record<string, Value>>>>

/** By count and line: what was typed here and the server has not taken yet. Null empties a line. */
export type PendingCounts = ByCount<string | null>

/** A quantity that waits, by a name of its own, and what the sheet said when it began to wait. */
export interface CountEntry {
  id: string
  from: string | null
}

/** What was counted on this phone and the server has not taken. */
export interface CountsWaiting {
  pending: PendingCounts
  /** When each quantity was counted. */
  at: ByCount<string>
  entries: ByCount<CountEntry>
}

/** What the server is sent for a line. */
export interface CountedLine {
  productId: string
  batchId?: string
  countedQty: string | null
  countedAt?: string
  /** Several phones count the same item: the server adds up what each has found beyond `from`. */
  entry?: CountEntry
}

/** Where this phone keeps its counts. */
export const COUNTS_FILE = 'stock-counts.json'

export const NO_COUNTS: CountsWaiting = { pending: {}, at: {}, entries: {} }

/** A line goes by its item, or by its item and batch. */
export const lineKey = (productId: string, batchId?: string | null): string =>
  batchId ? `${productId}|${batchId}` : productId

/** Whose item a line's key names. */
export const productOfKey = (key: string): string => key.split('|')[0] ?? ''

export const setPending = (
  pending: PendingCounts,
  countId: string,
  key: string,
  quantity: string | null,
): PendingCounts => ({ ...pending, [countId]: { ...pending[countId], [key]: quantity } })

/** Takes out what the server has now; what was typed again since it was sent still waits. */
export function clearSent(
  pending: PendingCounts,
  countId: string,
  sent: Readonly<Record<string, string | null>>,
): PendingCounts {
  const { [countId]: lines = {}, ...others } = pending
  const left = Object.entries(lines).filter(([key, value]) => !(key in sent) || sent[key] !== value)
  return left.length > 0 ? { ...others, [countId]: Object.fromEntries(left) } : others
}

/** A quantity keeps the time at which it was counted, however often the file is written since. */
export function stampCounts(
  before: Pick<CountsWaiting, 'pending' | 'at'>,
  pending: PendingCounts,
  now: string,
): CountsWaiting['at'] {
  const stampOf = (countId: string, key: string, value: string | null): string => {
    const isSame = before.pending[countId]?.[key] === value
    return (isSame && before.at[countId]?.[key]) || now
  }
  return Object.fromEntries(
    Object.entries(pending).map(([countId, lines]) => [
      countId,
      Object.fromEntries(
        Object.entries(lines).map(([key, value]) => [key, stampOf(countId, key, value)]),
      ),
    ]),
  )
}

const isQuantity = (text: string): boolean =>
  /^0+(\.0{1,3})?$/.test(text) || qtyToMillis(text) !== null

/** What can be sent; a number that is still being typed waits. */
export function linesToSend(
  pending: Readonly<Record<string, string | null>>,
  at: Readonly<Record<string, string>> | undefined,
  entries?: Readonly<Record<string, CountEntry>>,
): CountedLine[] {
  return Object.entries(pending).flatMap(([key, value]) => {
    const typed = value?.trim() || null
    if (typed !== null && !isQuantity(typed)) return []
    const [productId = '', batchId] = key.split('|')
    const countedAt = at?.[key]
    const entry = entries?.[key]
    return {
      productId,
      ...(batchId ? { batchId } : {}),
      countedQty: typed,
      ...(countedAt ? { countedAt } : {}),
      ...(entry ? { entry } : {}),
    }
  })
}
