import { z } from 'zod'
import { isMonth } from '#/billing/calendarDay'
import { billableMonthProblem, lastDayOf } from '#/desks/delivery/rules/days'
import type { AppliedWallets, IssuedMonthBills, MadeMonthBills } from '#/desks/delivery/types/money'
import { day, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tried } from '../../frame/tried'
import { type Bill, bills, issueBill } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { makeLink } from '../collect/paymentLinks'
import { openDay } from '../expenses/openDay'
import { payWithHeld } from '../held/heldMoney'
import { billOfMonth, monthBills, monthId, monthToBill } from './monthBills'
import { householdsIn, limits } from './monthList'
import { subscriptionsSeen, todayIn } from './subscriptions'
import { toAskOn } from '../figures/owedInAll'

const month = z.string().refine(isMonth, 'month must be YYYY-MM')

export const toMake = z.object({ month, billDate: day.optional() })
export const toIssue = z.object({ month, includeOverLimit: z.boolean().default(false) })
export const toApply = z.object({ month, contactIds: z.array(text(100)).max(10_000).optional() })

/**
 * One draft a household, with all that it takes: what was not delivered yet goes on it, too, should a mark
 * come while it is a draft.
 */
export function makeMonthBills(shop: Shop, asked: z.output<typeof toMake>): MadeMonthBills {
  const problem = billableMonthProblem(asked.month, todayIn(shop))
  if (problem) refuse(409, 'MONTH_NOT_OVER', problem)
  const sent = asked.billDate ?? lastDayOf(asked.month)
  if (sent < `${asked.month}-01`) {
    refuse(422, 'BEFORE_THE_MONTH', 'A bill cannot be dated before the month that it is for.')
  }
  const billDate = openDay(shop, sent)
  const answer: MadeMonthBills = { made: [], skipped: [] }
  const free = Map.groupBy(
    subscriptionsSeen(shop).filter(
      ({ id, startOn }) =>
        startOn <= lastDayOf(asked.month) && !billOfMonth(shop, monthId(id, asked.month)),
    ),
    ({ contactId }) => contactId,
  )
  for (const { contactId, bill } of householdsIn(shop, asked.month)) {
    if (bill) continue
    const made = tried(shop, () => {
      const ids = (free.get(contactId) ?? []).map(({ id }) => monthToBill(shop, id, asked.month))
      return monthBills.make(shop, ids, { billDate })
    })
    if (typeof made === 'string') answer.skipped.push({ contactId, reason: made })
    else answer.made.push({ contactId, invoiceId: made.id })
  }
  return answer
}

/** A shop without an account for payments has no links, and loses nothing by it. */
function makePayLink(shop: Shop, bill: Saved<Bill>, origin: string): void {
  if (toAskOn(shop, bill) > 0) tried(shop, () => makeLink(shop, bill.id, origin))
}

export function issueMonthBills(
  shop: Shop,
  { month: of, includeOverLimit }: z.output<typeof toIssue>,
  origin: string,
): IssuedMonthBills {
  const answer: IssuedMonthBills = { issued: [], skipped: [] }
  let overLimit = limits(shop)
  const seen = new Set<string>()
  for (const { contactId, bill } of householdsIn(shop, of)) {
    if (bill?.status !== 'DRAFT') continue
    // Of somebody's two drafts the first may take him to his limit.
    if (seen.has(contactId)) overLimit = limits(shop)
    seen.add(contactId)
    const over = overLimit(bill)
    const stopped = over?.blocked
      ? 'Past the credit limit: the shop stops this bill'
      : over && !includeOverLimit
        ? 'Past the credit limit: still a draft'
        : null
    const issued = stopped ?? tried(shop, () => issueBill(shop, bill.id, { askCredit: false }))
    if (typeof issued === 'string') {
      answer.skipped.push({ contactId, reason: issued })
      continue
    }
    makePayLink(shop, issued, origin)
    answer.issued.push({ contactId, invoiceId: issued.id })
  }
  return answer
}

/** For money that came after the bill was issued. */
export function applyWallets(
  shop: Shop,
  { month: of, contactIds }: z.output<typeof toApply>,
  origin: string,
): AppliedWallets {
  const applied = householdsIn(shop, of).flatMap(({ contactId, bill }) => {
    if (bill?.status !== 'ISSUED' || fitsOn(bill) <= 0) return []
    if (contactIds && !contactIds.includes(contactId)) return []
    const wallet = { kind: 'delivery-wallet', sourceId: contactId } as const
    const amountPaise = payWithHeld(shop, wallet, bill.id)
    if (amountPaise === 0) return []
    makePayLink(shop, bills(shop).get(bill.id), origin)
    return { contactId, invoiceId: bill.id, amountPaise }
  })
  return { applied }
}
