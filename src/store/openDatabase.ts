import { bringUpToDate } from './bringUpToDate'
import { Database } from './engine/Database'
import type { Driver } from './engine/driver'
import { KEEP_KEYS } from './engine/WriteBlock'

/** A database on a file of its own, brought up to the present version first. */
export function openDatabase(
  driver: Promise<Driver> | Driver,
  newId: () => string = () => crypto.randomUUID(),
): Database {
  const opening = async () => {
    const opened = await driver
    await bringUpToDate(opened)
    // Made ready: the first thing that is scanned after a start is kept as fast as all others.
    await opened.run(KEEP_KEYS, ['[]'])
    return opened
  }
  return new Database(opening(), newId)
}
