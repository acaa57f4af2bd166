import { indiaDay } from '#/billing/indiaDay'
import { isRecord } from '../isRecord'
import { howMuchIs, whoseIs } from './about'
import {
  briefOf,
  idOfNew,
  idOfRow,
  isRowOf,
  type KeptShop,
  type QueuedWrite,
  recordIn,
} from './model'
import { beginOf, idIn, isAt, queuedWriteRoute, recordPathOf, withoutQuery } from './paths'
import { type Change, KEPT_LISTS, type KeptList, type Query, type Written } from './rules/effects'

type Fields = Readonly<Record<string, unknown>>
type List = KeptList<object>

/** One thing that a waiting write does to what the phone holds. */
interface Step {
  write: QueuedWrite
  change: Change
}

/** An answer of the server, and when it came. */
interface Held {
  data: unknown
  at: number
}

const queryOf = (path: string): Query =>
  Object.fromEntries(new URLSearchParams(path.split('?')[1] ?? ''))

/** A desk's own mistake must not keep anybody from what the phone holds. */
function tried<Result>(work: () => Result, otherwise: Result): Result {
  try {
    return work()
  } catch (error) {
    console.error('What waits could not be shown', error)
    return otherwise
  }
}

/** The server may have done a write whose answer got lost: an answer that came later may count it. */
const mayCount = ({ triedAt }: QueuedWrite, { at }: Pick<Held, 'at'>): boolean =>
  triedAt !== undefined && at > triedAt

function after(now: Fields, steps: readonly Step[], held: Pick<Held, 'at'>, query: Query): Fields {
  return steps.reduce((thing, { write, change }) => {
    if (change.kind === 'new') return thing
    const { set } = change
    if (typeof set !== 'function') return { ...thing, ...set }
    return mayCount(write, held) ? thing : { ...thing, ...tried(() => set(thing, query), {}) }
  }, now)
}

const listOf = ({ change }: Step): List | null => (change.kind === 'answer' ? null : change.list)

const idOf = ({ write, change }: Step): string | null =>
  change.kind === 'answer' ? null : change.kind === 'new' ? idOfNew(write) : change.id

const rowsIn = ({ rows = 'items' }: List, data: unknown): readonly unknown[] => {
  const found = isRecord(data) ? data[rows] : data
  return Array.isArray(found) ? found : []
}

/** Where one record of a list is read. */
const pathOfOne = ({ one, route }: List, id: string): string => `${one ?? route}/${id}`

interface Found {
  record: Fields
  at: number
}

/** A record as the server gave it last, or as it was entered here. */
function baseOf(shop: KeptShop, steps: readonly Step[], list: List, id: string): Found | null {
  for (const { write, change } of steps) {
    if (change.kind === 'new' && change.list.route === list.route && idOfNew(write) === id) {
      return { record: { ...change.row, id, ...(!write.madeId && { queued: true }) }, at: 0 }
    }
  }
  let newest: Found | null = null
  for (const [path, { data, at }] of Object.entries(shop.reads)) {
    if (newest && newest.at >= at) continue
    const plain = withoutQuery(path)
    const record =
      plain === pathOfOne(list, id)
        ? data
        : plain === list.route &&
          rowsIn(list, data).find((row) => isRecord(row) && row['id'] === id)
    if (isRecord(record)) newest = { record, at }
  }
  return newest
}

function recordOf(
  shop: KeptShop,
  steps: readonly Step[],
  list: List,
  id: string,
): { before: Found; record: Fields } | null {
  const before = baseOf(shop, steps, list, id)
  const own = steps.filter((step) => idOf(step) === id)
  return before && { before, record: after(before.record, own, before, {}) }
}

const filtersOf = (path: string): [name: string, asked: string][] =>
  Object.entries(queryOf(path)).flatMap(([name, asked]) =>
    asked === undefined || name === 'page' || name === 'limit' ? [] : [[name, asked]],
  )

const dayAsked = ({ day, date }: Query): string | undefined => day ?? date

/**
 * A day of which the phone has heard nothing yet begins empty: what is done before the first signal has to stand
 * somewhere, or it is typed again. Of an earlier day nobody here knows what it was.
 */
function begun(shop: KeptShop, path: string): Held | undefined {
  const [plain, query] = [withoutQuery(path), queryOf(path)]
  const [begin, day] = [beginOf(plain), dayAsked(query)]
  const heardAt = Object.values(shop.reads).map(({ at }) => at)
  if (!begin || !day || heardAt.length === 0) return undefined
  if (day < indiaDay(Math.max(...heardAt))) return undefined
  const isAlike = (other: string) =>
    withoutQuery(other) === plain &&
    filtersOf(other).every(
      ([name, value]) => name === 'day' || name === 'date' || query[name] === value,
    )
  const [last] = Object.entries(shop.reads)
    .filter(([other]) => isAlike(other))
    .sort(([, one], [, other]) => other.at - one.at)
  const data = begin(isRecord(last?.[1].data) ? last[1].data : undefined)
  return data ? { data, at: 0 } : undefined
}

