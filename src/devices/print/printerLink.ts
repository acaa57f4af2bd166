/*
 * Chooses between the serial and the LE transport, checks that the chosen one can be used, and
 * turns whatever goes wrong into a PrintOutcome. Jobs pass through a queue for each printer id,
 * then through the checks, and then to the transport. A scan asks both transports in succession
 * and merges their outcomes.
 */
import type { BluetoothLe } from '#/platform/bluetoothLe.types'
import { inTurn } from '#/platform/inTurn'
import type { SerialPrinters } from '#/platform/serialPrinters.types'
import { printOverLe, scanLe } from './leTransport'
import { bestOutcome, type PrintOutcome } from './printOutcome'
import type { SavedPrinter } from './savedPrinter'
import { listSerial, printOverSerial } from './serialTransport'

/** What the phone gives; a facility that this build lacks is null. */
export interface PrinterFacilities {
  serial: () => SerialPrinters | null
  le: () => BluetoothLe | null
  mayUsePaired: () => Promise<boolean>
  mayUseNearby: () => Promise<boolean>
}

export type FoundPrinter = Pick<SavedPrinter, 'id' | 'name' | 'kind'>

const SCAN_MS = 8000

/** A failure is an answer, too: whoever printed has a message to show and a button to free. */
async function outcomeOf(work: () => Promise<PrintOutcome>): Promise<PrintOutcome> {
  try {
    // The await matters: a promise returned without it would reject outside this try, and the
    // catch would never see it.
    return await work()
  } catch (error) {
    const detail = error instanceof Error ? error.message : String(error)
    return { ok: false, reason: 'failed', detail }
  }
}

/** Carries finished jobs to printers, whatever their bytes mean, and finds the printers. */
export function createPrinterLink(facilities: PrinterFacilities) {
  // Lives as long as the link, so the queues only work if all jobs for a printer go through the
  // same link.
  const turns = new Map<string, ReturnType<typeof inTurn>>()

  /** Two jobs at once on one printer would cut each other's connection off. */
  function turnOf(id: string) {
    const turn = turns.get(id) ?? inTurn()
    turns.set(id, turn)
    return turn
  }

  // The checks run from lasting to passing obstacles and stop at the first, so nobody is asked for
  // permission to use a facility that is missing.
  async function overSerial(work: (serial: SerialPrinters) => Promise<PrintOutcome>) {
    const serial = facilities.serial()
    if (!serial) return { ok: false, reason: 'unavailable' } as const
    if (!(await facilities.mayUsePaired())) return { ok: false, reason: 'permission' } as const
    if (!(await serial.isOn())) return { ok: false, reason: 'off' } as const
    return work(serial)
  }

  async function overLe(work: (le: BluetoothLe) => Promise<PrintOutcome>) {
    const le = facilities.le()
    if (!le) return { ok: false, reason: 'unavailable' } as const
    if (!(await facilities.mayUseNearby())) return { ok: false, reason: 'permission' } as const
    // Any state other than PoweredOn counts as off, including those in which the adapter is still
    // starting.
    if ((await le.state()) !== 'PoweredOn') return { ok: false, reason: 'off' } as const
    return work(le)
  }

  return {
    // Tells only whether a facility exists; permission and power are checked with each job.
    bluetoothPrintingAvailable: async (): Promise<boolean> =>
      facilities.serial() !== null || facilities.le() !== null,

    // The outcome is made inside the turn, so a failed job ends its turn with a normal answer
    // instead of a rejection.
    printBytes: (
      bytes: Uint8Array,
      { id, kind }: Pick<SavedPrinter, 'id' | 'kind'>,
    ): Promise<PrintOutcome> =>
      turnOf(id)(() =>
        outcomeOf(() =>
          kind === 'classic'
            ? overSerial((serial) => printOverSerial(serial, id, bytes))
            : overLe((le) => printOverLe(le, id, bytes)),
        ),
      ),

    scanPrinters: async (
      onFound: (printer: FoundPrinter) => void,
      scanMs = SCAN_MS,
    ): Promise<PrintOutcome> => {
      // Shared by both searches: an id already reported as paired is not reported again as an LE
      // find.
      const seen = new Set<string>()
      const report = (printer: FoundPrinter) => {
        if (seen.has(printer.id)) return
        seen.add(printer.id)
        onFound(printer)
      }
      // Each search has its own outcomeOf, so an error in the first does not keep the second from
      // running.
      const paired = await outcomeOf(() => overSerial((serial) => listSerial(serial, report)))
      const nearby = await outcomeOf(() => overLe((le) => scanLe(le, report, scanMs)))
      return bestOutcome([paired, nearby])
    },
  }
}
