/*
 * Records monthly bills from a provider, takes payments on them in parts and sums up what was
 * billed, paid and is still owed. Only the billed amount and the list of payments are stored; the
 * paid, owed and overdue figures are worked out afresh at each reading, so they cannot drift from
 * the payments. A payment may not exceed what is left on its bill, and a bill can be removed only
 * while nothing has been paid on it.
 */
import { z } from 'zod'
import type { UpstreamBill, UpstreamSummary } from '#/desks/memberships/rules/cableDesk'
import { formatPaise } from '#/billing/units'
import { day, month, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { todayIn } from './enrolments'

export const upstreamInput = z.object({
  month,
  provider: text(80),
  amountPaise: paise.min(1),
  dueOn: day.nullish(),
})

interface Owed extends z.output<typeof upstreamInput> {
  payments: readonly { amountPaise: number; paidOn: string }[]
}

/** What the shop notes by hand of its own provider's bills: none of it is in its books. */
const owed = (shop: Shop) => shop.records<Owed>('upstreamBill', 'Provider bill')

const paidOf = ({ payments }: Owed): number =>
  payments.reduce((sum, { amountPaise }) => sum + amountPaise, 0)

function sentBill(bill: Saved<Owed>, today: string): UpstreamBill & { month: string } {
  const { id, month, provider, amountPaise, dueOn = null } = bill
  const paidPaise = paidOf(bill)
  const owedPaise = amountPaise - paidPaise
  // A bill due today is not overdue yet, and one without a due date or with nothing left to pay
  // never is.
  const overdue = owedPaise > 0 && dueOn !== null && dueOn < today
  return { id, month, provider, amountPaise, dueOn, overdue, paidPaise, owedPaise }
}

const sumOf = (bills: readonly UpstreamBill[], of: 'amountPaise' | 'paidPaise' | 'owedPaise') =>
  bills.reduce((sum, bill) => sum + bill[of], 0)

/** The newest month first. */
export function upstreamSummary(shop: Shop): UpstreamSummary {
  const all = owed(shop)
    .list()
    .map((bill) => sentBill(bill, todayIn(shop)))
  const months = [...Map.groupBy(all, ({ month }) => month)]
    .toSorted(([a], [b]) => b.localeCompare(a))
    .map(([month, bills]) => ({
      month,
      billedPaise: sumOf(bills, 'amountPaise'),
      paidPaise: sumOf(bills, 'paidPaise'),
      owedPaise: sumOf(bills, 'owedPaise'),
      bills,
    }))
  return {
    owedPaise: sumOf(all, 'owedPaise'),
    overduePaise: sumOf(
      all.filter(({ overdue }) => overdue),
      'owedPaise',
    ),
    months,
  }
}

export const addUpstreamBill = (shop: Shop, sent: z.output<typeof upstreamInput>): Saved<Owed> =>
  owed(shop).add({ ...sent, payments: [] })

export const upstreamPayment = z.object({ amountPaise: paise.min(1), paidOn: day.nullish() })

export function payUpstreamBill(
  shop: Shop,
  id: string,
  { amountPaise, paidOn }: z.output<typeof upstreamPayment>,
): void {
  const bill = owed(shop).get(id)
  // A bill of 100000 with 60000 paid has 40000 left: a payment of 40000 settles it, and 40001 is
  // refused.
  const leftPaise = bill.amountPaise - paidOf(bill)
  if (amountPaise > leftPaise) {
    refuse(409, 'MORE_THAN_OWED', `Only ${formatPaise(leftPaise)} is still owed on this bill.`)
  }
  // The payments are replaced by a longer copy, earlier ones first. Without a date the payment
  // counts as made today.
  owed(shop).change(id, {
    payments: [...bill.payments, { amountPaise, paidOn: paidOn ?? todayIn(shop) }],
  })
}

export function removeUpstreamBill(shop: Shop, id: string): void {
  if (paidOf(owed(shop).get(id)) > 0) {
    refuse(409, 'PAID_ALREADY', 'A bill with a payment on it stays.')
  }
  owed(shop).remove(id)
}
