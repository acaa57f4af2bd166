import { recordClasses } from '../records/classes'
import { tableNames, type TableName } from '../schema'
import { Collection, type Access } from './Collection'
import type { Driver, SqlRow, SqlValue } from './driver'
import { readableFault } from './readableFault'
import type { StoredRecord } from './StoredRecord'
import { Turns } from './Turns'
import { WriteBlock } from './WriteBlock'

export interface KeyValues {
  get(key: string): Promise<string | null>
  set(key: string, value: string): Promise<void>
  remove(key: string): Promise<void>
}

/** Where changes can be written: the database, or a block of it that is under way. */
export interface Writer {
  write<R>(work: (block: Block) => R | Promise<R>): Promise<R>
  readonly kv: KeyValues
}

export interface Block extends Writer {
  /** Removes every record of every table and every key. */
  reset(): void
}

type Collections = { readonly [T in TableName]: Collection<T> }
type AnyRecord = StoredRecord<TableName>

/** So long may a block wait for something else than the database while others wait for it. */
const STUCK_MS = 5000
const stuck = () =>
  new Error('Inside a write block use the block: database.write and database.kv wait for its end')

/**
 * A small object database on SQLite. One write block is one transaction: all of it is saved, or
 * nothing. Blocks run one at a time, in the order asked.
 */
export class Database implements Writer {
  readonly kv: KeyValues = {
    // Keys reach SQLite at the end of a block, so what is read here is saved.
    get: (key) => this.#readKey(key),
    set: (key, value) => this.write((block) => block.kv.set(key, value)),
    remove: (key) => this.write((block) => block.kv.remove(key)),
  }
  /** Fails, with a sentence to show, when the database cannot be used. */
  readonly opened: Promise<void>
  readonly #driver: Promise<Driver>
  readonly #collections: Collections
  readonly #turns = new Turns()
  readonly #listeners = new Set<{ tables: readonly TableName[]; tell: () => void }>()
  /** The block whose changes are being made, and what they were made to, with its values before. */
  #block: WriteBlock | null = null
  readonly #touched = new Map<AnyRecord, { table: TableName; raw: AnyRecord['raw'] }>()
  /** The block's way to the disk, once all its changes are made. */
  #saving: Promise<void> | null = null
  /** True while the block's own code runs, up to its first `await`. */
  #isEntering = false
  #reads = 0
  #lastRead = 0
  #watching: ReturnType<typeof setInterval> | undefined

