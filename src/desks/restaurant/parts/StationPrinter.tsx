/*
 * Shows which printer a station uses on this phone and lets another be picked from a scan. A scan
 * adds a chip for each printer as it is reported; pressing one stores it through the shared
 * printers hook and clears the scan. Choosing null goes back to the main printer.
 */
import { useState } from 'react'
import { scanPrinters } from '#/devices/print/printers'
import type { FoundPrinter } from '#/devices/print/printerLink'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import type { useStationPrinters } from './useStationPrinters'

interface StationPrinterProps {
  stationId: string
  printers: ReturnType<typeof useStationPrinters>
}

/** Where this phone prints the tickets of a station, and the printers that are near. */
export function StationPrinter({ stationId, printers }: StationPrinterProps) {
  const name = printers.nameOf(stationId)
  const [found, setFound] = useState<readonly FoundPrinter[] | null>(null)
  const [isMissing, setMissing] = useState(false)

  async function look(): Promise<void> {
    // Empties the list of an earlier scan, so that its printers are not listed twice.
    setFound([])
    setMissing(false)
    // Printers arrive one by one while this call is still waiting, so each is added to the latest
    // list and not to the one of this render.
    const { ok } = await scanPrinters((one) => setFound((before) => [...(before ?? []), one]))
    setMissing(!ok)
  }
  async function choose(printer: FoundPrinter | null): Promise<void> {
    await printers.choose(stationId, printer)
    // Reached even when storing failed, since the hook swallows that error and reads the stored
    // names again.
    setFound(null)
    setMissing(false)
  }
  return (
    <>
      <Body dim>
        {name
          ? trf('Printer on this phone: {0}', name)
          : tr('Printer on this phone: the main printer')}
      </Body>
      <Chips>
        <Chip label={tr('Pick printer')} onPress={() => void look()} />
        {name && <Chip label={tr('Use main printer')} onPress={() => void choose(null)} />}
        {found?.map((printer) => (
          <Chip
            key={printer.id}
            label={printer.name}
            active={false}
            onPress={() => void choose(printer)}
          />
        ))}
      </Chips>
      {isMissing && (
        <Words tone="danger">
          {tr('No printer found. Turn Bluetooth on and pair the printer first.')}
        </Words>
      )}
    </>
  )
}
