import type { SerialPrinters } from './serialPrinters.types'
import { tillPrinter } from './tillPrinter'

/** Classic Bluetooth; null in a build that lacks it. */
export const serialPrinters = (): SerialPrinters | null => tillPrinter()
