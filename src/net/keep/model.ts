import { isRecord } from '../isRecord'
import { effectOf, recordIn } from './effects'
import { queuedWriteRoute, withoutQuery } from './paths'

export const READS_KEPT = 150
/** In characters of JSON text, over all of a shop's answers. */
export const READ_BYTES_KEPT = 4_000_000
/** Larger answers have that much room of their own: they push out each other, and no small one. */
export const LARGE_READ_BYTES = 200_000
export const QUEUE_MAX = 500

export interface KeptReadEntry {
  at: number
  size: number
  data: unknown
}

/** A write that waits for a connection. */
export interface QueuedWrite {
  /** The idempotency key of a POST. */
  key: string | null
  method: string
  path: string
  body: string | null
  /** The file that holds the body instead: with photos in it, every save would write them all again. */
  file?: string
  label: string
  /** Whose record it changes or makes, as far as it says so. */
  whose?: string | null
  at: number
}

/** With all that was typed, so that it can be entered again. */
export interface RefusedWrite extends QueuedWrite {
  reason: string
}

export interface KeptShop {
  /** By the path with its query, newest first. */
  reads: Readonly<Record<string, KeptReadEntry>>
  queue: readonly QueuedWrite[]
  /** Newest first. */
  refused: readonly RefusedWrite[]
}

/** What the phone holds of the trade desks, for every shop that was signed in on it. */
export interface KeepDocument {
  v: 1
  shops: Readonly<Record<string, KeptShop>>
}

const EMPTY_SHOP: KeptShop = { reads: {}, queue: [], refused: [] }

export const emptyKeep = (): KeepDocument => ({ v: 1, shops: {} })

const shopOf = (doc: KeepDocument, shop: string): KeptShop =>
  (Object.hasOwn(doc.shops, shop) && doc.shops[shop]) || EMPTY_SHOP

const withShop = (doc: KeepDocument, shop: string, change: Partial<KeptShop>): KeepDocument => ({
  v: 1,
  shops: { ...doc.shops, [shop]: { ...shopOf(doc, shop), ...change } },
})

const isKeepDocument = (value: unknown): value is KeepDocument =>
  isRecord(value) && value['v'] === 1 && isRecord(value['shops'])

/** The document that a text holds, or null for a text that is none. */
export function readKeep(text: string): KeepDocument | null {
  try {
    const value: unknown = JSON.parse(text)
    return isKeepDocument(value) ? value : null
  } catch {
    return null
  }
}

export const parseKeep = (text: string | null): KeepDocument =>
  (text === null ? null : readKeep(text)) ?? emptyKeep()

/** Holds an answer; the oldest of its size go when there are too many or they are too large together. */
export function keepRead(
  doc: KeepDocument,
  shop: string,
  path: string,
  data: unknown,
  at: number,
): KeepDocument {
  const size = JSON.stringify(data ?? null).length
  const newest: [string, KeptReadEntry] = [path, { at, size, data }]
  const older = Object.entries(shopOf(doc, shop).reads).filter(([kept]) => kept !== path)
  const newestFirst = [newest, ...older]
  const total = { small: 0, large: 0 }
  const kept = newestFirst.filter(([, entry], i) => {
    const kind = entry.size > LARGE_READ_BYTES ? 'large' : 'small'
    total[kind] += entry.size
    const isNewest = total[kind] === entry.size
    return i < READS_KEPT && (total[kind] <= READ_BYTES_KEPT || isNewest)
  })
  return withShop(doc, shop, { reads: Object.fromEntries(kept) })
}

export function keptRead(doc: KeepDocument, shop: string, path: string): KeptReadEntry | null {
  const { reads } = shopOf(doc, shop)
  return (Object.hasOwn(reads, path) && reads[path]) || null
}

export const waiting = (doc: KeepDocument, shop: string): readonly QueuedWrite[] =>
  shopOf(doc, shop).queue

export const refusedFor = (doc: KeepDocument, shop: string): readonly RefusedWrite[] =>
  shopOf(doc, shop).refused

export const pendingTotal = (doc: KeepDocument): number =>
  Object.values(doc.shops).reduce((sum, { queue }) => sum + queue.length, 0)

const fieldsIn = (body: string | null): string[] => Object.keys(recordIn(body))

/** A change of other fields has to go out too. */
function replaces(write: QueuedWrite, old: QueuedWrite): boolean {
  if (write.key !== null && old.key === write.key) return true
  // What lies in a file is not looked into.
  const isSameRecord = [write, old].every(
    ({ method, path, file }) => method === 'PATCH' && path === write.path && file === undefined,
  )
  const fields = new Set(fieldsIn(write.body))
  return isSameRecord && fieldsIn(old.body).every((field) => fields.has(field))
}

/**
 * The write in the shop's queue; a PATCH takes the place of an earlier one that it says anew. Null
 * when the queue is full: pushing out the oldest would lose somebody's work without a word.
 */
