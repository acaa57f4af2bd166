import type { Driver } from '../engine/driver'
import { openSqlite } from './sqlite'

export async function openApplicationFile(): Promise<Driver> {
  const driver = await openSqlite('shop.db')
  // What was reported as saved must outlive a power cut.
  await driver.run('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL')
  return driver
}
