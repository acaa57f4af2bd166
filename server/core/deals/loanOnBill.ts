import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { followPaid } from '../payments/tellOfMoney'
import { isOthersMoney, putOn } from '../payments/othersMoney'
import { type Payment, payments, paymentsOf } from '../payments/payments'
import { type Deal, deals, financerOwes } from './deals'

/** One bill may sell several vehicles, each with a loan of its own. */
export const withLoanOn = ({ whole }: Shop, billIds: readonly string[]): Saved<Deal>[] =>
  whole
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'vehicleDeal'
         AND json_extract(data, '$.loanPaise') > 0
         AND json_extract(data, '$.invoiceId') IN (SELECT value FROM json_each(:bills))`,
      { bills: JSON.stringify(billIds) },
    )
    .map((row) => saved<Deal>(row))

/** Cash, a card or an old vehicle is the buyer's own. */
const mayBeLoan = ({ source }: Payment): boolean => ['BANK', 'CHEQUE', 'UPI'].includes(source)

/**
 * A financer's transfer is often put on the sale bill as any payment is, and not on the booking. What is more than its
 * buyer still owes himself is the financer's: else the buyer would be asked for so much less, and the financer again.
 */
function noteLoan({ whole: shop }: Shop, payment: Saved<Payment>, invoiceId: string): void {
  const { id } = payment
  const lent = withLoanOn(shop, [invoiceId])
  if (lent.length === 0 || lent.some(({ loanPayments }) => loanPayments?.includes(id))) return
  // It may have been put right.
  for (const { id: dealId, loanOnBill = [] } of lent) {
    if (!loanOnBill.includes(id)) continue
    deals(shop).change(dealId, { loanOnBill: loanOnBill.filter((one) => one !== id) })
  }
  if (!mayBeLoan(payment)) return
  const isFinancers = isOthersMoney(shop, payment, invoiceId)
  const [deal] = withLoanOn(shop, [invoiceId])
    .map((one) => ({ ...one, owedPaise: financerOwes(shop, one) }))
    .filter(({ owedPaise }) => isFinancers(owedPaise))
    .toSorted((a, b) => a.owedPaise - b.owedPaise)
  if (deal) deals(shop).change(deal.id, { loanOnBill: [...(deal.loanOnBill ?? []), id] })
}

followPaid(noteLoan)

/** The same where the loan, or the number of its bill, is typed only after the money came. */
export function findLoan(shop: Shop, id: string): void {
  const { invoiceId, loanPaise } = deals(shop).change(id, { loanOnBill: [] })
  if (!invoiceId || loanPaise === 0) return
  const largestFirst = paymentsOf(shop.whole, invoiceId).toSorted(
    (a, b) => putOn(b, invoiceId) - putOn(a, invoiceId),
  )
  for (const payment of largestFirst) noteLoan(shop, payment, invoiceId)
}

/** The vehicle came back: what its financer had paid on that bill is for the next one. */
export function takeLoanAlong(shop: Shop, deal: Saved<Deal>): Saved<Deal> {
  const { id, invoiceId, loanPayments = [], loanOnBill = [] } = deal
  const all = loanOnBill.filter((one) => {
    const payment = payments(shop.whole).get(one)
    return putOn(payment, invoiceId ?? '') === payment.amountPaise
  })
  return deals(shop).change(id, { loanPayments: [...loanPayments, ...all], loanOnBill: [] })
}
