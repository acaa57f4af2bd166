import { printerMenu } from '#/devices/print/printerMenu'
import { savedPrinter } from '#/devices/print/printerSettings'
import { printBytes } from '#/devices/print/printers'
import { trf } from '#/i18n/tr'
import { shareBytes } from '#/sell/issued/files/shareFiles'
import { stationPrinters } from './stationPrinters'

export interface SlipToPrint {
  /** The main printer without one. */
  stationId: string | null
  /** The slip for paper of that many millimetres. */
  bytes: (paperMm: number) => Uint8Array | Promise<Uint8Array>
  /** "KOT 12", "Cancel slip" or "Bill", translated: what the sentence is about. */
  label: string
  /** Whether another application may print it where no printer is set; true unless it says no. */
  share?: boolean
}

const SLIP_FILE = 'kot.bin'
const USUAL_PAPER_MM = 58

const printerOf = async (stationId: string | null) =>
  (stationId && (await stationPrinters())[stationId]) || (await savedPrinter())

/** Prints a slip, and tells in one sentence what became of it. */
export async function printForStation({
  stationId,
  bytes,
  label,
  share = true,
}: SlipToPrint): Promise<string> {
  const toOtherApp = async (paperMm: number) =>
    (await shareBytes(await bytes(paperMm), SLIP_FILE)).ok
  const printer = await printerOf(stationId)
  if (printer) {
    const outcome = await printBytes(await bytes(printer.width), printer)
    if (outcome.ok) return trf('{0} sent to {1}.', label, printer.name)
    if (outcome.reason !== 'unavailable') {
      return (await toOtherApp(printer.width))
        ? trf('{0}: the printer did not answer — sent to your printer app instead.', label)
        : trf('{0}: the printer did not answer.', label)
    }
  }
  if (!share) {
    return trf(
      '{0} saved, not printed: no printer is set. Choose one under Set up tables > Kitchen stations.',
      label,
    )
  }
  return (await toOtherApp(USUAL_PAPER_MM))
    ? trf('{0} sent to your printer app.', label)
    : trf('No printer. Pair one under {0}.', printerMenu())
}
