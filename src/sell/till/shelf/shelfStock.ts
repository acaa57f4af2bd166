import { isRecord } from '#/net/isRecord'
import { stockLevelsOf } from '#/masters/items/client'
import { type StockRow, wholeStock } from '#/masters/stock/client'
import { msSince } from '#/platform/msSince'
import { eq } from '#/store/clauses'
import { invoices } from '#/store/database'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { SYNC_PENDING } from '#/store/schema'
import { isSyncBusy } from '#/store/sync/busy'
import { hydrate, kv } from '../kv'

/** What is on the shelf, by the items' ids on the server. */
export type StockMap = Readonly<
  Record<string, { onHand: string; reorderLevel: string | null; hasComeIn?: boolean }>
>

export interface SoldItem {
  /** The server's id. */
  productId: string
  qtyMillis: number
}

/** Reading the shelf of a large shop takes dozens of requests, and that of a small one a single request. */
const ITEMS_ASKED = 500
const FRESH_MS = 5 * 60_000

interface Counted {
  key: string
  /** The whole shelf, as it was last written down. */
  counted: StockMap
  readAt: number
}

interface Held extends Counted {
  /** What was sold or counted since, which is kept by itself: a sale must not write down 15,000 items. */
  changed: StockMap
  stock: StockMap
}

let held: Held | null = null
let reading: { key: string; done: Promise<void> } | null = null
/** Sold here since the reading under way began, whose answer may not know of it. */
let soldMeanwhile: SoldItem[] = []
const listeners = new Set<() => void>()

const keyOf = (shop: string | null): string => `ql.pos.stock.${shop ?? '-'}`
const changesOf = (key: string): string => `${key}.changed`

forgetWithShop(() => {
  held = null
  reading = null
  soldMeanwhile = []
})

const entryOf = ({
  quantityOnHand: onHand,
  reorderLevel,
  hasComeIn = true,
}: Pick<StockRow, 'quantityOnHand' | 'reorderLevel' | 'hasComeIn'>): StockMap[string] => ({
  onHand,
  reorderLevel,
  hasComeIn,
})

const isEntry = (value: unknown): value is StockMap[string] =>
  isRecord(value) && typeof value['onHand'] === 'string'

function keptStock(key: string): StockMap {
  try {
    const kept: unknown = JSON.parse(kv.getItem(key) ?? 'null')
    const entries = Object.entries(isRecord(kept) ? kept : {})
    return Object.fromEntries(
      entries.filter((one): one is [string, StockMap[string]] => isEntry(one[1])),
    )
  } catch {
    return {}
  }
}

/** The entries of what was sold, as they are then. */
function afterSale(stock: StockMap, sold: readonly SoldItem[]): StockMap {
  const left: Record<string, StockMap[string]> = {}
  for (const { productId, qtyMillis } of sold) {
    const entry = left[productId] ?? stock[productId]
    const onHand = Math.round(Number(entry?.onHand) * 1000) - qtyMillis
    if (entry && Number.isFinite(onHand)) {
      left[productId] = { ...entry, onHand: (onHand / 1000).toFixed(3) }
    }
  }
  return left
}

function show(next: Counted, changed: StockMap): void {
  // Changed entries hide those behind them, of which none is copied.
  const stock: StockMap = Object.assign(Object.create(next.counted), changed)
  held = { ...next, changed, stock }
  for (const listener of listeners) listener()
}

function change(entries: StockMap): void {
  if (!held) return
  const changed = { ...held.changed, ...entries }
  kv.setItem(changesOf(held.key), JSON.stringify(changed))
  show(held, changed)
}

function keepWhole(next: Counted): void {
  const { key, counted } = next
  // The database may get these before the whole: they are right with the old one, too.
  const before = held?.key === key ? Object.keys(held.changed) : []
  const changed = before.flatMap((id) => (counted[id] ? [[id, counted[id]] as const] : []))
  kv.setItem(changesOf(key), JSON.stringify(Object.fromEntries(changed)))
  kv.setCopy(key, JSON.stringify(counted))
  show(next, {})
}

/** For when nobody sells: what has changed goes into the whole. */
export function tidyShelf(): void {
  if (!held || Object.keys(held.changed).length === 0) return
  keepWhole({ ...held, counted: { ...held.counted, ...held.changed } })
}

async function read(key: string): Promise<void> {
  soldMeanwhile = []
  const { items } = await wholeStock()
  if (reading?.key !== key) return
  const stock = Object.fromEntries(
    items.map(({ productId, ...level }) => [productId, entryOf(level)]),
  )
  const counted = { ...stock, ...afterSale(stock, soldMeanwhile) }
  keepWhole({ key, counted, readAt: Date.now() })
}

export function onShelfStock(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const shelfStock = (shop: string | null): StockMap | null =>
  held?.key === keyOf(shop) ? held.stock : null

/** Whether it was read just now: what other phones sell shows with the next pass, but for large shelves. */
async function isFresh({ counted, readAt }: Counted): Promise<boolean> {
  const age = msSince(readAt)
  const requests = Math.ceil(Object.keys(counted).length / ITEMS_ASKED)
  if (age < Math.min(FRESH_MS, (requests - 1) * 60_000)) return true
  const waiting = invoices.query(eq('sync_status', SYNC_PENDING), eq('deleted_at', null))
  // No answer knows of bills that are not sent: the end of the pass that sends them asks again.
  return (isSyncBusy() || age < FRESH_MS) && (await waiting.count()) > 0
}

/** Shows what was known last, then asks the server, unless it told just now. */
export async function freshenShelf(shop: string | null, online: boolean): Promise<void> {
  const key = keyOf(shop)
  await hydrate([key, changesOf(key)])
  if (held?.key !== key) {
    const counted = keptStock(key)
    show({ key, counted, readAt: Number.NEGATIVE_INFINITY }, keptStock(changesOf(key)))
  }
  if (!online || (held && (await isFresh(held)))) return
  if (reading?.key !== key) {
    const done = read(key)
      .catch(() => {
        // What was known last goes on showing.
      })
      .finally(() => {
        if (reading?.done === done) reading = null
      })
    reading = { key, done }
  }
  await reading?.done
}

/** What this till sells it takes off the shelf itself. */
export function takeOffShelf(sold: readonly SoldItem[]): void {
  if (reading) soldMeanwhile.push(...sold)
  if (held) change(afterSale(held.stock, sold))
}

/** Asks for one item's count alone, when a sale hangs on it. */
export async function recount(shop: string | null, productId: string): Promise<void> {
  const key = keyOf(shop)
  const found = await stockLevelsOf(productId).catch(() => null)
  if (!found || held?.key !== key) return
  change({ [productId]: entryOf(found) })
}
