import { isRecord } from '../isRecord'
import type { Known } from './rules/effects'

export const READS_KEPT = 150
/** In characters of JSON text, over all of a shop's answers. */
export const READ_BYTES_KEPT = 4_000_000
/** Larger answers have that much room of their own: they push out each other, and no small one. */
const LARGE_READ_BYTES = 200_000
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
  /** The body in that file, its long texts cut off. */
  brief?: string
  /** The version of the record that the form began with: what another device did since is not undone. */
  base?: string
  label: string
  /** Whose record it changes or makes, as far as it says so. */
  whose?: string | null
  /** How much of it: "₹500.00", "25 QTL". */
  howMuch?: string | null
  /** The parties and items that it names by their ids. */
  known?: Readonly<Record<string, Known>>
  at: number
  /** When it was first sent, if it was: the server may have done it, and only the answer was lost. */
  triedAt?: number
  /** The id that the server gave to what it makes, once it is done. */
  madeId?: string
}

/** With all that was typed, so that it can be entered again. */
export interface RefusedWrite extends QueuedWrite {
  reason: string
  /** The record was deleted before the change arrived: it can only be entered as a new one. */
  isGone?: boolean
}

export interface KeptShop {
  /** By the path with its query, newest first. */
  reads: Readonly<Record<string, KeptReadEntry>>
  queue: readonly QueuedWrite[]
  /** Newest first. */
  refused: readonly RefusedWrite[]
  /** The server's ids of what was entered here, by those that it had until then. */
  made?: Readonly<Record<string, string>>
}

/** What the phone holds of the trade desks, for every shop that was signed in on it. */
export interface KeepDocument {
  v: 1
  shops: Readonly<Record<string, KeptShop>>
}

const EMPTY_SHOP: KeptShop = { reads: {}, queue: [], refused: [] }

export const emptyKeep = (): KeepDocument => ({ v: 1, shops: {} })

export const shopOf = (doc: KeepDocument, shop: string): KeptShop =>
  (Object.hasOwn(doc.shops, shop) && doc.shops[shop]) || EMPTY_SHOP

