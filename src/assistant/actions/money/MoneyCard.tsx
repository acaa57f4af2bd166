/*
 * Chooses the card for a prepared money action by its action kind and hands all props on
 * unchanged.
 */
import type { MoneyCardProps } from '../parts/cardProps'
import { BillCard } from './BillCard'
import { CustomerPaymentCard } from './CustomerPaymentCard'
import { ExpenseCard } from './ExpenseCard'
import { ReturnCard } from './ReturnCard'
import { SupplierPaymentCard } from './SupplierPaymentCard'

/** What the guide has understood and the shop's books would gain. Nothing is booked before Save. */
export function MoneyCard(props: MoneyCardProps) {
  const { p } = props
  // Each case narrows the local p but not props.p, so p is passed again after the spread, where
  // the later attribute wins.
  switch (p.action) {
    case 'sale':
    case 'quotation':
    case 'purchase':
      return <BillCard {...props} p={p} />
    case 'credit_note':
      return <ReturnCard {...props} p={p} />
    case 'payment':
      return <CustomerPaymentCard {...props} p={p} />
    case 'pay_supplier':
      return <SupplierPaymentCard {...props} p={p} />
    case 'expense':
      return <ExpenseCard {...props} p={p} />
  }
}
