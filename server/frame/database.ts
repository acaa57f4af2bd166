import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite'
import { searchText } from '#/billing/searchText'
import { trusted } from './trusted'

export type Values = Record<string, SQLInputValue>

const TABLES = `
  CREATE TABLE IF NOT EXISTS records (
    business_id TEXT NOT NULL,
    kind TEXT NOT NULL,
    id TEXT NOT NULL,
    created_at TEXT NOT NULL,
    updated_at TEXT NOT NULL,
    device TEXT,
    data TEXT NOT NULL,
    made_by TEXT,
    UNIQUE (business_id, kind, id)
  ) STRICT;
  CREATE INDEX IF NOT EXISTS records_by_change ON records (business_id, updated_at, id);
  CREATE INDEX IF NOT EXISTS records_of_kind ON records (business_id, kind, updated_at, id);
  CREATE INDEX IF NOT EXISTS records_by_age ON records (business_id, kind, created_at);
  CREATE INDEX IF NOT EXISTS records_of_document ON records (business_id, kind, json_extract(data, '$.documentId'))
    WHERE json_extract(data, '$.documentId') IS NOT NULL;
  CREATE INDEX IF NOT EXISTS businesses ON records (id) WHERE kind = 'business';

  CREATE TABLE IF NOT EXISTS kept_answers (
    business_id TEXT NOT NULL,
    user_id TEXT NOT NULL,
    route TEXT NOT NULL,
    key TEXT NOT NULL,
    answered_at TEXT NOT NULL,
    body TEXT NOT NULL,
    contents TEXT,
    device TEXT,
    PRIMARY KEY (business_id, user_id, route, key)
  ) STRICT, WITHOUT ROWID;

  CREATE TABLE IF NOT EXISTS users (
    id TEXT PRIMARY KEY,
    name TEXT NOT NULL,
    email TEXT UNIQUE COLLATE NOCASE,
    phone TEXT UNIQUE,
    password TEXT,
    created_at TEXT NOT NULL
  ) STRICT;
  CREATE TABLE IF NOT EXISTS members (
    business_id TEXT NOT NULL,
    user_id TEXT NOT NULL REFERENCES users (id),
    role TEXT NOT NULL,
    used_at TEXT,
    PRIMARY KEY (business_id, user_id)
  ) STRICT;

  CREATE TABLE IF NOT EXISTS sessions (
    id TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id),
    business_id TEXT,
    device TEXT,
    started_at TEXT NOT NULL,
    used_at TEXT NOT NULL,
    second_step_at TEXT
  ) STRICT;
  CREATE TABLE IF NOT EXISTS ended_devices (
    business_id TEXT NOT NULL,
    device TEXT NOT NULL,
    ended_at TEXT NOT NULL,
    PRIMARY KEY (business_id, device)
  ) STRICT, WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS renewal_tokens (
    hash TEXT PRIMARY KEY,
    session_id TEXT NOT NULL REFERENCES sessions (id) ON DELETE CASCADE,
    issued_at TEXT NOT NULL
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS renewal_tokens_by_session ON renewal_tokens (session_id, issued_at);
`

const ADDED_COLUMNS = [
  ['records', 'made_by'],
  ['kept_answers', 'contents'],
  ['kept_answers', 'device'],
  ['members', 'used_at'],
  ['sessions', 'second_step_at'],
] as const

/**
 * Who made which bills; and of one customer: whether they are a member's own is asked again and again where that member
 * sees only their own. They need a column that older files get first.
 */
const BILLS_OF_MEMBERS = `
  CREATE INDEX IF NOT EXISTS bills_of_members ON records
    (business_id, made_by, json_extract(data, '$.salespersonUserId'), json_extract(data, '$.contactId'))
    WHERE kind = 'invoice';
  CREATE INDEX IF NOT EXISTS bills_by_customer ON records
    (business_id, json_extract(data, '$.contactId'), made_by, json_extract(data, '$.salespersonUserId'))
    WHERE kind = 'invoice';
`

/** One SQLite file. Every call is synchronous, so that one request is one transaction. */
export class Database {
  readonly #file: DatabaseSync
  readonly #clock: () => number
  readonly #statements = new Map<string, StatementSync>()
  #inTransaction = false
  #lastStamp: number

