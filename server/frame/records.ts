import { randomUUID } from 'node:crypto'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Database, Values } from './database'
import type { Kind } from './kinds'
import { seenBy, type Viewer } from './ownRecords'
import { refuse } from './refusal'
import { openText, sealText } from './sealed'
import type { Asker } from './shop'
import { fromJson } from './trusted'

export type Saved<Data> = Data & { id: string; createdAt: string; updatedAt: string }

/** A row of the table of records. */
export interface RecordRow {
  id: string
  created_at: string
  updated_at: string
  data: string
}

type Wanted = string | number | boolean | null | undefined

export interface Search<Data> {
  /** Fields that hold exactly these values. Null finds a missing field too; undefined asks nothing. */
  where?: Partial<Record<keyof Data, Wanted>>
  newestFirst?: boolean
  limit?: number
  offset?: number
}

interface Change {
  before: object
  /** Null where the record is gone. */
  after: object | null
  can: (box: AccessBox) => boolean
}

type Watch = (change: Change) => void

const watches = new Map<string, Watch>()

/** For what no change of such a record may do, whichever answer makes it: the watch refuses. */
export const watchChanges = (kind: Kind, watch: Watch): void => void watches.set(kind, watch)

/** The records of one kind of one business, each a JSON object with its own id and times. */
export class Records<Data extends object> {
  readonly #db: Database
  readonly #scope: { business: string; kind: string }
  readonly #asker: Asker
  readonly #name: string
  readonly #viewer: Viewer | null

  constructor(
    db: Database,
    business: string,
    kind: string,
    asker: Asker,
    name = 'Record',
    viewer: Viewer | null = null,
  ) {
    this.#db = db
    this.#scope = { business, kind }
    this.#asker = asker
    this.#name = name
    this.#viewer = viewer
  }

