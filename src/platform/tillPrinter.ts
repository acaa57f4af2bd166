import { requireOptionalNativeModule } from 'expo'
import type { SerialPrinters } from './serialPrinters.types'

/** Our own native half, in modules/till-printer; a build made without it gives null. */
interface TillPrinter extends SerialPrinters {
  /** Missing in builds that are older than it. */
  beep?: () => void
  draw: (
    text: string,
    value: string,
    bold: boolean,
    large: boolean,
    centred: boolean,
    width: number,
  ) => Promise<Uint8Array>
}

export const tillPrinter = (): TillPrinter | null =>
  requireOptionalNativeModule<TillPrinter>('TillPrinter')
