/*
 * Turns report functions into answers to GET requests, a route for each key it is given. An answer
 * stands behind the right 'reports.read'; when called, it reads the query into an Asked, runs the
 * report on the shop and puts the title before the table.
 */
import { z } from 'zod'
import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import type { TradeReport } from '#/books/reports/client'
import { TRADE_REPORTS, type TradeReportKey } from '#/books/reports/rules/tradeReports'
import type { Answer, Call } from '#server/frame/area'
import { readInput } from '#server/frame/input'
import { may } from '#server/frame/rights'
import { daysAsked } from '../../figures/periods'
import type { Asked, Report } from './table'

const view = z.enum(['sales', 'stock', 'out']).default('sales')

/**
 * A missing or malformed date falls back to today in India instead of refusing the call. The
 * search is trimmed and put in capitals, " ab12 " becoming "AB12", so a report has to compare it
 * with text in capitals.
 */
const askedIn = ({ shop, query }: Call): Asked => ({
  days: daysAsked(query, shop.db.now()),
  day: query.date && isIsoDate(query.date) ? query.date : indiaDay(shop.db.now()),
  search: (query.q ?? '').trim().toUpperCase(),
  view: readInput(view, query.view),
})

type Address<Key extends TradeReportKey> = `GET /insights/trade/${Key}`

/**
 * The answers of an area's own reports, by the names under which they are asked for:
 *
 *     answers: {
 *       ...tradeReports({ roomRevenue, roomOccupancy }),
 */
export const tradeReports = <Key extends TradeReportKey>(reports: {
  readonly [Name in Key]: Report
}): { [Route in Address<Key>]: Answer } =>
  Object.fromEntries(
    (Object.keys(reports) as Key[]).map((key) => [
      `GET /insights/trade/${key}`,
      may('reports.read', (call): TradeReport => ({
        title: TRADE_REPORTS[key].title,
        ...reports[key](call.shop, askedIn(call)),
      })),
    ]),
  ) as { [Route in Address<Key>]: Answer }
