import { isDeepStrictEqual } from 'node:util'
import type { Records } from '../frame/records'
import type { Shop } from '../frame/shop'

/** By the id of a duplicate that was merged: the record that has all of it since. */
interface Merged {
  /** Null once the duplicate was brought back: it is a record of its own again, and an empty one. */
  keptId: string | null
  /** What the kept record lacked and has from the duplicate. */
  taken?: string[]
}

export const merged = (shop: Shop): Records<Merged> => shop.records<Merged>('merged')

/** What merging worked out, for the kept record and for the duplicate. */
const MERGED_FIELDS = ['openingBalancePaise', 'openingBalanceDate', 'aliases', 'type']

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
  return Object.fromEntries(
    Object.entries(value).map(([key, each]) => [keptIds.get(key) ?? key, withKept(each, keptIds)]),
  )
}

/** What a phone sends that has not heard of a merge: its late bill is the kept party's. */
export function asMerged(shop: Shop, sent: unknown): unknown {
  const ids = merged(shop)
    .list()
    .flatMap(({ id, keptId }) => (keptId ? [[id, keptId] as const] : []))
  return ids.length > 0 ? withKept(sent, new Map(ids)) : sent
}

type Fields = Readonly<Record<string, unknown>>

/**
 * What somebody changed on a duplicate that was merged meanwhile. Of a party it is the kept one's where that has
 * nothing of its own to say: a new phone number would be lost else, and nobody told. An item keeps its own price.
 */
export function editOfMerged<Data extends object>(
  shop: Shop,
  records: Records<Data>,
  { kind, id, changes }: { kind: 'contact' | 'product'; id: string; changes: Partial<Data> },
): { id: string; changes: Partial<Data>; base: string } | null {
  const own = merged(shop).find(id)
  const kept = own?.keptId ? records.find(own.keptId) : null
  if (!own || !kept) return null
  const [before, now]: Fields[] = [records.get(id), kept]
  const isOfOtherState = (gstin: unknown) =>
    Boolean(now?.['stateCode']) && !String(gstin).startsWith(String(now?.['stateCode']))
  const isNews = ([field, value]: [string, unknown]) =>
    Boolean(value) &&
    !(field === 'gstin' && isOfOtherState(value)) &&
    !MERGED_FIELDS.includes(field) &&
    !isDeepStrictEqual(value, before?.[field]) &&
    (!now?.[field] || (field !== 'tradeFields' && own.taken?.includes(field)))
  const news = kind === 'contact' ? Object.entries(changes).filter(isNews) : []
  return { id: kept.id, changes: Object.fromEntries(news) as Partial<Data>, base: own.updatedAt }
}

/** Phones send every field of a record: an edit from before a merge must not take that back. */
export function editAfterMerge<Data extends object>(
  shop: Shop,
  { id, changes, base }: { id: string; changes: Partial<Data>; base: string | undefined },
): Partial<Data> {
  const own = merged(shop).find(id)
  const since = Date.parse(base ?? '')
  const later = [...(own ? [own] : []), ...merged(shop).list({ where: { keptId: id } })].filter(
    ({ updatedAt }) => Date.parse(updatedAt) > since,
  )
  if (later.length === 0) return changes
  const taken = later.flatMap((merge) => merge.taken ?? [])
  const isStale = (field: string, value: unknown) =>
    taken.includes(field) && (!value || field === 'tradeFields')
  const kept = Object.entries(changes).filter(
    ([field, value]) => !MERGED_FIELDS.includes(field) && !isStale(field, value),
  )
  return Object.fromEntries(kept) as Partial<Data>
}

export function splitAgain(shop: Shop, id: string): void {
  if (merged(shop).find(id)) merged(shop).change(id, { keptId: null })
}
