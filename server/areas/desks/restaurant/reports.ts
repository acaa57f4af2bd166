import { z } from 'zod'
import { daysAsked } from '../../../core/figures/periods'
import { tradeReports } from '../../../core/reports/trade/tradeReports'
import { restaurantReport, VOID_INDEX } from '../../../core/restaurant/report'
import { reportFile } from '../../../core/restaurant/reportFile'
import { waiterSales } from '../../../core/restaurant/waiterSales'
import { area } from '../../../frame/area'
import { readInput } from '../../../frame/input'
import { may } from '../../../frame/rights'

export const answers = area({
  tables: VOID_INDEX,
  answers: {
    ...tradeReports({ waiterSales }),

    'GET /restaurant/reports': may('reports.read', ({ shop, query }) =>
      restaurantReport(shop, daysAsked(query, shop.db.now())),
    ),
    'GET /restaurant/reports/export': may(
      'reports.read',
      ({ shop, query }) => {
        const format = readInput(z.enum(['pdf', 'csv']), query.format)
        return reportFile(shop, daysAsked(query, shop.db.now()), format)
      },
      (_, file) => file,
    ),
  },
})
