import type { Shop } from '../../frame/shop'
import { paidAheadBesideDrafts } from './owedInAll'

interface Unbilled {
  id: string
  /** What is to be paid of it, but for money on account. */
  paise: number
}

/**
 * Tells what is still to pay of records without a bill. What their customer has paid ahead comes off the drafts, and then
 * off these, in their order: asked one by one, each would take off the same money. A list asks once for all of its
 * records, and each customer's are read once.
 */
export function toPayUnbilled(
  shop: Shop,
  waitingOf: (contactId: string) => readonly Unbilled[],
): (contactId: string, record: Unbilled) => number {
  const known = new Map<string, ReadonlyMap<string, number>>()
  const read = (contactId: string): ReadonlyMap<string, number> => {
    let aheadPaise = paidAheadBesideDrafts(shop, contactId)
    const waiting = aheadPaise > 0 ? waitingOf(contactId) : []
    return new Map(
      waiting.map(({ id, paise }) => {
        const paidPaise = Math.min(aheadPaise, paise)
        aheadPaise -= paidPaise
        return [id, paise - paidPaise]
      }),
    )
  }
  return (contactId, { id, paise }) => {
    const left = known.get(contactId) ?? read(contactId)
    known.set(contactId, left)
    return left.get(id) ?? paise
  }
}
