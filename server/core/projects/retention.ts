/*
 * Records retention that a client pays back, and lists what came back before. A release is checked
 * against what the stands say is held, taken as a payment, spread over the bills and then given a
 * numbered note. The note stores just the project, its number and the payment's id, so the list
 * reads amount, day and bills from the payment.
 */
import { randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { RetentionRelease, RetentionReleaseBody } from '#/desks/projects/types/project'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { takeMoney } from '../held/takeMoney'
import { giveNumber } from '../documents/numbers'
import { allocate } from '../payments/apply'
import { type Payment, payments } from '../payments/payments'
import { standsOf } from './money'
import { projects } from './projects'
import { labelOf, raBillsOf } from './raBills'
import { type Release, releases } from './releases'

/** Each with the RA bills that it went against. One whose payment was cancelled never came. */
export function releasesOf(shop: Shop, projectId: string): RetentionRelease[] {
  // RA bills without a bill share the key null, which does no harm: an allocation names the id of
  // a bill.
  const byInvoice = new Map(raBillsOf(shop, projectId).map((ra) => [ra.invoiceId, labelOf(ra)]))
  return releases(shop)
    .list({ where: { projectId } })
    .flatMap(({ id, number, paymentId }) => {
      const { status, amountPaise, receivedAt, allocations } = payments(shop.whole).get(paymentId)
      if (status === 'CANCELLED') return []
      const bills = allocations.flatMap(({ invoiceId }) => {
        const ra = byInvoice.get(invoiceId)
        return ra ? { ra } : []
      })
      return { id, number, amountPaise, releasedOn: indiaDay(receivedAt), bills }
    })
}

/** The client pays back what it held: money against the bills, and no new supply that bears GST. */
export function releaseRetention(
  shop: Shop,
  projectId: string,
  { amountPaise, raBillId, ...money }: RetentionReleaseBody,
): { payment: Saved<Payment>; release: Saved<Release> } {
  const { contactId, code } = projects(shop).get(projectId)
  // Days are compared as text, which needs the year first, as in 2025-04-09. Without a day this
  // check is passed over.
  if (money.releasedOn && money.releasedOn > indiaDay(shop.madeAt())) {
    refuse(
      422,
      'DAY_TO_COME',
      'Retention that has not come in yet cannot be recorded: use today or an earlier day',
    )
  }
  const held = standsOf(shop, projectId).filter(({ heldPaise }) => heldPaise > 0)
  // Looks among all stands, not just `held`: an RA bill that is issued but has nothing held gets
  // past here, and is refused further down for want of retention.
  if (raBillId && !standsOf(shop, projectId).some(({ ra }) => ra.id === raBillId)) {
    refuse(409, 'NOT_ISSUED', 'That RA bill has no issued bill of this project')
  }
  if (held.length === 0) {
    refuse(409, 'NOTHING_HELD', 'No retention is held on the issued RA bills of this project')
  }
  const meant = held.filter(({ ra }) => !raBillId || ra.id === raBillId)
  const mostPaise = meant.reduce((sum, { heldPaise }) => sum + heldPaise, 0)
  // Keeps the spreading below whole: with no more than `mostPaise` to place, nothing is left over.
  // It has to come before `takeMoney`, or a refusal would follow money already taken.
  if (amountPaise > mostPaise) {
    const most = formatPaise(mostPaise)
    refuse(
      409,
      'MORE_THAN_HELD',
      raBillId
        ? `Only ${most} of retention is held on that RA bill: the release cannot be more`
        : `Only ${most} of retention is held: the release cannot be more`,
    )
  }
  const taken = takeMoney(shop, {
    contactId,
    amountPaise,
    reference: code,
    source: money.source,
    receivedOn: money.releasedOn,
    instrumentNo: money.instrumentNo,
    bankAccountId: money.bankAccountId,
  })
  // Fills the bills in the order of the stands. With 4,000, 2,500 and 1,000 held, a release of
  // 5,000 puts 4,000 on the first and 1,000 on the second; the third gets no part.
  let left = amountPaise
  const parts = meant.flatMap(({ bill, heldPaise }) => {
    const part = Math.min(left, heldPaise)
    left -= part
    return part > 0 ? { invoiceId: bill.id, amountPaise: part } : []
  })
  const payment = allocate(shop, taken.id, parts)
  // Made beforehand because the number is given out for this id, and the note must then be saved
  // under the same one.
  const id = randomUUID()
  const number = giveNumber(shop, { documentType: 'receipt', id, date: payment.receivedAt }, 'RN')
  const release = releases(shop).add({ projectId, number, paymentId: payment.id }, id)
  return { payment, release }
}
