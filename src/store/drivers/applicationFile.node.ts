import type { Driver } from '../engine/driver'
import { openSqlite } from './sqlite.node'

/** Tests use the application's own database too, and leave nothing behind. */
export const openApplicationFile = (): Promise<Driver> => openSqlite(':memory:')
