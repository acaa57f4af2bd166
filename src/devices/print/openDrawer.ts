import { DRAWER_KICK } from './escpos'
import { printBytes } from './printers'
import { cashDrawerOn, savedPrinter } from './printerSettings'

async function open(): Promise<void> {
  const [printer, isOn] = await Promise.all([savedPrinter(), cashDrawerOn()])
  if (printer && isOn) await printBytes(Uint8Array.from(DRAWER_KICK), printer)
}

/** For a sale with cash in it, where a drawer hangs on this phone's printer. No sale waits for it. */
export const openDrawer = (): void => void open().catch(() => undefined)
