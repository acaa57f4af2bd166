import { store } from '#/net/session'
import { parseSavedPrinter, type SavedPrinter } from './savedPrinter'

/** They belong to the phone, not to the shop: signing out leaves them. */
export const PRINTER_KEY = 'kelmora.thermalPrinter'
export const CASH_DRAWER_KEY = 'kelmora.cashDrawerOnCash'

const kept = (key: string): Promise<string | null> => store.get(key).catch(() => null)

export const savedPrinter = async (): Promise<SavedPrinter | null> =>
  parseSavedPrinter(await kept(PRINTER_KEY))

export const savePrinter = (printer: SavedPrinter): Promise<void> =>
  store.set(PRINTER_KEY, JSON.stringify(printer))

export const forgetPrinter = (): Promise<void> => store.del(PRINTER_KEY)

/** Whether a drawer hangs on the printer and opens when cash is taken. */
export const cashDrawerOn = async (): Promise<boolean> => (await kept(CASH_DRAWER_KEY)) === '1'

export const setCashDrawer = (on: boolean): Promise<void> =>
  store.set(CASH_DRAWER_KEY, on ? '1' : '0')
