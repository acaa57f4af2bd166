import { parseSavedPrinter, type SavedPrinter } from '#/devices/print/savedPrinter'
import { store } from '#/net/session'
import { inTurn } from '#/platform/inTurn'
import { jsonObject } from '#/store/fields/reading'

/** By a kitchen station's id: which printer of this phone prints its tickets. */
export type StationPrinters = Readonly<Record<string, SavedPrinter>>

/** It belongs to the phone, not to the shop: signing out leaves it. */
const KEY = 'kelmora.kotPrinters'

const turn = inTurn()

/** A station that is not in there prints on the main printer. */
export async function stationPrinters(): Promise<StationPrinters> {
  const stored = jsonObject(await store.get(KEY).catch(() => null))
  const printers = Object.entries(stored).flatMap(([stationId, saved]) => {
    const printer = parseSavedPrinter(JSON.stringify(saved))
    return printer ? [[stationId, printer] as const] : []
  })
  return Object.fromEntries(printers)
}

/** Null for the main printer. */
export const setStationPrinter = (stationId: string, printer: SavedPrinter | null): Promise<void> =>
  turn(async () => {
    const { [stationId]: _before, ...others } = await stationPrinters()
    await store.set(KEY, JSON.stringify({ ...others, ...(printer && { [stationId]: printer }) }))
  })
