import { openDatabaseAsync, type SQLiteStatement } from 'expo-sqlite'
import type { Driver, SqlRow } from '../engine/driver'

const MOST_KEPT = 100

/** The phone's and the browser's SQLite. */
export async function openSqlite(name: string): Promise<Driver> {
  const file = await openDatabaseAsync(name)
  // Changes are made one at a time and come again: of a kept statement SQLite is sent one message, not three.
  const kept = new Map<string, SQLiteStatement>()
  return {
    all: (sql, values = []) => file.getAllAsync<SqlRow>(sql, [...values]),
    async run(sql, values) {
      // Without values it is one message, too.
      if (!values) return file.execAsync(sql)
      let statement = kept.get(sql)
      if (!statement && kept.size < MOST_KEPT) {
        kept.set(sql, (statement = await file.prepareAsync(sql)))
      }
      await (statement ? statement.executeAsync([...values]) : file.runAsync(sql, [...values]))
    },
    close: () => file.closeAsync(),
  }
}