  find(id: string): Saved<Data> | null {
    const [row] = this.#rows<RecordRow>(`SELECT * FROM records WHERE ${OF_KIND} AND id = :id`, {
      ...this.#scope,
      id,
    })
    return row ? saved<Data>(row) : null
  }

  /** The record, or a refusal: an id that belongs to another business is as unknown as any other. */
  get(id: string): Saved<Data> {
    return this.find(id) ?? refuse(404, 'NOT_FOUND', `${this.#name} not found`)
  }

  list(search: Search<Data> = {}): Saved<Data>[] {
    const { sql, values, isNarrow } = this.#filter(search)
    const way = search.newestFirst ? 'DESC' : 'ASC'
    // Sorted by the bare column, SQLite reads all records of the kind by their age to find one, and leaves the
    // index of the field that is asked for.
    const age = isNarrow ? '+created_at' : 'created_at'
    const order = `${age} ${way}, rowid ${way}`
    return this.#rows<RecordRow>(
      `SELECT * FROM records WHERE ${sql} ORDER BY ${order} LIMIT :limit OFFSET :offset`,
      { ...values, limit: search.limit ?? -1, offset: search.offset ?? 0 },
    ).map((row) => saved<Data>(row))
  }

  first(where: Search<Data>['where']): Saved<Data> | null {
    return this.list({ where, limit: 1 })[0] ?? null
  }

  count(where: Search<Data>['where'] = {}): number {
    const { sql, values } = this.#filter({ where })
    return this.#rows<{ n: number }>(`SELECT count(*) AS n FROM records WHERE ${sql}`, values)[0]!.n
  }

  add(data: Data, id: string = randomUUID()): Saved<Data> {
    const at = this.#db.stamp()
    this.#db.run(
      `INSERT INTO records (business_id, kind, id, created_at, updated_at, device, made_by, data)
       VALUES (:business, :kind, :id, :at, :at, :device, :userId, :data)`,
      {
        ...this.#scope,
        id,
        at,
        device: this.#asker.device,
        userId: this.#asker.userId ?? null,
        data: toText(data),
      },
    )
    return { ...data, id, createdAt: at, updatedAt: at }
  }

  /** Lays the given fields over the record; undefined leaves a field as it is, null empties it. */
  change(id: string, changes: Partial<Data>): Saved<Data> {
    const given = Object.fromEntries(Object.entries(changes).filter(([, v]) => v !== undefined))
    return this.replace(id, { ...this.get(id), ...given })
  }

  /** Writes the whole record anew: a field that is not given is gone. */
  replace(id: string, data: Data): Saved<Data> {
    const before = this.get(id)
    const { createdAt } = before
    const at = this.#db.stamp()
    const after = { ...data, id, createdAt, updatedAt: at }
    this.#watch(() => before, after)
    this.#db.run(
      `UPDATE records SET data = :data, updated_at = :at, device = :device
       WHERE ${OF_KIND} AND id = :id`,
      { ...this.#scope, id, at, device: this.#asker.device, data: toText(after) },
    )
    return after
  }

  /** One record that exists once per business, such as its settings. */
  put(id: string, changes: Partial<Data>, start: Data): Saved<Data> {
    if (!this.find(id)) this.add(start, id)
    return this.change(id, changes)
  }

  remove(id: string): void {
    this.#watch(() => this.find(id), null)
    this.#db.run(`DELETE FROM records WHERE ${OF_KIND} AND id = :id`, { ...this.#scope, id })
  }

  #watch(read: () => Data | null, after: Data | null): void {
    const watch = watches.get(this.#scope.kind)
    const before = watch && read()
    const { boxes } = this.#asker
    if (before) watch({ before, after, can: (box) => boxes?.includes(box) ?? true })
  }

  /** The device that made the last change, if one said its name. */
  lastDevice(id: string): string | null {
    const row = this.#db.row<{ device: string | null }>(
      `SELECT device FROM records WHERE ${OF_KIND} AND id = :id`,
      { ...this.#scope, id },
    )
    return row?.device ?? null
  }

  #rows<Row>(sql: string, values: Values): Row[] {
    const asked = seenBy(this.#viewer, sql, values)
    return this.#db.rows<Row>(asked.sql, asked.values)
  }

  #filter(search: Search<Data>): { sql: string; values: Values; isNarrow: boolean } {
    const conditions = [OF_KIND]
    const values: Values = { ...this.#scope }
    const where: Record<string, Wanted> = search.where ?? {}
    for (const [field, wanted] of Object.entries(where)) {
      if (wanted === undefined) continue
      // A bound path could not use an index on the field, so the name stands in the SQL.
      if (!/^\w+$/.test(field)) throw new Error(`Not the name of a field: ${field}`)
      const place = `where_${field}`
      // Of `IS` SQLite can't tell that it finds no missing field, and leaves out the indexes without them.
      const is = wanted === null ? 'IS' : '='
      conditions.push(`json_extract(data, '$.${field}') ${is} :${place}`)
      values[place] = typeof wanted === 'boolean' ? Number(wanted) : wanted
    }
    return { sql: conditions.join(' AND '), values, isNarrow: conditions.length > 1 }
  }
}

const OF_KIND = 'business_id = :business AND kind = :kind'

/**
 * The id and the times have their own columns; kept twice, they could come to differ. A field called `secret`,
 * such as that of a link which opens by it alone, lies sealed.
 */
function toText(data: object): string {
  const own = { ...data, id: undefined, createdAt: undefined, updatedAt: undefined }
  if (!('secret' in data) || typeof data.secret !== 'string') return JSON.stringify(own)
  return JSON.stringify({ ...own, secret: sealText(data.secret) })
}

/** One that does not open any more fits nothing. */
const opened = (secret: string): string => openText(secret) ?? randomUUID()

export function saved<Data>(row: RecordRow): Saved<Data> {
  const data = fromJson<Data & { secret?: unknown }>(row.data)
  return {
    ...data,
    ...(typeof data.secret === 'string' && { secret: opened(data.secret) }),
    id: row.id,
    createdAt: row.created_at,
    updatedAt: row.updated_at,
  }
}
