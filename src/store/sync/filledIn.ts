import { contentValues } from '../content'
import type { Values } from '../engine/StoredRecord'
import { jsonOf } from '../fields/pulledValues'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'
import { SYNC_PENDING, SYNC_SYNCED } from '../schema'

const OF_GST = ['hsn_code', 'gst_variant', 'gst_rate_bps']

/**
 * What is filled in while somebody sells: without the item's code and rate the next bill could not be made, and a
 * prescription would be lost. It waits for somebody with the right.
 */
export const isFilledIn = (column: string): boolean =>
  OF_GST.includes(column) || column === 'trade_fields'

/** The columns in which a record says something else than the server knows of it. */
export function changedHere({ raw, serverKnows }: Customer | Product): string[] {
  const now: Readonly<Record<string, unknown>> = { ...raw }
  return Object.entries(serverKnows ?? {}).flatMap(([name, value]) =>
    now[name] === value ? [] : name,
  )
}

/** Whether nothing but what was filled in waits, so that the rest may follow the shop. */
export function onlyFilledIn(item: Customer | Product): boolean {
  const { syncState, pendingOp, deletedAt } = item
  if (syncState !== SYNC_PENDING || pendingOp !== 'update' || deletedAt !== null) return false
  const changed = changedHere(item)
  return changed.length > 0 && changed.every(isFilledIn)
}

/** The server's version of such an item, with what still waits on top. A code that the shop gave it since counts. */
export function withFilledIn(item: Product, pulled: Values<'products'>): Values<'products'> {
  const was = item.serverKnows ?? {}
  const now: Readonly<Record<string, unknown>> = { ...item.raw }
  // What the server does not say is as it was.
  const said = Object.entries(pulled).filter(([, value]) => value !== undefined)
  const theirs: Readonly<Record<string, unknown>> = { ...now, ...was, ...Object.fromEntries(said) }
  const isToldSince = ['hsn_code', 'gst_variant'].some((name) => theirs[name] !== was[name])
  const waiting = changedHere(item).filter((name) => !isToldSince || !OF_GST.includes(name))
  if (waiting.length === 0) {
    return { ...pulled, sync_status: SYNC_SYNCED, sync_error: null, server_knows: null }
  }
  return {
    ...pulled,
    ...Object.fromEntries(waiting.map((name) => [name, now[name]])),
    pending_op: item.raw.pending_op,
    server_knows: jsonOf(contentValues(theirs)),
  }
}
