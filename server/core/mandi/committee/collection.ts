/*
 * Lists the buyers with open bills of produce, with what is overdue, what falls due today and the
 * interest on it. Open bills are narrowed to mandi bills and grouped by buyer, and interest is
 * joined to them by invoice id. The grand totals are summed from the finished buyers, so they
 * agree with the list.
 */
import { sumOf } from '#/billing/sumOf'
import type { CollectionList } from '#/desks/mandi/types/committee'
import type { Shop } from '#server/frame/shop'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { bills } from '../../bills/bills'
import { interestOverdue } from '../../books/lateInterest'
import { billsAsked } from '../../figures/owedInAll'
import { contacts } from '../../parties/parties'

/** Who owes on bills of produce, whoever owes longest first. The interest is that of the shop's own books. */
export function collectionList(shop: Shop): CollectionList {
  const { asOf, defaultRateBps, parties: late } = interestOverdue(shop)
  // Interest by invoice id; a bill that is not in it counts as 0 below.
  const interest = new Map(
    late.flatMap(({ invoices }) => invoices.map((one) => [one.invoiceId, one.interestPaise])),
  )
  const open = billsAsked(shop).filter(({ id }) => isMandiBill(bills(shop).find(id)?.origin))
  const parties = [...Map.groupBy(open, ({ contactId }) => contactId)].map(([contactId, own]) => {
    const buyer = contacts(shop).get(contactId)
    // A rate of 0 is still the buyer's own, which is why the type is tested below and not whether
    // it is truthy.
    const ownRate = buyer['interestRateBps']
    // A bill not yet due has negative daysLate: at -3 it is in neither list, yet still counts in
    // duePaise.
    const [overdue, dueToday] = [
      own.filter(({ daysLate }) => daysLate > 0),
      own.filter(({ daysLate }) => daysLate === 0),
    ]
    const owed = (some: typeof own) => sumOf(some, ({ balanceDuePaise }) => balanceDuePaise)
    return {
      buyerName: buyer.displayName,
      phone: buyer.phone || null,
      collectToday: overdue.length + dueToday.length > 0,
      overduePaise: owed(overdue),
      dueTodayPaise: owed(dueToday),
      duePaise: owed(own),
      interestPaise: sumOf(own, ({ id }) => interest.get(id) ?? 0),
      oldestDays: Math.max(0, ...own.map(({ daysLate }) => daysLate)),
      creditLimitPaise: buyer.creditLimitPaise ?? null,
      rateBps: typeof ownRate === 'number' ? ownRate : defaultRateBps,
      rateSource: typeof ownRate === 'number' ? ('party' as const) : ('shop' as const),
      bills: own.map(({ id, invoiceNumber, dueDay, daysLate, balanceDuePaise }) => ({
        number: invoiceNumber,
        dueDate: dueDay,
        daysOverdue: Math.max(0, daysLate),
        balanceDuePaise,
        interestPaise: interest.get(id) ?? 0,
      })),
    }
  })
  // Buyers equally late keep the order in which their bills were read.
  return {
    asOf,
    defaultRateBps,
    parties: parties.toSorted((a, b) => b.oldestDays - a.oldestDays),
    totals: {
      overduePaise: sumOf(parties, (party) => party.overduePaise),
      dueTodayPaise: sumOf(parties, (party) => party.dueTodayPaise),
      interestPaise: sumOf(parties, (party) => party.interestPaise),
      duePaise: sumOf(parties, (party) => party.duePaise),
    },
  }
}
