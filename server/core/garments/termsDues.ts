import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import type { BillUnderTerms, TermsDues } from '#/desks/retail/garments/terms/client'
import type { Shop } from '../../frame/shop'
import type { OpenBill } from '../figures/dues'
import { billsAsked } from '../figures/owedInAll'
import { contacts } from '../parties/parties'
import { type PlanOfBill, plansOfBills, termPlans } from './termPlans'

function underTerms(bill: OpenBill, plan: PlanOfBill, today: string) {
  const { day, dueDay, daysLate, balanceDuePaise } = bill
  const { earlyDays, earlyBps } = plan
  const lastDay = earlyDays && earlyBps > 0 ? addDays(day, earlyDays) : null
  const earlyUntil = lastDay !== null && today <= lastDay ? lastDay : null
  const discountPaise = earlyUntil ? timesOver(balanceDuePaise, earlyBps, 10_000) : 0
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
  const items = open.flatMap((bill): BillUnderTerms[] => {
    const plan = known.get(bill.id)
    if (!plan) return []
    return [
      {
        invoiceId: bill.id,
        invoiceNumber: bill.invoiceNumber,
        customerName: contacts(shop).find(bill.contactId)?.displayName ?? '',
        ...underTerms(bill, plan, today),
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
