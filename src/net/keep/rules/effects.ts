import type { QueuedRoute } from '../paths'

type Fields = Readonly<Record<string, unknown>>

/** What a list was asked with: its filters, its page. */
export type Query = Readonly<Partial<Record<string, string>>>

/** A party, or whatever else has an id and a name on this phone. */
export interface Known {
  name: string
  /** Of an item. */
  unit?: string
  phone?: string | null
  /** What a service costs. */
  ratePaise?: number | null
}

/** A write that waits, as its effect sees it. */
export interface Written<Body> {
  /** As the desk's client sends it. Long texts, such as pictures, are cut off. */
  body: Readonly<Body>
  /** The id in its path: of the record that it changes, or to which something new belongs. */
  id: string
  /** The last word of its path: "cancel". */
  action: string
  /** Under which something new goes until the server gives it an id. */
  newId: string
  /**
   * The same for the rows of a record, such as the visits of a plan: what is done with one of them goes out
   * under the id that the server's answer has in its place.
   */
  rowId: (place: number) => string
  at: number
  /** In India: "2026-12-31". */
  day: string
  /** The party or item that an id of the body stands for. */
  known: (id: string | null | undefined) => Known | undefined
  /** A record as this phone has it, with all that waited before this write. */
  find: <Row extends object>(list: KeptList<Row>, id: string) => Row | undefined
  /** The record that holds a row, of which the path says only the id: the plan of a visit. */
  holderOf: <Row extends object>(list: KeptList<Row>, rowId: string) => Row | undefined
  /** Another answer that the phone keeps, by its whole path. */
  answer: <Answer extends object>(path: string) => Answer | undefined
}

/**
 * What a record or an answer becomes. Fields are what they will be, whenever that is looked at. A function
 * reckons on with what is there: it is left out where the server may have counted the write already.
 */
type Becomes<Thing> = Partial<Thing> | ((now: Thing, query: Query) => Partial<Thing>)

export type Change =
  | { kind: 'new'; list: KeptList<object>; row: Fields }
  | { kind: 'record'; list: KeptList<object>; id: string; set: Becomes<Fields> }
  | { kind: 'answer'; route: string; set: Becomes<Fields> }

/** A list of records that the phone keeps, and where else its records are shown. */
export interface KeptList<Row extends object> {
  readonly route: string
  /** Whether the list shows a record when it is asked with these filters. */
  readonly fits: (row: Row, query: Query) => boolean
  /** What stands before the id where one record alone is read; without it, the list's own route. */
  readonly one?: string
  /**
   * A record's page, from what a list says of it: then it opens without a signal though nobody has opened it
   * before.
   */
  readonly pageOf?: (row: Row) => Row
  /** Further answers that show its records whole: "/mandi/farmers/{id}". */
  readonly also?: readonly string[]
  /** The field of the answer that holds the records, where that is not "items". */
  readonly rows?: string
  /** Whether what is new stands at the end. */
  readonly newLast?: (query: Query) => boolean
  /**
   * Without a filter the server gives every record: a filter that was never chosen with a signal can then
   * be answered from what is kept.
   */
  readonly givesAll?: true
}

export const KEPT_LISTS: KeptList<object>[] = []

export function keptList<Row extends object>(list: KeptList<Row>): KeptList<Row> {
  KEPT_LISTS.push(any(list))
  return list
}

/** Any record of any list: what is inside is only handed back to the list that it came from. */
const any = <Row extends object>(list: KeptList<Row>) => list as unknown as KeptList<object>

/** Something new in its list. */
export const adds = <Row extends object>(
  list: KeptList<Row>,
  row: Omit<Row, 'id' | 'queued'>,
): Change => ({ kind: 'new', list: any(list), row })

/** A record of a list, wherever it is shown. */
export const changes = <Row extends object>(
  list: KeptList<Row>,
  id: string,
  set: Becomes<Row>,
): Change => ({ kind: 'record', list: any(list), id, set: set as Becomes<Fields> })

/** An answer that is no list of records: a rate chart, the sums of a day. */
export const rewrites = <Answer extends object>(route: string, set: Becomes<Answer>): Change => ({
  kind: 'answer',
  route,
  set: set as Becomes<Fields>,
})

export type Effect = (write: Written<unknown>) => readonly Change[]

/** What a write does; `Body` is what the client sends with it. */
export const does =
  <Body>(tell: (write: Written<Body>) => Change | readonly Change[]): Effect =>
  (write) =>
    [tell(write as Written<Body>)].flat()

/** For a write whose work is seen nowhere on this phone. The reason is for whoever reads the code. */
export const unseen =
  (_why: string): Effect =>
  () => []

/** Further writes of a desk that may wait. */
interface MoreWrites {
  readonly [route: `${'POST' | 'PUT' | 'PATCH'} /${string}`]: {
    /** Marked by `trk`. */
    readonly label: string
    readonly creates?: true
    readonly effect: Effect
  }
}

/**
 * What an answer says of a day of which this phone has heard nothing yet, from the newest one that it has of
 * another day. Null where that is not known.
 */
export type DayBegins = (last: object | undefined) => object | null

interface More {
  /** Further answers that are kept, written as in `paths.ts`. */
  readonly reads?: readonly string[]
  /** By the path without its query, which names the day as `day` or `date`. */
  readonly begins?: Readonly<Record<string, DayBegins>>
  readonly writes?: MoreWrites
}

/** Every write that may wait and whose path begins so. */
export type EffectsOf<Path extends string> = {
  readonly [
    Route in QueuedRoute as Route extends `${string} ${Path}${'' | `/${string}`}` ? Route : never
  ]: Effect
}

export interface DeskKeep {
  /** How the desk's paths begin. */
  readonly paths: readonly string[]
  readonly effects: Readonly<Record<string, Effect>>
  readonly more: More
}

/**
 * What a desk does without a connection. A write that may wait and has no effect here is an error of the
 * types: nobody forgets one.
 */
export const deskKeep = <const Path extends string>(
  paths: readonly Path[],
  effects: EffectsOf<Path>,
  more: More = {},
): DeskKeep => ({ paths, effects, more })