  constructor(driver: Promise<Driver>, newId: () => string) {
    this.#driver = driver
    this.opened = driver.then(() => undefined)
    // Told to whoever uses the database; nobody need wait for it.
    this.opened.catch(() => undefined)
    const access: Access = {
      newId,
      read: (table, sql, values) => this.#read(table, sql, values),
      readSaved: (sql, values, patient) =>
        this.#take(async () => (await this.#driver).all(sql, values), { patient }),
      block: () => {
        if (!this.#block) throw new Error('Records change inside a write block only')
        return this.#block
      },
      touched: (table, record) => {
        if (!this.#touched.has(record)) this.#touched.set(record, { table, raw: record.raw })
      },
    }
    const collections = tableNames.map((table) => [
      table,
      new Collection(table, recordClasses[table] as never, access),
    ])
    // One collection for each table name, with the class that the table has in `recordClasses`.
    this.#collections = Object.fromEntries(collections) as Collections
  }

  collection<T extends TableName>(table: T): Collection<T> {
    return this.#collections[table]
  }

  /**
   * Runs the work and saves all its changes together; when it fails, none. Inside, wait for
   * nothing but the database, and hand the block on to whatever else writes: its `write` joins it,
   * while the database's own waits for the block to end.
   */
  async write<R>(work: (block: Block) => R | Promise<R>): Promise<R> {
    if (this.#isEntering) throw stuck()
    return this.#take(() => this.#run(work))
  }

  /** As `write`, but before all that waits: for the little that a person would miss first. */
  async writeFirst<R>(work: (block: Block) => R | Promise<R>): Promise<R> {
    if (this.#isEntering) throw stuck()
    return this.#take(() => this.#run(work), { urgent: true })
  }

  /** Removes every record of every table and every key. */
  reset(): Promise<void> {
    return this.write((block) => block.reset())
  }

  /**
   * Takes what was removed off the disk as well: SQLite leaves it in free pages, and in its journal until
   * that is written over.
   */
  scrub(): Promise<void> {
    return this.#take(async () => {
      const driver = await this.#driver
      await driver.run('VACUUM')
      await driver.all('PRAGMA wal_checkpoint(TRUNCATE)')
    })
  }

  /** Tells once now and again after every saved change to one of the tables. */
  onChange(tables: readonly TableName[], tell: () => void): () => void {
    const listener = { tables, tell }
    this.#listeners.add(listener)
    queueMicrotask(() => {
      if (this.#listeners.has(listener)) tell()
    })
    return () => void this.#listeners.delete(listener)
  }

  async close(): Promise<void> {
    await this.#take(async () => (await this.#driver).close())
  }

  async #run<R>(work: (block: Block) => R | Promise<R>): Promise<R> {
    const changes = new WriteBlock(await this.#driver)
    let result: R
    try {
      result = await this.#enter(changes, work)
      this.#leave(changes.commit())
      await this.#saving
    } catch (error) {
      this.#leave(changes.rollBack())
      await this.#saving
      this.#saving = null
      this.#refused()
      throw readableFault(error)
    }
    this.#saving = null
    this.#saved(changes)
    return result
  }

  #enter<R>(changes: WriteBlock, work: (block: Block) => R | Promise<R>): R | Promise<R> {
    this.#touched.clear()
    this.#lastRead = Date.now()
    this.#block = changes
    this.#isEntering = true
    try {
      return work(blockOf(changes, (key) => this.#readKey(key)))
    } finally {
      this.#isEntering = false
    }
  }

  /** In one go, so that no read slips in between and sees half of the block. */
  #leave(saving: Promise<void>): void {
    this.#block = null
    this.#saving = saving
  }

  #saved({ changes, emptied }: WriteBlock): void {
    for (const [record, { table }] of this.#touched) {
      const now = changes.get(table)?.get(record.id)?.now
      if (now) record.become(now)
    }
    for (const table of tableNames) {
      if (emptied || changes.has(table)) this.#collections[table].saved(changes, emptied)
    }
    for (const { tables, tell } of this.#listeners) {
      if (emptied || tables.some((table) => changes.has(table))) queueMicrotask(tell)
    }
  }

  #refused(): void {
    for (const [record, { raw }] of this.#touched) record.become(raw)
    const records = new Set(this.#touched.keys())
    const tables = new Set([...this.#touched.values()].map(({ table }) => table))
    for (const table of tables) this.#collections[table].refused(records)
  }

  async #read(table: TableName | null, sql: string, values: SqlValue[]): Promise<SqlRow[]> {
    const driver = await this.#driver
    this.#reads++
    try {
      // Between the first and the last statement of a block nobody sees half of it.
      while (this.#saving) await this.#saving.catch(() => undefined)
      if (table) await this.#block?.send(table)
      return await driver.all(sql, values)
    } catch (error) {
      throw readableFault(error)
    } finally {
      this.#reads--
      this.#lastRead = Date.now()
    }
  }

  async #readKey(key: string): Promise<string | null> {
    const rows = await this.#read(null, 'SELECT value FROM key_values WHERE key = ?', [key])
    const value = rows[0]?.['value']
    return typeof value === 'string' ? value : null
  }

  #take<R>(work: () => Promise<R>, manners?: Parameters<Turns['take']>[1]): Promise<R> {
    const result = this.#turns.take(work, manners)
    if (this.#turns.isWaitedFor) this.#watch()
    return result
  }

  /** Whoever waits for a block that waits for him would hold up the till for good: he is refused. */
  #watch(): void {
    this.#watching ??= setInterval(() => {
      const quiet = this.#reads === 0 && Date.now() - this.#lastRead >= STUCK_MS
      if (this.#block && quiet) this.#turns.refuseNewcomers(stuck())
      if (this.#turns.isWaitedFor) return
      clearInterval(this.#watching)
      this.#watching = undefined
    }, STUCK_MS / 5)
  }
}

function blockOf(changes: WriteBlock, readKey: (key: string) => Promise<string | null>): Block {
  const block: Block = {
    async write(work) {
      try {
        return await work(block)
      } catch (error) {
        changes.fail(error)
        throw error
      }
    },
    kv: {
      async get(key) {
        const given = changes.keyValue(key)
        return given === undefined ? readKey(key) : given
      },
      set: async (key, value) => changes.setKey(key, value),
      remove: async (key) => changes.setKey(key, null),
    },
    reset: () => changes.empty(),
  }
  return block
}
