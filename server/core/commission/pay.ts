import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { ALL_DAYS } from '../books/voucher'
import { payOut } from '../expenses/payOut'
import { setOff } from '../expenses/setOff'
import type { CommissionBook } from './books'
import { earningsOf } from './earnings'
import { type Payout, payoutRecords } from './paid'

interface Settlement {
  personId: string
  amountPaise: number
  /** Null sets it off what they owe the shop: the person is a customer then. */
  paymentSource: PayMode | null
}

/** Books a commission as the expense that it is. More than is due is refused. */
export function payCommission(
  shop: Shop,
  book: CommissionBook,
  { personId, amountPaise, paymentSource }: Settlement,
): Saved<Payout> {
  const due = earningsOf(shop, book, ALL_DAYS).find((row) => row.personId === personId)
  const name = book.nameOf(shop.whole, personId)
  const duePaise = Math.max(0, due?.duePaise ?? 0)
  if (amountPaise > duePaise) {
    refuse(409, 'MORE_THAN_DUE', `Only ${formatPaise(duePaise)} of commission is due to ${name}.`)
  }
  const { category } = book
  const booked = paymentSource
    ? {
        expenseId: payOut(shop, {
          category,
          amountPaise,
          partyName: name,
          mode: paymentSource,
          day: indiaDay(shop.madeAt()),
        }).id,
        paymentId: null,
      }
    : setOff(shop, { category, amountPaise, contactId: personId, reference: category })
  return addPayout(shop, book, { personId, amountPaise, paymentSource, ...booked })
}

/** What stands for it in the books is there already. */
export function addPayout(
  shop: Shop,
  book: CommissionBook,
  paid: Omit<Payout, 'mode' | 'paidAt'>,
): Saved<Payout> {
  const payout: Payout = {
    ...paid,
    mode: paid.paymentSource ? 'PAID' : 'ADJUSTED',
    paidAt: new Date(shop.madeAt()).toISOString(),
  }
  return { ...payout, ...payoutRecords(shop, book).add(payout) }
}