  constructor(path: string, clock: () => number = Date.now) {
    this.#clock = clock
    this.#file = new DatabaseSync(path, { timeout: 5000 })
    // Two servers on one file would give two changes the same moment, and a phone would miss one.
    this.#file.exec('PRAGMA locking_mode = EXCLUSIVE')
    this.#file.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;')
    // What is deleted or replaced would stay readable in the file until its room is needed.
    this.#file.exec('PRAGMA secure_delete = ON')
    this.#file.function('search_text', { deterministic: true }, (text) =>
      typeof text === 'string' ? searchText(text) : text,
    )
    this.#dropOlderIndexes()
    this.#file.exec(TABLES)
    this.#addMissingColumns()
    this.#file.exec(BILLS_OF_MEMBERS)
    const last = this.row<{ at: string | null }>('SELECT max(updated_at) AS at FROM records')
    this.#lastStamp = last?.at ? Date.parse(last.at) : 0
  }

  /**
   * Of two indexes that would serve alike SQLite takes the younger one. Those that hold only some records of a
   * kind have to be younger than those of all: they go too, and the areas make them again.
   */
  #dropOlderIndexes(): void {
    const older = this.rows<{ name: string }>(
      `SELECT name FROM sqlite_schema WHERE type = 'index' AND tbl_name = 'records'
         AND (name = 'records_by_kind' OR sql LIKE '%(business_id, kind)%')
         AND EXISTS (SELECT 1 FROM sqlite_schema WHERE name = 'records_by_kind')`,
    )
    for (const { name } of older) this.#file.exec(`DROP INDEX ${name}`)
  }

  /** A file of an earlier start goes on with the columns that came since. */
  #addMissingColumns(): void {
    for (const [table, column] of ADDED_COLUMNS) {
      const there = this.row('SELECT 1 FROM pragma_table_info(:table) WHERE name = :column', {
        table,
        column,
      })
      if (!there) this.#file.exec(`ALTER TABLE ${table} ADD COLUMN ${column} TEXT`)
    }
  }

  now(): number {
    return this.#clock()
  }

  /**
   * The time of a change, later than that of every change before it. A phone that has read up to
   * one moment would miss a change that got the same moment, or an earlier one after the clock was
   * set back.
   */
  stamp(): string {
    this.#lastStamp = Math.max(this.#clock(), this.#lastStamp + 1)
    return new Date(this.#lastStamp).toISOString()
  }

  rows<Row>(sql: string, values: Values = {}): Row[] {
    return trusted<Row[]>(this.#statement(sql).all(values))
  }

  row<Row>(sql: string, values: Values = {}): Row | undefined {
    return trusted<Row | undefined>(this.#statement(sql).get(values))
  }

  /** Gives the number of rows changed. */
  run(sql: string, values: Values = {}): number {
    return Number(this.#statement(sql).run(values).changes)
  }

  script(sql: string): void {
    this.#file.exec(sql)
  }

  /** All or nothing. A transaction inside a transaction joins it. */
  transaction<Result>(work: () => Result): Result {
    if (this.#inTransaction) return work()
    this.#file.exec('BEGIN IMMEDIATE')
    this.#inTransaction = true
    try {
      const result = work()
      this.#file.exec('COMMIT')
      return result
    } catch (failure) {
      if (this.#file.isTransaction) this.#file.exec('ROLLBACK')
      throw failure
    } finally {
      this.#inTransaction = false
    }
  }

  /** Some of a transaction that may fail by itself: what it has written is taken back, and the rest stays. */
  part<Result>(work: () => Result): Result {
    if (!this.#inTransaction) return this.transaction(work)
    this.#file.exec('SAVEPOINT part')
    try {
      const result = work()
      this.#file.exec('RELEASE part')
      return result
    } catch (failure) {
      if (this.#file.isTransaction) this.#file.exec('ROLLBACK TO part; RELEASE part')
      throw failure
    }
  }

  close(): void {
    this.#file.close()
  }

  #statement(sql: string): StatementSync {
    let statement = this.#statements.get(sql)
    if (!statement) {
      statement = this.#file.prepare(sql)
      this.#statements.set(sql, statement)
    }
    return statement
  }
}