const holdsRow = (record: unknown, rowId: string): boolean =>
  isRecord(record) &&
  Object.values(record).some(
    (rows) => Array.isArray(rows) && rows.some((row) => isRecord(row) && row['id'] === rowId),
  )

/** The id of the record of a list that holds a row. */
function holderId(
  shop: KeptShop,
  steps: readonly Step[],
  list: List,
  rowId: string,
): string | null {
  const made = steps.find(
    (step) => listOf(step)?.route === list.route && isRowOf(step.write, rowId),
  )
  if (made) return idOf(made)
  for (const [path, { data }] of Object.entries(shop.reads)) {
    const plain = withoutQuery(path)
    const records =
      plain === list.route ? rowsIn(list, data) : isAt(pathOfOne(list, '{id}'), plain) ? [data] : []
    const holder = records.find((record) => holdsRow(record, rowId))
    if (isRecord(holder)) return String(holder['id'])
  }
  return null
}

function written(shop: KeptShop, steps: readonly Step[], write: QueuedWrite): Written<unknown> {
  const find = <Row extends object>(list: KeptList<Row>, id: string) =>
    recordOf(shop, steps, list as unknown as List, id)?.record as Row | undefined
  return {
    body: recordIn(briefOf(write)),
    id: idIn(write.path) ?? '',
    action: withoutQuery(write.path).split('/').at(-1) ?? '',
    newId: idOfNew(write),
    rowId: (place) => idOfRow(write, place),
    at: write.at,
    day: indiaDay(write.at),
    known: (id) => (id && write.known?.[id]) || undefined,
    find,
    holderOf: (list, rowId) => {
      const id = holderId(shop, steps, list as unknown as List, rowId)
      return id === null ? undefined : find(list, id)
    },
    answer: <Answer extends object>(path: string) => {
      const held = shop.reads[path] ?? begun(shop, path)
      return held && (laidOver(shop, steps, path, held) as Answer)
    },
  }
}

const known = new WeakMap<KeptShop, readonly Step[]>()

/** What the writes do, in their order: each sees what those before it have left. */
function stepsOf(
  shop: KeptShop,
  writes: readonly QueuedWrite[],
  before: readonly Step[] = [],
): readonly Step[] {
  const steps = [...before]
  for (const write of writes) {
    const effect = queuedWriteRoute(write.method, write.path)?.effect
    const done = effect ? tried(() => effect(written(shop, steps, write)), []) : []
    steps.push(...done.map((change) => ({ write, change })))
  }
  return steps.slice(before.length)
}

function waitingSteps(shop: KeptShop): readonly Step[] {
  const steps = known.get(shop) ?? stepsOf(shop, shop.queue)
  known.set(shop, steps)
  return steps
}

/** Records stand in answers at any depth: a farmer's page shows his lots. */
function withRecords(value: unknown, change: (record: Fields) => Fields): unknown {
  if (Array.isArray(value)) return value.map((each) => withRecords(each, change))
  if (!isRecord(value)) return value
  const fields = Object.entries(value).map(([name, each]) => [name, withRecords(each, change)])
  return change(Object.fromEntries(fields))
}

/** A record that was paid leaves "To pay" and stands under "Paid"; what is new stands in its list. */
function withMembers(
  shop: KeptShop,
  steps: readonly Step[],
  list: List,
  path: string,
  held: Held,
): unknown {
  const { data } = held
  const query = queryOf(path)
  const rows = rowsIn(list, data)
  const ids = new Set(
    steps.flatMap((step) => (listOf(step)?.route === list.route ? (idOf(step) ?? []) : [])),
  )
  const fits = (row: Fields) => tried(() => list.fits(row, query), true)
  const there = new Set(rows.map((row) => (isRecord(row) ? row['id'] : null)))
  const left = rows.filter((row) => !isRecord(row) || !ids.has(String(row['id'])) || fits(row))

  const come = [...ids].flatMap((id) => {
    const found = there.has(id) ? null : recordOf(shop, steps, list, id)
    if (!found || !fits(found.record)) return []
    const made = steps.find((step) => step.change.kind === 'new' && idOf(step) === id)
    // What fitted before stands on another page, or the server has its reason to leave it out.
    const isThere = made ? mayCount(made.write, held) : fits(found.before.record)
    return isThere ? [] : found.record
  })
  const pages = isRecord(data) && isRecord(data['pagination']) ? data['pagination'] : null
  const isLast = list.newLast?.(query) === true
  const page = isLast ? Math.max(1, Number(pages?.['totalPages'] ?? 1)) : 1
  const isHere = Number(query['page'] ?? 1) === page
  if (left.length === rows.length && (come.length === 0 || !isHere)) return data
  const next = !isHere ? left : isLast ? [...left, ...come] : [...come.toReversed(), ...left]
  if (!isRecord(data)) return next
  const total = Number(pages?.['total'] ?? 0) + next.length - rows.length
  return {
    ...data,
    [list.rows ?? 'items']: next,
    ...(pages && {
      pagination: {
        ...pages,
        total,
        totalPages: total === 0 ? 0 : Math.max(1, Number(pages['totalPages'] ?? 1)),
      },
    }),
  }
}

