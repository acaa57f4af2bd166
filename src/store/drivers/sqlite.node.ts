import { DatabaseSync } from 'node:sqlite'
import type { Driver, SqlRow } from '../engine/driver'

/** For tests and tools: a file, or ':memory:'. */
export async function openSqlite(path: string): Promise<Driver> {
  const file = new DatabaseSync(path)
  // As on the phone: what was reported as saved outlives a power cut.
  file.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL')
  const prepared = new Map<string, ReturnType<typeof file.prepare>>()
  const statement = (sql: string) => {
    let found = prepared.get(sql)
    if (!found) prepared.set(sql, (found = file.prepare(sql)))
    return found
  }
  return {
    all: async (sql, values = []) => statement(sql).all(...values) as SqlRow[],
    async run(sql, values = []) {
      statement(sql).run(...values)
    },
    close: async () => file.close(),
  }
}
