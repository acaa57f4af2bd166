/*
 * Answers the insight routes by reading the query, settling its defaults and handing over to one
 * report function in core. The export route runs five of the same reports, turns the result into a
 * table and sends it as a file. Both ways share the readers for days, grouping and limits, so a
 * file covers what the screen shows for the same query. All routes need the reports.read right.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { Days } from '#server/core/books/voucher'
import { daysAsked, monthOf } from '#server/core/figures/periods'
import { fileFormat } from '#server/core/reports/askedFile'
import { cashByMode } from '#server/core/reports/insights/cashByMode'
import { compareInsight } from '#server/core/reports/insights/compare'
import { customerActivity } from '#server/core/reports/insights/customerActivity'
import { discountInsight } from '#server/core/reports/insights/discounts'
import { partyBalances, partyTotals } from '#server/core/reports/insights/parties'
import { profitInsight } from '#server/core/reports/insights/profit'
import { saleBills } from '#server/core/reports/insights/saleBills'
import {
  cashTable,
  customersTable,
  discountTable,
  profitTable,
  topTable,
} from '#server/core/reports/insights/tables'
import { topInsight } from '#server/core/reports/insights/top'
import { ofShop, tableFile } from '#server/core/reports/tableFile'
import { area } from '#server/frame/area'
import { readInput, wholeNumber } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

type Query = Record<string, string | undefined>

/**
 * The defaults apply when the query leaves the choice out. They differ by report: profit is
 * grouped by item and discounts by bill.
 */
const profitBy = z.enum(['item', 'bill', 'party', 'category']).default('item')
const discountBy = z.enum(['bill', 'party', 'item']).default('bill')
const topOf = z.enum(['customers', 'items', 'suppliers']).default('customers')
const partiesOf = z.enum(['customers', 'suppliers']).default('customers')
const status = z.enum(['inactive', 'active', 'never']).default('inactive')

const daysOf = (shop: Shop, query: Query): Days => daysAsked(query, shop.db.now())

/** Beside the days before it, a month counts as far as it has gone. */
function soFar(shop: Shop, query: Query): Days {
  // An empty from or to counts as left out, because of ||. On 25 April with neither given, the
  // period is 1 to 25 April and not the full month. Both ends are filled in before daysAsked is
  // called, so 0 is passed where the present time would go.
  const today = indiaDay(shop.db.now())
  return daysAsked({ from: query.from || monthOf(today).from, to: query.to || today }, 0)
}

/**
 * Looks back 90 days unless told otherwise. Math.max lifts a zero to 1, so there is always at
 * least one day to look at.
 */
const quietDays = (query: Query): number => Math.max(1, wholeNumber(query.days, 90, 3650))
const howMany = (query: Query): number => Math.max(1, wholeNumber(query.n, 10, 500))

/**
 * Each entry turns the query into a table without a format, which the export adds. The keys have
 * to match the names in the view list below, which is what picks the entry.
 */
const VIEWS = {
  profit: (shop: Shop, query: Query) => {
    const by = readInput(profitBy, query.by)
    return profitTable(by, profitInsight(shop, daysOf(shop, query), by))
  },
  discounts: (shop: Shop, query: Query) => {
    const by = readInput(discountBy, query.by)
    return discountTable(by, discountInsight(shop, daysOf(shop, query), by))
  },
  top: (shop: Shop, query: Query) => {
    const kind = readInput(topOf, query.kind)
    return topTable(kind, topInsight(shop, daysOf(shop, query), kind, howMany(query)))
  },
  cash: (shop: Shop, query: Query) => cashTable(cashByMode(shop, daysOf(shop, query))),
  customers: (shop: Shop, query: Query) =>
    customersTable(readInput(status, query.status), customerActivity(shop, quietDays(query))),
}

/**
 * Has no default, unlike the choices above, so an export must name its report. To offer another
 * one, add it here and in VIEWS.
 */
const view = z.enum(['profit', 'discounts', 'top', 'cash', 'customers'])

/**
 * The comparison reads its days through soFar and the other dated routes through daysOf. The
 * customer activity takes a number of days back, and the party balances take no period at all.
 */
export const answers = area({
  answers: {
    'GET /insights/profit': may('reports.read', ({ shop, query }) =>
      profitInsight(shop, daysOf(shop, query), readInput(profitBy, query.by)),
    ),
    'GET /insights/discounts': may('reports.read', ({ shop, query }) =>
      discountInsight(shop, daysOf(shop, query), readInput(discountBy, query.by)),
    ),
    'GET /insights/top': may('reports.read', ({ shop, query }) =>
      topInsight(shop, daysOf(shop, query), readInput(topOf, query.kind), howMany(query)),
    ),
    'GET /insights/customer-activity': may('reports.read', ({ shop, query }) =>
      customerActivity(shop, quietDays(query)),
    ),
    'GET /insights/cash-by-mode': may('reports.read', ({ shop, query }) =>
      cashByMode(shop, daysOf(shop, query)),
    ),
    'GET /insights/compare': may('reports.read', ({ shop, query }) =>
      compareInsight(shop, soFar(shop, query)),
    ),
    'GET /insights/party-balances': may('reports.read', ({ shop, query }) =>
      partyBalances(shop, readInput(partiesOf, query.kind)),
    ),
    'GET /insights/party-totals': may('reports.read', ({ shop, query }) =>
      partyTotals(shop, daysOf(shop, query), readInput(partiesOf, query.kind)),
    ),
    'GET /insights/sale-bills': may('reports.read', ({ shop, query }) =>
      saleBills(shop, daysOf(shop, query)),
    ),
    'GET /insights/export': may(
      'reports.read',
      ({ shop, query }) =>
        tableFile(
          ofShop(shop, {
            ...VIEWS[readInput(view, query.report)](shop, query),
            format: readInput(fileFormat, query.format),
          }),
        ),
      (_, file) => file,
    ),
  },
})
