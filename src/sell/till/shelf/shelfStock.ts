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

/** Reading the shelf of a large shop takes dozens of requests. */
const FRESH_MS = 5 * 60_000

interface Held {
  key: string
  stock: StockMap
  readAt: number
}

let held: Held | null = null
let reading: { key: string; done: Promise<void> } | null = null
/** Sold here since the reading under way began, whose answer may not know of it. */
let soldMeanwhile: SoldItem[] = []
const listeners = new Set<() => void>()

const keyOf = (shop: string | null): string => `ql.pos.stock.${shop ?? '-'}`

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

function without(stock: StockMap, sold: readonly SoldItem[]): StockMap {
  const left = { ...stock }
  for (const { productId, qtyMillis } of sold) {
    const entry = left[productId]
    const onHand = Math.round(Number(entry?.onHand) * 1000) - qtyMillis
    if (entry && Number.isFinite(onHand)) {
      left[productId] = { ...entry, onHand: (onHand / 1000).toFixed(3) }
    }
  }
  return left
}

function hold(next: Held): void {
  held = next
  kv.setCopy(next.key, JSON.stringify(next.stock))
  for (const listener of listeners) listener()
}

async function read(key: string): Promise<void> {
  soldMeanwhile = []
  const { items } = await wholeStock()
  if (reading?.key !== key) return
  const stock = Object.fromEntries(
    items.map(({ productId, ...level }) => [productId, entryOf(level)]),
  )
  hold({ key, stock: without(stock, soldMeanwhile), readAt: Date.now() })
}

export function onShelfStock(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const shelfStock = (shop: string | null): StockMap | null =>
  held?.key === keyOf(shop) ? held.stock : null

/** No answer knows of bills that are just on their way: the end of the pass that sends them asks again. */
async function isSendingBills(): Promise<boolean> {
  const waiting = invoices.query(eq('sync_status', SYNC_PENDING), eq('deleted_at', null))
  return isSyncBusy() && (await waiting.count()) > 0
}

/** Shows what was known last, then asks the server, unless it told a few minutes ago. */
export async function freshenShelf(shop: string | null, online: boolean): Promise<void> {
  const key = keyOf(shop)
  await hydrate([key])
  if (held?.key !== key) hold({ key, stock: keptStock(key), readAt: Number.NEGATIVE_INFINITY })
  if (!online || (held && msSince(held.readAt) < FRESH_MS) || (await isSendingBills())) return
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
  soldMeanwhile.push(...sold)
  if (held) hold({ ...held, stock: without(held.stock, sold) })
}

/** Asks for one item's count alone, when a sale hangs on it. */
export async function recount(shop: string | null, productId: string): Promise<void> {
  const key = keyOf(shop)
  const found = await stockLevelsOf(productId).catch(() => null)
  if (!found || held?.key !== key) return
  hold({ ...held, stock: { ...held.stock, [productId]: entryOf(found) } })
}
