import type { SavedPrinter } from '#/devices/print/savedPrinter'

/** By a kitchen station's id: which printer of this phone prints its tickets. */
export type StationPrinters = Readonly<Record<string, SavedPrinter>>

export const stationPrinters = async (): Promise<StationPrinters> => ({})

/** Null for the main printer. */
export const setStationPrinter = async (
  _stationId: string,
  _printer: SavedPrinter | null,
): Promise<void> => undefined
