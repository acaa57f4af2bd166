import { useCallback, useEffect, useState } from 'react'
import type { FoundPrinter } from '#/devices/print/printerLink'
import { setStationPrinter, stationPrinters, type StationPrinters } from '../slips/stationPrinters'

/** Kitchen printers are treated as narrow ones. */
const PAPER = 58

/** Which printer of this phone prints each station's tickets. It needs no connection. */
export function useStationPrinters() {
  const [printers, setPrinters] = useState<StationPrinters>({})
  const read = useCallback(
    () =>
      stationPrinters()
        .then(setPrinters)
        .catch(() => undefined),
    [],
  )
  useEffect(() => void read(), [read])
  return {
    nameOf: (stationId: string): string | undefined => printers[stationId]?.name,
    /** Null for the main printer. */
    choose: async (stationId: string, printer: FoundPrinter | null) => {
      const { id = '', name = '', kind = 'ble' } = printer ?? {}
      await setStationPrinter(stationId, printer && { id, name, kind, width: PAPER }).catch(
        () => undefined,
      )
      await read()
    },
  }
}