export function enqueue(doc: KeepDocument, shop: string, write: QueuedWrite): KeepDocument | null {
  const rest = shopOf(doc, shop).queue.filter((old) => !replaces(write, old))
  return rest.length < QUEUE_MAX ? withShop(doc, shop, { queue: [...rest, write] }) : null
}

const isSame = (a: QueuedWrite, b: QueuedWrite): boolean =>
  a.key === b.key &&
  a.at === b.at &&
  a.path === b.path &&
  a.method === b.method &&
  a.body === b.body

export function settleWrite(
  doc: KeepDocument,
  shop: string,
  write: QueuedWrite,
  outcome: 'sent' | { refused: string },
): KeepDocument {
  const { queue, refused } = shopOf(doc, shop)
  const rest = queue.filter((old) => !isSame(old, write))
  if (outcome === 'sent') return withShop(doc, shop, { queue: rest })
  return withShop(doc, shop, {
    queue: rest,
    refused: [{ ...write, reason: outcome.refused }, ...refused],
  })
}

/** Takes a write out that could not be kept; those that it replaced wait again, each in its place. */
export function takeOut(
  doc: KeepDocument,
  before: KeepDocument,
  shop: string,
  write: QueuedWrite,
): KeepDocument {
  const [then, now] = [waiting(before, shop), waiting(doc, shop)]
  const earlier = then.filter((old) => now.includes(old) || replaces(write, old))
  const later = now.filter((each) => each !== write && !then.includes(each))
  return withShop(doc, shop, { queue: [...earlier, ...later] })
}

export const withoutRefusals = (
  doc: KeepDocument,
  shop: string,
  seen: readonly RefusedWrite[],
): KeepDocument =>
  withShop(doc, shop, { refused: refusedFor(doc, shop).filter((each) => !seen.includes(each)) })

const NAMES = ['name', 'customerName', 'partyName', 'contactName', 'displayName', 'title']

/** The name that a record or the body of a change gives, in it or in the party that it names. */
export function whoseIs(...records: readonly unknown[]): string | null {
  for (const record of records) {
    if (!isRecord(record)) continue
    const named = NAMES.map((field) => record[field]).find(
      (value) => typeof value === 'string' && value !== '',
    )
    if (typeof named === 'string') return named
    const within = whoseIs(record['contact'], record['customer'], record['party'])
    if (within !== null) return within
  }
  return null
}

/**
 * A held answer as it will read once the waiting writes are through, as far as that is known. One that came
 * after a write may have counted it: the server can have done what it never got to confirm.
 */
export function overlayWaiting(
  data: unknown,
  queue: readonly QueuedWrite[],
  heldSince = 0,
): unknown {
  const effects = queue.flatMap((write) => {
    const effect = effectOf(write)
    return effect && (typeof effect.set !== 'function' || write.at >= heldSince) ? effect : []
  })
  if (effects.length === 0 || typeof data !== 'object' || data === null) return data
  const overRecord = (value: unknown): unknown => {
    if (!isRecord(value)) return value
    return effects.reduce<Record<string, unknown>>(
      (record, { id, set }) =>
        id === record['id']
          ? { ...record, ...(typeof set === 'function' ? set(record) : set) }
          : record,
      value,
    )
  }
  if (Array.isArray(data)) return data.map(overRecord)
  const fields = Object.entries(overRecord(data) as Record<string, unknown>)
  return Object.fromEntries(
    fields.map(([name, value]) => [name, Array.isArray(value) ? value.map(overRecord) : value]),
  )
}

const segmentsOf = (path: string): string[] =>
  withoutQuery(path)
    .split('/')
    .filter((part) => part !== '')

/** Where a record's id stands in the paths of its family. */
const idPlace = (segments: readonly string[]): number => (segments[0] === 'mandi' ? 2 : 1)

/** The path of the record that a write belongs to. */
export function recordPathOf(path: string): string {
  const segments = segmentsOf(path)
  return `/${segments.slice(0, idPlace(segments) + 1).join('/')}`
}

/** What the screen gets at once for a write that waits. */
export function queuedAnswer(
  method: string,
  path: string,
  held: unknown,
  queue: readonly QueuedWrite[],
): { id: string; queued: true } & Record<string, unknown> {
  if (queuedWriteRoute(method, path)?.creates) return { id: 'queued', queued: true }
  const segments = segmentsOf(path)
  const record = overlayWaiting(held, queue)
  const base = isRecord(record) ? record : {}
  const { id } = base
  const known = typeof id === 'string' || typeof id === 'number' ? String(id) : undefined
  return { ...base, id: known ?? segments[idPlace(segments)] ?? 'queued', queued: true }
}

export const isQueued = (answer: unknown): boolean => isRecord(answer) && answer['queued'] === true
