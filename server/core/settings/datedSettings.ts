import type { Kind } from '../../frame/kinds'
import type { Records, Saved, Search } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkSeen } from '../changes/edits'

type Dated<Of> = Of & { since?: number }

/**
 * Prices of a desk, which hold from their change on. What was done before, and waited on a phone without a signal,
 * has those that held when it was done: a farmer was told them.
 */
export class DatedSettings<Of extends object> {
  readonly #kind: Kind
  readonly #start: Of
  readonly #own: Search<Dated<Of>>['where']

  /** @param own what tells them from others of the same kind, as the section of a clinic */
  constructor(kind: Kind, start: Of, own: Search<Dated<Of>>['where'] = {}) {
    this.#kind = kind
    this.#start = start
    this.#own = own
  }

  /** @param at now, or when a phone did what arrives now */
  at({ whole }: Shop, at: number): Of | Saved<Of> {
    const all = this.#records(whole).list({ where: this.#own })
    return all.findLast(({ since = 0 }) => since <= at) ?? all[0] ?? this.#start
  }

  /** @param began the version that the form began with */
  save({ whole: shop }: Shop, sent: Of, began?: string): Saved<Of> {
    const last = this.#records(shop).list({ where: this.#own }).at(-1)
    if (last) checkSeen(shop, this.#records(shop), last.id, began)
    return this.#records(shop).add({ ...sent, since: shop.madeAt() })
  }

  #records(shop: Shop): Records<Dated<Of>> {
    return shop.records<Dated<Of>>(this.#kind)
  }
}
