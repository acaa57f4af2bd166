/*
 * Answers the calls of the ExpoSQLite module with `node:sqlite`. A database is found by its path,
 * and closing one does nothing, so opening the same path again finds what was written before. A
 * statement gets its SQL from `prepareAsync`, fetches all its rows in `runAsync`, and hands out
 * those after the first in `getAllAsync`; the three have to be called in that order.
 */
import type { DatabaseSync, SQLInputValue, StatementSync } from 'node:sqlite'
import { addExpoModule, SharedObject } from './expo'
import { fromOutside, outside } from './outside'

// SQLite is real, and forgotten with the phone.

const sqlite = outside.node('node:sqlite')
const databases = new Map<string, DatabaseSync>()

class NativeDatabase extends SharedObject {
  readonly file: DatabaseSync

  constructor(path: string) {
    super()
    this.file = databases.get(path) ?? new sqlite.DatabaseSync(':memory:')
    databases.set(path, this.file)
  }
  async initAsync() {}
  async closeAsync() {}
  execAsync(sql: string) {
    return fromOutside(() => this.file.exec(sql))
  }
  prepareAsync(statement: NativeStatement, sql: string) {
    return fromOutside(() => {
      statement.sql = this.file.prepare(sql)
      statement.sql.setReturnArrays(true)
    })
  }
}

class NativeStatement extends SharedObject {
  sql?: StatementSync
  #rows: unknown[][] = []

  runAsync(_database: unknown, values: object, blobs: object) {
    return fromOutside(() => {
      if (!this.sql) throw new Error('The statement was not prepared')
      // Both objects are keyed by position: `{ 0: 'a' }` and `{ 1: bytes }` become `['a', bytes]`.
      const bound = Object.assign([] as SQLInputValue[], values, blobs)
      // Only a statement that gives rows has columns; `run` would drop those rows.
      const isQuestion = this.sql.columns().length > 0
      const rows = isQuestion ? this.sql.all(...bound) : []
      const done = isQuestion ? undefined : this.sql.run(...bound)
      // Copied, since lists from outside still have what phones lack.
      this.#rows = Array.from(rows, (row) => Array.from(row as unknown as unknown[]))
      // The first row leaves the list here, so `getAllAsync` must not give it again.
      return {
        changes: done?.changes ?? 0,
        lastInsertRowId: done?.lastInsertRowid ?? 0,
        firstRowValues: this.#rows.shift() ?? [],
      }
    })
  }
  async getAllAsync() {
    return this.#rows
  }
  async getColumnNamesAsync() {
    return Array.from(this.sql?.columns() ?? [], ({ name }) => name)
  }
  async resetAsync() {}
  async finalizeAsync() {}
}

addExpoModule('ExpoSQLite', {
  NativeDatabase,
  NativeStatement,
  defaultDatabaseDirectory: '/data/SQLite',
})
