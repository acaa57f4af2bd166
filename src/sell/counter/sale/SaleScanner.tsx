import { formatPaise } from '#/billing/units'
import { TYPES } from '#/devices/scan/codeTypes'
import { tr } from '#/i18n/tr'
import { itemScanTypes } from '#/sell/till/rules/hubTools'
import { priceText } from '#/sell/till/shelf/shelfPrice'
import { CounterScan } from '#/sell/till/scan/CounterScan'
import type { Sale } from './useSale'
import type { Trade } from '#/sell/till/rules/counterOffer'

interface SaleScannerProps {
  sale: Sale
  trade: Trade
  /** A code is the tag of a piece, which the ornament panel looks up. */
  readsTags: boolean
  onClose: () => void
  onDone: () => void
}

/** The camera, which adds to this sale what it reads. */
export function SaleScanner({ sale, trade, readsTags, onClose, onDone }: SaleScannerProps) {
  const { scanned, scannedLine, ask, parent, scan, stepScanned } = sale.scanning
  const { lines, priced } = sale.bill
  return (
    <CounterScan
      visible
      onClose={onClose}
      onDone={onDone}
      // While it is asked how much, the goods stay in front of the camera.
      paused={ask !== null || parent !== null}
      onCode={(code) => {
        const name = scan(code, false)
        if (!readsTags) return name
        onClose()
        return code
      }}
      miss={() => tr('No item with that code.')}
      last={
        scanned && scannedLine
          ? {
              id: scanned.id,
              name: scanned.name,
              price: priceText(scanned, sale.shelf.pricing),
              qty: scannedLine.qty,
            }
          : null
      }
      onStep={stepScanned}
      onRemove={() => scannedLine && void sale.approved.removeLine(scannedLine.key)}
      count={lines.length}
      total={priced && formatPaise(priced.bill.totalPaise)}
      types={itemScanTypes(trade, TYPES)}
    />
  )
}
