import { Database } from './engine/Database'
import type { Driver } from './engine/driver'
import { bringUpToDate } from './bringUpToDate'

/** A database on a file of its own, brought up to the present version first. */
export const openDatabase = (driver: Promise<Driver> | Driver): Database =>
  new Database(
    (async () => {
      const opened = await driver
      await bringUpToDate(opened)
      return opened
    })(),
  )
