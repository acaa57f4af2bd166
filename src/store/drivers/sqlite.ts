import { openDatabaseAsync } from 'expo-sqlite'
import type { Driver, SqlRow } from '../engine/driver'

/** The phone's and the browser's SQLite. */
export async function openSqlite(name: string): Promise<Driver> {
  const file = await openDatabaseAsync(name)
  return {
    all: (sql, values = []) => file.getAllAsync<SqlRow>(sql, [...values]),
    async run(sql, values) {
      // Without values this is one message to SQLite in place of three.
      if (values) await file.runAsync(sql, [...values])
      else await file.execAsync(sql)
    },
    close: () => file.closeAsync(),
  }
}
