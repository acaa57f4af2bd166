/*
 * Answers whether one customer's cash for the current fiscal year, with the bill now being
 * written, comes to ten lakh rupees. Payments are summed in paise, the bill's amount is added from
 * the query, and the sum picks one of four sentences. Nothing is stored: the answer is worked out
 * afresh on each request.
 */
import { formatPaise } from '#/billing/units'
import { fiscalYearOf } from '#server/core/documents/numbers'
import { isStranger } from '#server/core/figures/owedInAll'
import { contacts } from '#server/core/parties/parties'
import { payments } from '#server/core/payments/payments'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'

/** Cash from one customer in a year, from which a jeweller must know who they are. */
const KYC_FROM_PAISE = 10_00_000_00

/** One sentence each: in other languages their parts stand in another order. */
function noticeOf(name: string, amount: string, is: { hasPaid: boolean; idOnFile: boolean }) {
  if (is.hasPaid) {
    return is.idOnFile
      ? `${name} has paid ${amount} in cash this year. Their ID is on file.`
      : `${name} has paid ${amount} in cash this year. Add their PAN before you bill more.`
  }
  return is.idOnFile
    ? `With this bill ${name} comes to ${amount} in cash this year. Their ID is on file.`
    : `With this bill ${name} comes to ${amount} in cash this year. Add their PAN before you bill more.`
}

export const answers = area({
  answers: {
    'GET /jewellery/kyc/{id}': may('contacts.read', ({ shop: { whole: shop }, params, query }) => {
      const { pan, displayName } = contacts(shop).get(params.id)
      // Their cash in a year is that of many people.
      if (isStranger(shop, params.id)) return { reached: false, idOnFile: false, message: '' }
      const year = fiscalYearOf(shop.db.now())
      const paidPaise = payments(shop)
        .list({ where: { contactId: params.id, source: 'CASH' } })
        .filter(
          ({ status, receivedAt }) => status !== 'CANCELLED' && fiscalYearOf(receivedAt) === year,
        )
        .reduce((sum, { amountPaise }) => sum + amountPaise, 0)
      // A missing, unreadable or negative amount counts as 0, and a part of a paisa is cut off.
      const billPaise = Math.max(0, Math.trunc(Number(query.plusPaise)) || 0)
      const reached = paidPaise + billPaise >= KYC_FROM_PAISE
      const idOnFile = Boolean(pan)
      const hasPaid = paidPaise >= KYC_FROM_PAISE
      // With ₹9,50,000 paid and a bill of ₹60,000, the notice says "With this bill" and
      // ₹10,10,000. Once the payments alone reach ten lakh it names just those, without the bill.
      const amount = formatPaise(hasPaid ? paidPaise : paidPaise + billPaise)
      const message = reached ? noticeOf(displayName, amount, { hasPaid, idOnFile }) : ''
      return { reached, idOnFile, message }
    }),
  },
})
