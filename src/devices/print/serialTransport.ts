import type { SerialPrinters } from '#/platform/serialPrinters.types'
import { wait } from '#/platform/wait'
import { chunks, toBase64 } from './chunks'
import type { FoundPrinter } from './printerLink'
import type { PrintOutcome } from './printOutcome'

const CHUNK_BYTES = 512
/** Cheap printers lose what comes while they still print. */
const PAUSE_MS = 20
/** As slow as drawn slips come out; a text is shorter than what a printer itself remembers. */
const BYTES_PER_MS = 4
/** No phone holds back more than this: what is longer makes the writing wait. */
const HELD_BYTES = 16 * 1024
const LAST_LINES_MS = 500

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
    // The phone takes the bytes at once and sends them on at the printer's speed. What it still holds when
    // the line is closed is lost: the total, the payment code or the cut.
    await wait(LAST_LINES_MS + Math.min(bytes.length, HELD_BYTES) / BYTES_PER_MS)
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
