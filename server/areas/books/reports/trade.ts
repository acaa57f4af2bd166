import { z } from 'zod'
import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { daysAsked } from '../../../core/figures/periods'
import { tradeReportOf } from '../../../core/reports/trade/tradeReports'
import { area } from '../../../frame/area'
import { readInput } from '../../../frame/input'
import { may } from '../../../frame/rights'

const view = z.enum(['sales', 'stock', 'out']).default('sales')

export const answers = area({
  answers: {
    'GET /insights/trade/{key}': may('reports.read', ({ shop, params, query }) => {
      const now = shop.db.now()
      return tradeReportOf(shop, params.key, {
        days: daysAsked(query, now),
        day: query.date && isIsoDate(query.date) ? query.date : indiaDay(now),
        search: (query.q ?? '').trim().toUpperCase(),
        view: readInput(view, query.view),
      })
    }),
  },
})
