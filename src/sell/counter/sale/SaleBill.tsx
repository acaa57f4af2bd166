/*
 * Connects a sale to the bill panel: cart, prices and warnings go in, and the panel's actions go
 * to the part of the sale that handles them. The steps to discount, payment and prescription are
 * passed through to the parent.
 */
import type { ReactNode } from 'react'
import { formatPaise } from '#/billing/units'
import { BillView } from '../bill/BillView'
import type { CartDiscount } from '#/sell/till/rules/cart'
import { bpsToPercentText } from '../rules/discountText'
import type { Sale } from './useSale'
import type { SellScreenInputs } from './SellScreen'

interface SaleBillProps {
  screen: SellScreenInputs
  sale: Sale
  head?: ReactNode
  onDiscount: () => void
  onPay: () => void
  onRx: () => void
  /** The cart was held or cleared. */
  onEmptied: () => void
}

/**
 * A percentage goes before a sum: 500 bps are 5 percent, whatever paise holds. With neither, the
 * label is empty.
 */
function discountLabel({ bps, paise }: CartDiscount): string {
  if (bps) return `${bpsToPercentText(bps)}%`
  return paise ? formatPaise(paise) : ''
}

/** The bill panel over the sale's cart. */
export function SaleBill({ screen, sale, head, onEmptied, ...steps }: SaleBillProps) {
  const { bill } = sale
  const { pricing, byId, items } = sale.shelf
  // Nothing is drawn until there is pricing.
  if (!pricing) return null
  // Holding and clearing finish later and may leave the cart as it was, so the parent is told only
  // on a true result.
  const emptied = (isEmpty: boolean) => {
    if (isEmpty) onEmptied()
  }
  return (
    <BillView
      {...steps}
      head={head}
      lines={bill.lines}
      products={byId}
      all={items}
      ctx={pricing}
      trade={screen.trade}
      online={sale.online}
      preview={screen.preview}
      priced={bill.priced}
      thumbs={sale.search.thumbs}
      customerId={screen.preview ? null : bill.cart.customerId}
      discountLabel={discountLabel(bill.discount)}
      stopText={bill.stopText}
      warning={bill.warning}
      medicineWarnings={bill.medicineWarnings}
      rx={bill.asksRx ? (bill.cart.rx?.patientName.trim() ?? '') : null}
      count={bill.lines.length}
      onPatch={bill.patchLine}
      onRemove={(key) => void sale.approved.removeLine(key)}
      onAdd={sale.scanning.pick}
      onBlocked={bill.setBlocked}
      onCustomer={bill.setCustomer}
      onHold={() => void sale.holding.hold().then(emptied)}
      onClear={() => void sale.approved.clear().then(emptied)}
    />
  )
}
