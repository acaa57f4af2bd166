/*
 * Recognises money paid out as a financer's loan going back, and offers to book it as refunds of
 * the payments it came with. Null means that it is no such thing; nothing is refunded until `pay`
 * is called.
 */
import { formatPaise } from '#/billing/units'
import { timeOf } from '../banking/debt'
import type { FindOwed } from '../expenses/payOwed'
import { allOf, companyMeant, keyOf, payInTurn } from '../payments/fromCompany'
import { refundPayment } from '../payments/giveBack'
import { deals, loanBackOf } from './deals'

/** The loan of a booking that is off goes back to its financer: as a cost the desk would hold it still. */
export const loanGivenBack: FindOwed = ({ shop, spent, leftPaise: paise }) => {
  const { partyName, gstRateBps, tdsPaise, vehicleNo, mode: source, bankAccountId, day } = spent
  // GST, TDS or a vehicle number mark a real cost.
  if (!partyName || gstRateBps > 0 || tdsPaise > 0 || vehicleNo) return null
  if (!shop.can('billing.refund')) return null
  const off = deals(shop.seen)
    .list({ where: { stage: 'CANCELLED' } })
    .filter(({ loanPaise }) => loanPaise > 0)
  const meant = companyMeant(
    off.map(({ financer }) => keyOf(financer)),
    partyName,
    'lender',
  )
  // One financer may have lent on several cancelled bookings: all of them count together.
  const own = meant ? off.filter(({ financer }) => keyOf(financer) === meant) : []
  const held = own.flatMap((deal) =>
    loanBackOf(shop, deal).map(({ paymentId, amountPaise }) => ({
      paise: amountPaise,
      pay: (part: number) => {
        const way = { source, ...(bankAccountId && { bankAccountId }) }
        const back = { ...way, amountPaise: part, reason: 'Loan given back', reference: null }
        // Dated by the day of the spending, not by when it is typed.
        refundPayment(shop, paymentId, { ...back, createdAt: timeOf(shop, day) })
      },
    })),
  )
  // With 50,000 held, paying 20,000 is offered as a part, while 60,000 gives null.
  const heldPaise = allOf(held)
  // Who gets more than that is paid for something else.
  if (heldPaise === 0 || heldPaise < paise) return null
  const name = own[0]?.financer ?? partyName
  return {
    name,
    owedPaise: heldPaise,
    question: `${name} has ${formatPaise(heldPaise)} with you. Does this give it back?`,
    paise,
    pay: (part) => {
      payInTurn(held, part)
      return null
    },
  }
}