/** Those that are seen in the answer of a path. */
function seenAt(steps: readonly Step[], plain: string): readonly Step[] {
  return steps.filter(({ change }) => {
    if (change.kind === 'answer') return isAt(change.route, plain)
    const { list } = change
    return [list.route, pathOfOne(list, '{id}'), ...(list.also ?? [])].some((at) => isAt(at, plain))
  })
}

function laidOver(shop: KeptShop, all: readonly Step[], path: string, held: Held): unknown {
  const plain = withoutQuery(path)
  const steps = seenAt(all, plain)
  if (steps.length === 0) return held.data
  const query = queryOf(path)
  const byId = Map.groupBy(steps, idOf)
  let data = withRecords(held.data, (record) => {
    const own = byId.get(String(record['id']))
    return own ? after(record, own, held, query) : record
  })
  const lists = new Map(
    steps.flatMap((step) => {
      const list = listOf(step)
      return list?.route === plain ? [[list.route, list] as const] : []
    }),
  )
  for (const list of lists.values()) {
    data = withMembers(shop, all, list, path, { ...held, data })
  }
  const whole = steps.filter(({ change }) => change.kind === 'answer')
  return isRecord(data) ? after(data, whole, held, query) : data
}

/** An answer as it will read once all that waits is through, as far as that is known. */
export const overlayWaiting = (shop: KeptShop, path: string, held: Held): unknown =>
  laidOver(shop, waitingSteps(shop), path, held)

const pagesOf = (data: unknown): number =>
  isRecord(data) && isRecord(data['pagination']) ? Number(data['pagination']['totalPages']) : NaN

/** All records of a list that was asked like that, where every page of it is held. */
function whole(shop: KeptShop, list: List, first: string): readonly unknown[] | null {
  const [asked, pages] = [new Map(filtersOf(first)), pagesOf(shop.reads[first]?.data)]
  const others = Object.keys(shop.reads).filter((path) => {
    const filters = filtersOf(path)
    return (
      withoutQuery(path) === list.route &&
      filters.length === asked.size &&
      filters.every(([name, value]) => asked.get(name) === value)
    )
  })
  const held = new Map(others.map((path) => [Number(queryOf(path)['page'] ?? 1), path]))
  const rows = Array.from({ length: Math.max(1, pages) }, (_, at) => {
    const path = held.get(at + 1)
    const entry = path === undefined ? undefined : shop.reads[path]
    return path && entry ? rowsIn(list, overlayWaiting(shop, path, entry)) : null
  })
  return rows.includes(null) ? null : rows.flatMap((page) => page ?? [])
}

/** What a filter shows, from held answers that have all of it and more. */
function filtered(shop: KeptShop, path: string): unknown {
  const plain = withoutQuery(path)
  const list = KEPT_LISTS.find(({ route, givesAll }) => givesAll && route === plain)
  const query = queryOf(path)
  if (!list || Number(query['page'] ?? 1) !== 1) return undefined
  const asked = new Map(filtersOf(path))
  for (const [other, { data }] of Object.entries(shop.reads)) {
    const isWider =
      withoutQuery(other) === plain &&
      pagesOf(data) >= 0 &&
      filtersOf(other).every(([name, value]) => asked.get(name) === value)
    const rows = isWider ? whole(shop, list, other) : null
    if (!rows || !isRecord(data)) continue
    const items = rows.filter((row) => isRecord(row) && list.fits(row, query))
    // They come on one page, however many there are.
    return { ...data, items, pagination: { total: items.length, totalPages: 1 } }
  }
  return undefined
}

/** The page of a record that was only seen in a list. */
function listed(shop: KeptShop, steps: readonly Step[], plain: string): Fields | undefined {
  const id = plain.slice(plain.lastIndexOf('/') + 1)
  const list = KEPT_LISTS.find((each) => each.pageOf && plain === pathOfOne(each, id))
  const row = list && baseOf(shop, steps, list, id)
  if (!row) return undefined
  const own = steps.filter((step) => listOf(step)?.route === list.route && idOf(step) === id)
  return after({ ...list.pageOf?.(row.record) }, own, row, {})
}

