import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import type { BillUnderTerms, TermsDues } from '#/desks/retail/garments/terms/client'
import { sumOf } from '#/billing/sumOf'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import type { OpenBill } from '../figures/dues'
import { billsAsked } from '../figures/owedInAll'
import { type CreditLine, type CreditNote, creditNotes } from '../notes/creditNotes'
import { contacts } from '../parties/parties'
import { type PlanOfBill, plansOfBills, termPlans } from './termPlans'

/** A note is rounded to the rupee. */
const A_RUPEE = 100

/**
 * What the buyer may still take off for paying early: a share of what stayed sold, less what he was credited of it already.
 * A note of more than that was none of it: it put a rate right, so that less was sold.
 */
function earlyDiscount(
  shop: Shop,
  { id, balanceDuePaise }: OpenBill,
  earlyBps: number,
  notes: readonly CreditNote[] = [],
): number {
  const { totalPaise, debitedPaise } = bills(shop.whole).get(id)
  const lines = notes.map((note) => note.lines)
  const worth = (some: readonly CreditLine[]) => sumOf(some, (line) => line.lineTotalPaise)
  const backPaise = worth(lines.flat().filter(({ amountPaise }) => amountPaise === null))
  const soldPaise = totalPaise + debitedPaise - backPaise
  const credited = lines.map((own) => worth(own.filter(({ amountPaise }) => amountPaise !== null)))
  const most = timesOver(soldPaise, earlyBps, 10_000) + A_RUPEE
  const ratePaise = sumOf(credited, (paise) => (paise > most ? paise : 0))
  const givenPaise = sumOf(credited, (paise) => (paise > most ? 0 : paise))
  const leftPaise = timesOver(soldPaise - ratePaise, earlyBps, 10_000) - givenPaise
  return Math.max(0, Math.min(leftPaise, balanceDuePaise))
}

function underTerms(
  shop: Shop,
  bill: OpenBill,
  { plan, today, notes }: { plan: PlanOfBill; today: string; notes?: readonly CreditNote[] },
) {
  const { day, dueDay, daysLate, balanceDuePaise } = bill
  const { earlyDays, earlyBps } = plan
  const lastDay = earlyDays && earlyBps > 0 ? addDays(day, earlyDays) : null
  const earlyUntil = lastDay !== null && today <= lastDay ? lastDay : null
  const discountPaise = earlyUntil ? earlyDiscount(shop, bill, earlyBps, notes) : 0
  return {
    planName: plan.name,
    dueOn: dueDay,
    state: earlyUntil ? 'EARLY' : daysLate > 0 ? 'OVERDUE' : 'OPEN',
    earlyUntil,
    daysOverdue: Math.max(0, daysLate),
    discountPaise,
    payByEarlyPaise: balanceDuePaise - discountPaise,
    balanceDuePaise,
  } as const
}

/** What is still to come on bills with a plan, those that are longest overdue first. */
export function termsDues(shop: Shop): TermsDues {
  const today = indiaDay(shop.db.now())
  const open = billsAsked(shop)
  const known = plansOfBills(shop, open)
  // Asked for by bill, those of all years would be read for each.
  const notes = Map.groupBy(
    creditNotes(shop.whole).list({ where: { status: 'ISSUED' } }),
    ({ originalInvoiceId }) => originalInvoiceId,
  )
  const items = open.flatMap((bill): BillUnderTerms[] => {
    const plan = known.get(bill.id)
    if (!plan) return []
    return [
      {
        invoiceId: bill.id,
        invoiceNumber: bill.invoiceNumber,
        customerName: contacts(shop).find(bill.contactId)?.displayName ?? '',
        ...underTerms(shop, bill, { plan, today, notes: notes.get(bill.id) }),
      },
    ]
  })
  return {
    hasPlans: termPlans(shop).length > 0,
    items,
    totalDuePaise: items.reduce((sum, { balanceDuePaise }) => sum + balanceDuePaise, 0),
    totalEarlyDiscountPaise: items.reduce((sum, { discountPaise }) => sum + discountPaise, 0),
  }
}
