/*
 * Splits one sum over a supplier's open bills and books each part through paySupplier, once TDS
 * and any sum above the open total are turned away.
 */
import { randomUUID } from 'node:crypto'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { debtsTo, partsOf, totalOf } from '../banking/debts'
import { refuseTds } from '../banking/tds'
import type { Contact } from '../parties/parties'
import type { NewPayment, SupplierPayment } from './payments'
import { paySupplier } from './paySupplier'

/** One sum for the open bills on a supplier's page, the oldest first: a payment on each. */
export function payOpenBills(
  shop: Shop,
  { id: contactId, displayName: name }: Saved<Contact>,
  payment: NewPayment,
): Saved<SupplierPayment>[] {
  if (payment.tdsPaise) refuseTds()
  // Debts without a bill, or on a bill with a typed name alone, drop out: they neither raise the
  // limit nor take a part.
  const open = debtsTo(shop, { contactId, name }).filter(
    ({ bill }) => bill?.contactId === contactId,
  )
  const openPaise = totalOf(open)
  if (payment.amountPaise > openPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      openPaise > 0
        ? `Only ${formatPaise(openPaise)} is owed on these bills.`
        : 'Nothing is owed on these bills any more.',
    )
  }
  // Made once, before the split: without it addPayment would mark each payment with an id of its
  // own.
  const pressId = randomUUID()
  return partsOf(open, payment.amountPaise).flatMap(({ bill, paise: amountPaise }) =>
    bill ? paySupplier(shop, bill, { ...payment, amountPaise, pressId }, bill.payablePaise) : [],
  )
}
