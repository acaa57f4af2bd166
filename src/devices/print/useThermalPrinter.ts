/*
 * Keeps the phone's receipt printer settings as React state and offers the actions that change
 * them. On mount it reads Bluetooth availability, the saved printer and the drawer switch. A scan
 * fills the found list, picking an entry saves it and empties that list, and a test prints a slip
 * on the saved printer. Outcomes and failures share one message, so a newer one replaces the last.
 */
import { useEffect, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { istDate, timeText } from '#/ui/dates'
import type { FoundPrinter } from './printerLink'
import type { PrintOutcome } from './printOutcome'
import { bluetoothPrintingAvailable, printBytes, scanPrinters } from './printers'
import {
  cashDrawerOn,
  forgetPrinter,
  savedPrinter,
  savePrinter,
  setCashDrawer,
} from './printerSettings'
import type { SavedPrinter } from './savedPrinter'
import { testSlip } from './testSlip'

/**
 * Success gives the empty string, so setting the result as the message also clears an older one. A
 * reason without a case of its own falls to the default, where a missing detail leaves a trailing
 * space that trim removes.
 */
export function outcomeText(outcome: PrintOutcome): string {
  if (outcome.ok) return ''
  switch (outcome.reason) {
    case 'off':
      return tr('Bluetooth is off. Turn it on and try again.')
    case 'permission':
      return tr('Orvanta needs the Nearby devices permission to reach the printer.')
    case 'unavailable':
      return tr('This app build cannot use Bluetooth yet.')
    default:
      return trf('The printer did not answer. {0}', outcome.detail ?? '').trim()
  }
}

const notKept = (): string =>
  tr('This phone could not keep the change. Free some space on it, then save again.')

/** Digits alone, since the printer knows no other letters than English ones. */
export const nowText = (): string => {
  // One reading of the clock serves both halves, so the date and the time cannot fall on two sides
  // of midnight.
  const now = Date.now()
  const day = istDate(now, { day: 'numeric', month: 'numeric', year: 'numeric' })
  return `${day}, ${timeText(now)}`
}

/** The receipt printer of this phone: found, chosen, tested and forgotten. */
export function useThermalPrinter() {
  /** Undefined until asked. */
  const [available, setAvailable] = useState<boolean>()
  // Undefined until the saved printer has been read, null when there is none, as after forgetting
  // it.
  const [printer, setPrinter] = useState<SavedPrinter | null>()
  const [drawer, setDrawer] = useState(false)
  const [found, setFound] = useState<readonly FoundPrinter[]>([])
  const [running, setRunning] = useState<'scan' | 'test' | null>(null)
  const [message, setMessage] = useState('')

  useEffect(() => {
    void bluetoothPrintingAvailable().then(setAvailable)
    void savedPrinter().then(setPrinter)
    void cashDrawerOn().then(setDrawer)
  }, [])

  // Stores first and changes the state only afterwards, so the screen never shows a choice that
  // failed to save. False means that the failure is already in the message.
  async function keep(next: SavedPrinter): Promise<boolean> {
    try {
      await savePrinter(next)
    } catch {
      setMessage(notKept())
      return false
    }
    setPrinter(next)
    return true
  }

  return {
    available,
    printer,
    drawer,
    found,
    running,
    message,

    find: async () => {
      setRunning('scan')
      setMessage('')
      setFound([])
      // Printers arrive one at a time during the scan. The updater form appends to the latest
      // list; a list captured when the scan began would drop those already found.
      const outcome = await scanPrinters((one) => setFound((before) => [...before, one]))
      setRunning(null)
      setMessage(outcomeText(outcome))
    },
    pick: async ({ id, name, kind }: FoundPrinter) => {
      // A new printer inherits the paper width of the one before: after an 80 mm printer it starts
      // at 80, and with none saved at 58.
      if (!(await keep({ id, name, width: printer?.width ?? 58, kind }))) return
      setFound([])
      setMessage(trf("{0} is now this counter's printer.", name))
    },
    setWidth: async (width: SavedPrinter['width']) => {
      if (printer) await keep({ ...printer, width })
    },
    switchDrawer: (on: boolean) => {
      // The switch moves at once and flips back if saving fails.
      setDrawer(on)
      setCashDrawer(on).catch(() => {
        setDrawer(!on)
        setMessage(notKept())
      })
    },
    test: async () => {
      if (!printer) return
      setRunning('test')
      setMessage('')
      const outcome = await printBytes(testSlip(printer.width, nowText()), printer)
      setRunning(null)
      setMessage(
        outcome.ok
          ? tr('Test slip sent. If nothing printed, try the other paper width.')
          : outcomeText(outcome),
      )
    },
    forget: async () => {
      try {
        await forgetPrinter()
      } catch {
        setMessage(notKept())
        return
      }
      setPrinter(null)
      setMessage('')
    },
  }
}