/** What the phone knows of a path: the held answer, or what follows from others and from what was entered. */
export function keptAnswer(shop: KeptShop, path: string): unknown {
  const held = Object.hasOwn(shop.reads, path) ? shop.reads[path] : undefined
  if (held) return overlayWaiting(shop, path, held)
  const steps = waitingSteps(shop)
  const plain = withoutQuery(path)
  const made = steps.find(
    ({ write, change }) =>
      change.kind === 'new' && plain === pathOfOne(change.list, idOfNew(write)),
  )
  const list = made && listOf(made)
  const record = list && baseOf(shop, steps, list, idOfNew(made.write))
  if (record) return laidOver(shop, steps, path, { data: record.record, at: record.at })
  const known = listed(shop, steps, plain) ?? filtered(shop, path)
  const fresh = known === undefined ? begun(shop, path) : undefined
  return fresh ? overlayWaiting(shop, path, fresh) : known
}

/**
 * The server's ids for the rows that a write has made, by those that they had here. They are counted from the
 * end: another phone may have added rows before them.
 */
export function rowsMade(
  shop: KeptShop,
  write: QueuedWrite,
  answer: unknown,
): [own: string, id: string][] {
  if (!isRecord(answer)) return []
  const steps = stepsOf(shop, [write])
  return steps.flatMap(({ change }) => {
    if (change.kind === 'answer') return []
    const id = change.kind === 'new' ? idOfNew(write) : change.id
    const record = recordOf(shop, steps, change.list, id)?.record ?? {}
    return Object.entries(record).flatMap(([field, mine]) => {
      const theirs = answer[field]
      if (!Array.isArray(mine) || !Array.isArray(theirs)) return []
      return mine.flatMap((row: unknown, at): [string, string][] => {
        const same: unknown = theirs.at(at - mine.length)
        if (!isRecord(row) || !isRecord(same) || !isRowOf(write, row['id'])) return []
        return [[String(row['id']), String(same['id'])]]
      })
    })
  })
}

/** The fields of the server's answer that a copy has as well. */
const sameFields = (now: Fields, answer: Fields): Fields =>
  Object.fromEntries(Object.entries(answer).filter(([name]) => Object.hasOwn(now, name)))

/** The held answers after a write that the server has done: the signal may be gone before they are read anew. */
export function readsAfter(shop: KeptShop, write: QueuedWrite, answer: unknown): KeptShop['reads'] {
  const steps = stepsOf(shop, [write]).flatMap((step): Step[] => {
    const { change } = step
    if (!isRecord(answer) || change.kind === 'answer') return [step]
    if (change.kind === 'new') {
      const row = { ...change.row, ...sameFields(change.row, answer) }
      return [{ write, change: { ...change, row } }]
    }
    if (answer['id'] !== change.id) return [step]
    return [step, { write, change: { ...change, set: (now) => sameFields(now, answer) } }]
  })
  if (steps.length === 0) return shop.reads
  return Object.fromEntries(
    Object.entries(shop.reads).map(([path, entry]) => {
      const data = laidOver(shop, steps, path, entry)
      return [path, data === entry.data ? entry : { ...entry, data }]
    }),
  )
}

/** What a write is about, for whoever reads that the server refused it. */
export function aboutWrite(
  shop: KeptShop,
  write: QueuedWrite,
): Pick<QueuedWrite, 'whose' | 'howMuch'> {
  const before = waitingSteps(shop)
  const steps = stepsOf(shop, [write], before)
  const records = steps.flatMap(({ change }) => {
    if (change.kind === 'new') return change.row
    if (change.kind === 'answer') return []
    return recordOf(shop, before, change.list, change.id)?.record ?? []
  })
  const body = recordIn(briefOf(write))
  const record = keptAnswer(shop, recordPathOf(write.path))
  return {
    whose: whoseIs(body, ...records, record, ...Object.values(write.known ?? {})),
    howMuch: howMuchIs(body, isRecord(records[0]) ? records[0] : {}),
  }
}

/** What the screen gets at once for a write that waits. */
export function queuedAnswer(
  shop: KeptShop,
  { method, path }: Pick<QueuedWrite, 'method' | 'path'>,
): { id: string; queued: true } & Record<string, unknown> {
  if (queuedWriteRoute(method, path)?.creates) return { id: 'queued', queued: true }
  const record = keptAnswer(shop, recordPathOf(path))
  const base = isRecord(record) ? record : {}
  const { id } = base
  const known = typeof id === 'string' || typeof id === 'number' ? String(id) : undefined
  return { ...base, id: known ?? idIn(path) ?? 'queued', queued: true }
}
