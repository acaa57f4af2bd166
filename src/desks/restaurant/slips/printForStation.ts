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

export interface Printing {
  /** What became of it, in one sentence; empty where there is no printer and none was asked for. */
  said: string
  /** It came out of a printer, as far as that tells. */
  isPrinted: boolean
}

const SLIP_FILE = 'kot.bin'
const USUAL_PAPER_MM = 58

const printerOf = async (stationId: string | null) =>
  (stationId && (await stationPrinters())[stationId]) || (await savedPrinter())

export async function printForStation({
  stationId,
  bytes,
  label,
  share = true,
}: SlipToPrint): Promise<Printing> {
  const unprinted = (said: string): Printing => ({ said, isPrinted: false })
  const toOtherApp = async (paperMm: number) =>
    (await shareBytes(await bytes(paperMm), SLIP_FILE)).ok
  const printer = await printerOf(stationId)
  if (printer) {
    const outcome = await printBytes(await bytes(printer.width), printer)
    if (outcome.ok) return { said: trf('{0} sent to {1}.', label, printer.name), isPrinted: true }
    if (outcome.reason !== 'unavailable') {
      const isShared = await toOtherApp(printer.width)
      return unprinted(
        isShared
          ? trf('{0}: the printer did not answer — sent to your printer app instead.', label)
          : trf('{0}: the printer did not answer.', label),
      )
    }
  }
  if (!share) return unprinted('')
  const isShared = await toOtherApp(USUAL_PAPER_MM)
  return unprinted(
    isShared
      ? trf('{0} sent to your printer app.', label)
      : trf('No printer. Pair one under {0}.', printerMenu()),
  )
}
