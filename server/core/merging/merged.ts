import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** By the id of a duplicate that was merged: the record that has all of it since. */
interface Merged {
  /** Null once the duplicate was brought back: it is a record of its own again, and an empty one. */
  keptId: string | null
  /** What the kept record lacked and has from the duplicate. */
  taken?: string[]
  /** What both said of the fields that merging worked out anew. */
  before?: Record<'kept' | 'gone', Readonly<Record<string, unknown>>>
}

export const merged = (shop: Shop): Records<Merged> => shop.records<Merged>('merged')

/** With the kept records in the place of their duplicates, wherever those are named. */
export function withKept(value: unknown, keptIds: ReadonlyMap<string, string>): unknown {
  if (typeof value === 'string') {
    // A deposit for containers is known by the customer's id and their name.
    const [id = ''] = value.split(' ', 1)
    const keptId = keptIds.get(id)
    return keptId ? keptId + value.slice(id.length) : value
  }
  if (!value || typeof value !== 'object') return value
  if (Array.isArray(value)) {
    const named = value.map((each) => withKept(each, keptIds))
    // A list of ids, such as the members of a group, names nobody twice.
    return named.filter((each, at) => each === value[at] || named.indexOf(each) === at)
  }
  const fields = new Map<string, unknown>()
  for (const [name, each] of Object.entries(value)) {
    const key = keptIds.get(name) ?? name
    const [there, one] = [fields.get(key), withKept(each, keptIds)]
    // Both had an amount of their own, such as what a production took of each.
    fields.set(key, typeof there === 'number' && typeof one === 'number' ? there + one : one)
  }
  return Object.fromEntries(fields)
}

/** What a phone sends that has not heard of a merge: its late bill is the kept party's. */
export function asMerged(shop: Shop, sent: unknown): unknown {
  const ids = merged(shop)
    .list()
    .flatMap(({ id, keptId }) => (keptId ? [[id, keptId] as const] : []))
  return ids.length > 0 ? withKept(sent, new Map(ids)) : sent
}

/** These mean the duplicate itself: its own page changes it, deletes it and brings it back. */
const OWN_PAGE =
  /^\/api\/v1\/(data\/recycle-bin\/.+|(contacts|products|inventory-items)\/\{id\}(\/(restore|image|payout-account))?)$/

/**
 * The ids in an address: an advance for a party who was merged meanwhile is the kept one's, and so are the figures
 * of a page that stood open.
 */
export function mergedParams<Params extends Readonly<Record<string, string | undefined>>>(
  shop: Shop,
  route: string,
  params: Params,
): Params {
  if (OWN_PAGE.test(route)) return params
  const kept = Object.entries(params).map(([name, id]) => [
    name,
    (id && merged(shop).find(id)?.keptId) || id,
  ])
  return { ...params, ...Object.fromEntries(kept) }
}

export function splitAgain(shop: Shop, id: string): void {
  if (merged(shop).find(id)) merged(shop).change(id, { keptId: null })
}
