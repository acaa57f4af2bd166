/*
 * Recognises money that came in as an insurer's payment for repair jobs. The payer's name is
 * matched with the insurers that still owe something, and the claims of the one that is meant are
 * handed on, each with its own way to be paid. Null means that the money is not taken for a claim.
 */
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { payFrom } from '../deskBills/payFrom'
import type { Income } from '../expenses/entries'
import { takeMoney } from '../held/takeMoney'
import { companyMeant, EARNED, keyOf, paidByCompany } from '../payments/fromCompany'
import type { PaidAs } from '../payments/paidAsIncome'
import { payments } from '../payments/payments'
import { insurersOwe } from './insurerShare'
import { jobs } from './jobs'

type Came = Pick<Income, 'category' | 'partyName' | 'mode' | 'day' | 'totalPaise'>

/** What an insurer pays of repairs was earned with their bills. */
export function paidAsClaim(shop: Shop, came: Came): PaidAs | null {
  const { category, partyName, mode: source, day: receivedOn, totalPaise } = came
  if (!partyName || EARNED.test(category ?? '')) return null
  const due = insurersOwe(shop.seen)
  const meant = companyMeant(
    due.map(({ insurer }) => keyOf(insurer)),
    partyName,
    'insurer',
  )
  const claims = due.flatMap(({ insurer, jobId, duePaise: paise }) => {
    if (!insurer || keyOf(insurer) !== meant) return []
    // The order matters: the payment is made first, then marked with the insured job, and only
    // then put on the bill. It is kept under the bill's customer, with the insurer as payer.
    const pay = (amountPaise: number): void => {
      const bill = bills(shop.whole).get(jobs(shop.whole).get(jobId).invoiceId ?? '')
      const money = { amountPaise, source, receivedOn, payerName: insurer, reference: null }
      const { id } = takeMoney(shop, { ...money, contactId: bill.contactId })
      payments(shop).change(id, { insuredJobId: jobId })
      payFrom(shop, bill.id, [id])
    }
    return { name: insurer, paise, pay }
  })
  // All claims left here share one insurer key, so the first can give the name.
  const [claim] = claims
  if (!claim) return null
  return paidByCompany(claim.name, claims, totalPaise, () =>
    refuse(422, 'MORE_THAN_CLAIM', 'That is more than the insurer still owes. Check the claims.'),
  )
}
