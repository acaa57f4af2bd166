import { isRecord } from '#/net/isRecord'
import { parseJson } from '#/store/catalogue'
import { database } from '#/store/database'
import type { KeyValues } from '#/store/engine/Database'

/** What belongs to an order beside its row. */
export interface RestOrderExtras {
  /** The delivery app's own number of the order. */
  ref?: string
  /** The hotel stay that it was charged to; only the server sets it. */
  stayId?: string
  /** What the kitchen has to know of the guests. */
  flag?: string
  /** Who carries a delivery. */
  person?: string
  /** Why the discount was given. */
  reason?: string
  /** The part of the menu's prices that the owner or an admin has agreed to take off. */
  agreed?: string
  /** A manager's word for more than the limit, which the server believes; see `readLeave`. */
  leave?: string
}

export type ExtrasOfOrders = Readonly<Record<string, RestOrderExtras>>

const KEY = 'rest_order_extras_v1'
const MOST_ORDERS = 400

const isExtras = (value: unknown): value is ExtrasOfOrders => isRecord(value)

export const orderExtras = async (kv: KeyValues = database.kv): Promise<ExtrasOfOrders> =>
  parseJson<ExtrasOfOrders>(await kv.get(KEY).catch(() => null), isExtras, {})

/** Lays the patch over what is there. The orders stand by their last change, and the oldest go first. */
export function mergeExtras(
  current: ExtrasOfOrders,
  patch: ExtrasOfOrders,
  most = MOST_ORDERS,
): ExtrasOfOrders {
  const merged = new Map(Object.entries(current))
  for (const [id, extras] of Object.entries(patch)) {
    const before = merged.get(id)
    merged.delete(id)
    merged.set(id, { ...before, ...extras })
  }
  return Object.fromEntries([...merged].slice(Math.max(0, merged.size - most)))
}

/** With the row that it belongs to, in one write block: a sync pass in between would see half of the change. */
export async function keepExtras(kv: KeyValues, patch: ExtrasOfOrders): Promise<void> {
  if (Object.keys(patch).length === 0) return
  await kv.set(KEY, JSON.stringify(mergeExtras(await orderExtras(kv), patch)))
}
