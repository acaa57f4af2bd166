import type { SerialPrinters } from '../../platform/serialPrinters.types'
import { chunks, toBase64 } from './chunks'
import type { FoundPrinter } from './printerLink'
import type { PrintOutcome } from './printOutcome'
import { wait } from './wait'

const CHUNK_BYTES = 512
/** Cheap printers lose what comes while they still print. */
const PAUSE_MS = 20

export async function printOverSerial(
  serial: SerialPrinters,
  address: string,
  bytes: Uint8Array,
): Promise<PrintOutcome> {
  try {
    if (!(await serial.isConnected(address))) await serial.connect(address)
    for (const chunk of chunks(bytes, CHUNK_BYTES)) {
      await serial.write(address, toBase64(chunk))
      await wait(PAUSE_MS)
    }
    return { ok: true }
  } finally {
    await serial.disconnect(address).catch(() => {})
  }
}

export async function listSerial(
  serial: SerialPrinters,
  report: (printer: FoundPrinter) => void,
): Promise<PrintOutcome> {
  for (const { address, name } of await serial.paired()) {
    report({ id: address, name: name || address, kind: 'classic' })
  }
  return { ok: true }
}
