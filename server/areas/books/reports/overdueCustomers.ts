/*
 * Lists the customers whose payment is late, the longest first, for one route open to those with
 * the reports.read right. It starts from what all parties owe, sets aside recent bills that were
 * given no day to pay by, and works out each customer's debt again without them.
 */
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import type { OverdueCustomer } from '#/books/reports/client'
import { hasDueDay, longestLateFirst, type OpenBill } from '#server/core/figures/dues'
import { owedInAll, owedOn } from '#server/core/figures/owedInAll'
import { languageOfParty } from '#server/core/messages/spokenTo'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { wholeNumber } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * Five customers unless the query asks for more, and at most 100.
 */
export const answers = area({
  answers: {
    'GET /insights/overdue-customers': may('reports.read', ({ shop, query }) => ({
      rows: overdueCustomers(shop, wholeNumber(query.limit, 5, 100)),
    })),
  },
})

/**
 * Compared with >, so a bill of 1 April still waits on 1 May, 30 days on, and counts from 2 May.
 */
const A_MONTH = 30

/** Of these bills, those for which somebody set their own day to pay by. */
function dueAtOnce(shop: Shop, bills: readonly OpenBill[]): ReadonlySet<string> {
  // The ids travel as one JSON text, so a single parameter serves a list of any length. A dueDate
  // that is absent and one that is null both read as NULL here.
  const rows = shop.whole.rows<{ id: string }>(
    `SELECT id FROM records WHERE business_id = :business AND kind = 'invoice'
       AND id IN (SELECT value FROM json_each(:ids)) AND json_extract(data, '$.dueDate') IS NOT NULL`,
    { ids: JSON.stringify(bills.map(({ id }) => id)) },
  )
  return new Set(rows.map(({ id }) => id))
}

/** The longest overdue first. Whoever was named no day is not late the next morning, but after a month. */
function overdueCustomers(shop: Shop, limit: number): OverdueCustomer[] {
  const today = indiaDay(shop.db.now())
  const late = owedInAll(shop).filter(({ overduePaise }) => overduePaise > 0)
  // Where no number of days comes back, the bill counts as not old and so may wait.
  const isOld = ({ day }: OpenBill) => (daysBetween(day, today) ?? 0) > A_MONTH
  const fresh = late.flatMap(({ bills }) =>
    bills.filter((bill) => bill.daysLate > 0 && !hasDueDay(bill) && !isOld(bill)),
  )
  const named = dueAtOnce(shop, fresh)
  const waits = new Set(fresh.flatMap(({ id }) => (named.has(id) ? [] : id)))
  // Worked out anew because a customer may owe nothing overdue once the waiting bills are gone;
  // the second filter drops those. Sorting and cutting come after that, or such customers would
  // use up places within the limit.
  return late
    .flatMap(({ contactId, bills, openingPaise }) =>
      owedOn(
        shop,
        contactId,
        bills.filter(({ id }) => !waits.has(id)),
        openingPaise,
      ),
    )
    .filter(({ overduePaise }) => overduePaise > 0)
    .toSorted(longestLateFirst)
    .slice(0, limit)
    .map(({ contactId, overduePaise, daysLate, bills }) => {
      const party = contacts(shop).find(contactId)
      return {
        contactId,
        name: party?.displayName ?? '',
        phone: party?.phone ?? null,
        overduePaise,
        daysOverdue: daysLate,
        invoiceCount: bills.filter((bill) => bill.daysLate > 0).length,
        lang: languageOfParty(shop, contactId),
      }
    })
}
