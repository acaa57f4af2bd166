import type { ReactNode } from 'react'
import { formatPaise } from '../../../billing/units'
import { BillView } from '../bill/BillView'
import type { CartDiscount } from '../../till/rules/cart'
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

function discountLabel({ bps, paise }: CartDiscount): string {
  if (bps) return `${bpsToPercentText(bps)}%`
  return paise ? formatPaise(paise) : ''
}

/** The bill panel over the sale's cart. */
export function SaleBill({ screen, sale, head, onEmptied, ...steps }: SaleBillProps) {
  const { pricing, byId, items } = sale.shelf
  if (!pricing) return null
  const emptied = (isEmpty: boolean) => {
    if (isEmpty) onEmptied()
  }
  return (
    <BillView
      {...steps}
      head={head}
      lines={sale.lines}
      products={byId}
      all={items}
      ctx={pricing}
      trade={screen.trade}
      online={sale.online}
      preview={screen.preview}
      priced={sale.priced}
      thumbs={sale.search.thumbs}
      customerId={screen.preview ? null : sale.cart.customerId}
      discountLabel={discountLabel(sale.discount)}
      stopText={sale.stopText}
      rx={sale.asksRx ? (sale.cart.rx?.patientName.trim() ?? '') : null}
      count={sale.lines.length}
      onLines={sale.setLines}
      onRemove={(key) => void sale.removeLine(key)}
      onAdd={sale.pick}
      onBlocked={sale.setBlocked}
      onCustomer={(customerId) => sale.change((cart) => ({ ...cart, customerId }))}
      onHold={() => void sale.hold().then(emptied)}
      onClear={() => void sale.clear().then(emptied)}
    />
  )
}
