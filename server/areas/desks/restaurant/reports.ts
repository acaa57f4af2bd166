/*
 * Answers the requests for the restaurant's report, on screen or as a file, and adds the waiters'
 * sales to the trade reports. Both routes read the period from the query against the shop's clock,
 * so screen and file cover the same days for the same query.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { daysAsked } from '#server/core/figures/periods'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import { restaurantReport, VOID_INDEX } from '#server/core/restaurant/report'
import { reportFile } from '#server/core/restaurant/reportFile'
import { waiterSales } from '#server/core/restaurant/waiterSales'
import { area } from '#server/frame/area'
import { readInput } from '#server/frame/input'
import { may } from '#server/frame/rights'

export const answers = area({
  tables: VOID_INDEX,
  answers: {
    ...tradeReports({ waiterSales }),

    'GET /restaurant/reports': may('reports.read', ({ shop, query }) =>
      restaurantReport(shop, daysAsked(query, shop.db.now())),
    ),
    'GET /restaurant/reports/export': may(
      'reports.read',
      async ({ shop, query }) => {
        // Anything but `pdf` or `csv`, also a missing format, is refused before figures are
        // gathered.
        const format = readInput(z.enum(['pdf', 'csv']), query.format)
        const language = await languageOf(query.lang)
        return reportFile(shop, daysAsked(query, shop.db.now()), format, language)
      },
      (_, file) => file,
    ),
  },
})
