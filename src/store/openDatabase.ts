import { bringUpToDate } from './bringUpToDate'
import { Database } from './engine/Database'
import type { Driver } from './engine/driver'

/** A database on a file of its own, brought up to the present version first. */
export function openDatabase(
  driver: Promise<Driver> | Driver,
  newId: () => string = () => crypto.randomUUID(),
): Database {
  const opening = async () => {
    const opened = await driver
    await bringUpToDate(opened)
    return opened
  }
  return new Database(opening(), newId)
}
