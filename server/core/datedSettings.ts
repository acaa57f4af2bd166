import type { Kind } from '../frame/kinds'
import type { Records, Saved } from '../frame/records'
import type { Shop } from '../frame/shop'
import { checkSeen } from './edits'

/**
 * Prices of a desk, which hold from their change on. What was done before, and waited on a phone without a signal,
 * has those that held when it was done: a farmer was told them.
 */
export class DatedSettings<Of extends object> {
  readonly #kind: Kind
  readonly #start: Of

  constructor(kind: Kind, start: Of) {
    this.#kind = kind
    this.#start = start
  }

  /** @param at now, or when a phone did what arrives now */
  at({ whole }: Shop, at: number): Of | Saved<Of> {
    const all = this.#records(whole).list()
    return all.findLast(({ since = 0 }) => since <= at) ?? all[0] ?? this.#start
  }

  /** @param began the version that the form began with */
  save({ whole: shop }: Shop, sent: Of, began?: string): Saved<Of> {
    const last = this.#records(shop).list().at(-1)
    if (last) checkSeen(shop, this.#records(shop), last.id, began)
    return this.#records(shop).add({ ...sent, since: shop.madeAt() })
  }

  #records(shop: Shop): Records<Of & { since?: number }> {
    return shop.records<Of & { since?: number }>(this.#kind)
  }
}
