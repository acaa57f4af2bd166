import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface Former {
  recordId: string
  until: number
  terms: Readonly<Record<string, unknown>>
}

const former = (shop: Shop): Records<Former> => shop.whole.records<Former>('formerTerms')

/** What a record's terms were, the oldest first, each until somebody changed them. */
export const formerTermsOf = (shop: Shop, recordId: string): Former[] =>
  former(shop).list({ where: { recordId } })

/** Keeps what a price, a wage or a recipe was until somebody changed it. */
export function keepTerms<Of extends { id: string }, Name extends keyof Of & string>(
  shop: Shop,
  before: Of,
  after: Pick<Of, Name>,
  names: readonly Name[],
): void {
  const changed = names.filter(
    (name) => JSON.stringify(before[name]) !== JSON.stringify(after[name]),
  )
  if (changed.length === 0) return
  const terms = Object.fromEntries(names.map((name) => [name, before[name] ?? null]))
  former(shop).add({ recordId: before.id, until: shop.madeAt(), terms })
}

/** What holds now holds for what is told late, too. */
export function forgetTerms(shop: Shop, recordId: string): void {
  for (const { id } of former(shop).list({ where: { recordId } })) former(shop).remove(id)
}

/**
 * The record as a phone knew it that had no signal: the customer was told that price, and the worker has that wage for
 * the day.
 */
export function asThen<Of extends { id: string }>(shop: Shop, record: Of): Of {
  if (!shop.hasWaited) return record
  const madeAt = shop.madeAt()
  const then = formerTermsOf(shop, record.id).find(({ until }) => madeAt < until)
  return { ...record, ...then?.terms }
}
