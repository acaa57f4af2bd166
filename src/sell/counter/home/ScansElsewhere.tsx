import { Platform } from 'react-native'
import { beep } from '#/platform/beep'
import { giveNext } from '#/platform/readerCodes'
import type { Route } from '#/shell/areas'
import { runBackGuards } from '#/shell/backGuards'
import { ReaderField } from '#/ui/reader/ReaderField'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'

/** Here a packet can only be the next customer's. Other screens have fields that take codes. */
const ON_BILLS: ReadonlySet<Route['name']> = new Set(['invoices', 'invoice', 'invoicePreview'])

interface ScansElsewhereProps {
  top: Route
  /** Closes every screen but the first. */
  toStart: () => void
}

/** Whoever looks at a bill and scans begins the next sale. It stands before the screens, which go first. */
export function ScansElsewhere({ top, toStart }: ScansElsewhereProps) {
  const isOnBills = ON_BILLS.has(top.name)
  useReaderCodes((code) => {
    // Something is typed or open there, and was asked about.
    if (runBackGuards()) {
      beep()
      return
    }
    giveNext(code)
    toStart()
  }, isOnBills)
  return isOnBills && Platform.OS !== 'web' && <ReaderField onScreen />
}