export const withShop = (
  doc: KeepDocument,
  shop: string,
  change: Partial<KeptShop>,
): KeepDocument => ({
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

export function withoutRead(doc: KeepDocument, shop: string, path: string): KeepDocument {
  const others = Object.entries(shopOf(doc, shop).reads).filter(([kept]) => kept !== path)
  return withShop(doc, shop, { reads: Object.fromEntries(others) })
}

export function keptRead(doc: KeepDocument, shop: string, path: string): KeptReadEntry | null {
  const { reads } = shopOf(doc, shop)
  return (Object.hasOwn(reads, path) && reads[path]) || null
}

export const waiting = (doc: KeepDocument, shop: string): readonly QueuedWrite[] =>
  shopOf(doc, shop).queue

export const refusedFor = (doc: KeepDocument, shop: string): readonly RefusedWrite[] =>
  shopOf(doc, shop).refused

/** What no server has: also what one refused, such as cash that was noted for a day to come. */
export const pendingTotal = (doc: KeepDocument): number =>
  Object.values(doc.shops).reduce(
    (sum, { queue, refused }) => sum + queue.length + refused.length,
    0,
  )

/** What a body says; an unreadable one says nothing. */
export function recordIn(body: string | null): Readonly<Record<string, unknown>> {
  try {
    const value: unknown = JSON.parse(body ?? '{}')
    return isRecord(value) ? value : {}
  } catch {
    return {}
  }
}

/** The body, without the pictures of one that lies in a file. */
export const briefOf = ({ body, brief }: Pick<QueuedWrite, 'body' | 'brief'>): string | null =>
  body ?? brief ?? null

export const nameOf = ({ key, at }: QueuedWrite): string =>
  `queued--${(key ?? String(at)).replace(/[^\w.-]/g, '_')}`

/** The id that something new has on this phone until the server gives it its own. */
export const idOfNew = (write: QueuedWrite): string => write.madeId ?? `${nameOf(write)}--`

/** That of a row in what a write makes or changes. */
export const idOfRow = (write: QueuedWrite, place: number): string => `${nameOf(write)}.${place}--`

export const isRowOf = (write: QueuedWrite, id: unknown): boolean =>
  typeof id === 'string' && id.startsWith(`${nameOf(write)}.`)

/** Whether a write was done with what another one has made: the server can take it only after that. */
export function hangsOn(
  write: Pick<QueuedWrite, 'path' | 'body' | 'brief'>,
  root: QueuedWrite,
): boolean {
  const text = `${write.path} ${briefOf(write)}`
  return text.includes(`${nameOf(root)}--`) || text.includes(`${nameOf(root)}.`)
}

/**
 * What was refused, the newest first, each with all that was done with it below it: that goes along when the first
 * is entered again, and says nothing without it.
 */
export function refusedWithRoots(
  refused: readonly RefusedWrite[],
): (readonly [root: RefusedWrite, ...along: RefusedWrite[]])[] {
  const oldestFirst = refused.toReversed()
  const groups: [RefusedWrite, ...RefusedWrite[]][] = []
  for (const write of oldestFirst) {
    const group = groups.find((all) => all.some((one) => hangsOn(write, one)))
    if (group) group.push(write)
    else groups.push([write])
  }
  return groups.toReversed()
}

/** Nobody types this into a note. */
const ID_OF_NEW = /queued--[\w.-]+?--/g

/** The ids of what a write has made, as others name them, each with that of the same thing entered once more. */
export function idsAnew(
  { refused }: KeptShop,
  write: QueuedWrite,
  anew: QueuedWrite,
): [own: string, id: string][] {
  const named = refused
    .filter((one) => hangsOn(one, write))
    .flatMap((one) => `${one.path} ${briefOf(one)}`.match(ID_OF_NEW) ?? [])
  return [idOfNew(write), ...named].map((id) => [id, id.replace(nameOf(write), nameOf(anew))])
}

/** A path or a body as the server knows it: what was entered here has an id there by now. */
export const asMade = (text: string, { made = {} }: KeptShop): string =>
  text.replace(ID_OF_NEW, (id) => (Object.hasOwn(made, id) ? made[id] : null) ?? id)

const LONG_TEXT = 500

/** A body without its pictures, of which only the beginning stays. */
export const withoutLongTexts = (body: string): string =>
  JSON.stringify(JSON.parse(body), (_name, value: unknown) =>
    typeof value === 'string' && value.length > LONG_TEXT ? value.slice(0, 30) : value,
  )

/** Whether it names something that the server does not have. */
export const namesNew = (text: string): boolean => text.search(ID_OF_NEW) >= 0

const fieldsIn = (body: string | null): string[] => Object.keys(recordIn(body))

/**
 * A change of other fields has to go out too, and so has one that something else was built on, or that may be
 * on its way: arriving late, it would undo the newer one, unless the server knows its key by then.
 */
function replaces(write: QueuedWrite, old: QueuedWrite, queue: readonly QueuedWrite[]): boolean {
  if (write.key !== null && old.key === write.key) return true
  // What lies in a file is not looked into.
  const isSameRecord = [write, old].every(
    ({ method, path, file }) => method === 'PATCH' && path === write.path && file === undefined,
  )
  if (!isSameRecord || old.triedAt !== undefined) return false
  const fields = new Set(fieldsIn(write.body))
  const later = queue.slice(queue.indexOf(old) + 1)
  return (
    fieldsIn(old.body).every((field) => fields.has(field)) &&
    !later.some(({ path }) => path.startsWith(`${old.path}/`))
  )
}

/**
 * The write in the shop's queue; a PATCH takes the place of an earlier one that it says anew. Null
 * when the queue is full: pushing out the oldest would lose somebody's work without a word.
 */
export function enqueue(doc: KeepDocument, shop: string, write: QueuedWrite): KeepDocument | null {
  const { queue } = shopOf(doc, shop)
  const rest = queue.filter((old) => !replaces(write, old, queue))
  return rest.length < QUEUE_MAX ? withShop(doc, shop, { queue: [...rest, write] }) : null
}

export const isSameWrite = (a: QueuedWrite, b: QueuedWrite): boolean =>
  a.key === b.key &&
  a.at === b.at &&
  a.path === b.path &&
  a.method === b.method &&
  a.body === b.body

/** Says that a write goes out now: from here on the server may have done it. */
export const markTried = (
  doc: KeepDocument,
  shop: string,
  write: QueuedWrite,
  triedAt: number,
): KeepDocument =>
  withShop(doc, shop, {
    queue: waiting(doc, shop).map((old) => (isSameWrite(old, write) ? { triedAt, ...old } : old)),
  })

export const withoutRefusals = (
  doc: KeepDocument,
  shop: string,
  seen: readonly RefusedWrite[],
): KeepDocument =>
  withShop(doc, shop, {
    refused: refusedFor(doc, shop).filter(
      // Its path and body may have got the server's ids since it was seen.
      (each) =>
        !seen.some(
          ({ key, at, method }) => key === each.key && at === each.at && method === each.method,
        ),
    ),
  })

export const isQueued = (answer: unknown): boolean => isRecord(answer) && answer['queued'] === true
