import { takeSteps } from '../../frame/activity'
import type { Call } from '../../frame/area'
import type { Saved } from '../../frame/records'
import { bills } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import type { Payment } from './payments'

/** Beside the bill, and not when its customer came again. */
const WITH_SALE_MS = 15 * 60_000

/** A payment can be some paise more than its bill, which the books round by their own rules. */
const ROUNDING_PAISE = 100

/**
 * A bill and the money that came with it are one row of the shop's log: told apart, the sales of two days
 * would be all that anybody reads there.
 */
export function tellAsSale({ shop, user, log }: Call, payment: Saved<Payment>): void {
  const { id, allocations, receivedAt, unappliedAmountPaise } = payment
  const [part, ...others] = allocations
  if (!part || others.length > 0 || unappliedAmountPaise >= ROUNDING_PAISE) return
  const bill = bills(shop).get(part.invoiceId)
  if (Math.abs(Date.parse(receivedAt) - Date.parse(bill.invoiceDate)) > WITH_SALE_MS) return
  const told = takeSteps(shop, user.id, [
    { type: 'INVOICE_ISSUED', resourceId: bill.id },
    { type: 'PAYMENT_CREATED', resourceId: id },
  ])
  if (!told) return
  log({
    type: 'INVOICE_ISSUED',
    summary:
      fitsOn(bill) > 0
        ? 'issued a bill and took part of the money'
        : 'issued a bill and took the money',
    subject: bill.invoiceNumber,
    amountPaise: bill.totalPaise,
    resourceType: 'invoice',
    resourceId: bill.id,
  })
}
