import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DrugWarning } from '#/desks/retail/rules/drugWarnings'
import { FloatTop } from '#/sell/till/look/FloatTop'
import { useSteady } from '#/sell/till/look/useSteady'
import { BillFoot } from './BillFoot'
import { BillLines } from './BillLines'
import { CustomerBox } from '#/sell/till/parts/CustomerBox'
import type { CartPricing } from '#/sell/till/rules/cartTotals'
import type { Trade } from '#/sell/till/rules/counterOffer'
import type { Product } from '#/store/records/Product'
import type { PricedBill } from '#/billing/computeInvoiceLines'
import type { CartLine } from '#/sell/till/rules/cart'
import type { ItemsById } from '#/sell/till/shelf/useShelf'

export interface BillViewInputs {
  /** The head bar of the full-screen form; without one the panel is a column beside the items. */
  head?: ReactNode
  lines: readonly CartLine[]
  products: ItemsById
  /** The counter's items, for add-ons. */
  all: readonly Product[]
  ctx: CartPricing
  trade: Trade
  online: boolean
  preview: boolean
  priced: PricedBill | null
  /** Small pictures by the items' ids on this phone. */
  thumbs: Readonly<Record<string, string>>
  customerId: string | null
  /** "10%" or an amount; empty without a discount. */
  discountLabel: string
  /** Why the sale cannot be paid. */
  stopText: string | null
  /** What speaks against it, and does not stop it. */
  warning?: string | null
  /** What to ask the pharmacist about first. */
  medicineWarnings?: readonly DrugWarning[]
  /** The patient's name as typed; null when the cart needs no prescription. */
  rx: string | null
  count: number
  onPatch: (key: string, patch: Partial<CartLine>) => void
  onRemove: (key: string) => void
  onAdd: (item: Product) => void
  /** Only expired stock is left for this line, or no longer. */
  onBlocked: (key: string, blocked: boolean) => void
  onCustomer: (customerId: string | null) => void
  onDiscount: () => void
  onHold: () => void
  onClear: () => void
  onPay: () => void
  onRx: () => void
}

/** Between the floating head and the first line. */
const HEAD_GAP = 10

/** The bill in the making. It changes nothing itself: the sale screen keeps the cart. */
export function BillView(bill: BillViewInputs) {
  const { head, preview, customerId } = bill
  const onCustomer = useSteady(bill.onCustomer)
  const [headHeight, setHeadHeight] = useState(0)
  const customer = <CustomerBox customerId={customerId} disabled={preview} onPick={onCustomer} />
  if (!head) {
    return (
      <View style={styles.column}>
        <View style={styles.customer}>{customer}</View>
        <BillLines {...bill} top={0} />
        <View style={styles.foot}>
          <BillFoot {...bill} />
        </View>
      </View>
    )
  }
  return (
    <View style={styles.column}>
      <FloatTop onHeight={setHeadHeight}>
        {head}
        {customer}
      </FloatTop>
      {headHeight > 0 ? (
        <BillLines {...bill} top={headHeight + HEAD_GAP} />
      ) : (
        <View style={styles.column} />
      )}
      <View style={styles.foot}>
        <BillFoot {...bill} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  customer: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 10 },
  foot: { paddingHorizontal: 12, paddingBottom: 12 },
})
