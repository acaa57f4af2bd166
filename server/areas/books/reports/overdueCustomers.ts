import type { OverdueCustomer } from '#/books/reports/client'
import { owedInAll } from '#server/core/figures/owedInAll'
import { languageOfParty } from '#server/core/messages/spokenTo'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { wholeNumber } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

export const answers = area({
  answers: {
    'GET /insights/overdue-customers': may('reports.read', ({ shop, query }) => ({
      rows: overdueCustomers(shop, wholeNumber(query.limit, 5, 100)),
    })),
  },
})

/** The longest overdue first. */
const overdueCustomers = (shop: Shop, limit: number): OverdueCustomer[] =>
  owedInAll(shop)
    .filter(({ overduePaise }) => overduePaise > 0)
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
