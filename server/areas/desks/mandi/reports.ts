/*
 * Answers the desk's questions about mandi trade: summary, registers, ageing, pattis due,
 * commission and the statements of one farmer or buyer. The routes here only read, and all need
 * the same right, `reports.read`. Most turn the query into filters with `filtersIn` and pass them
 * with the shop to a core report, so one query means the same to each of these.
 */
import { arrivalRegister, produceDaily, saleRegister } from '#server/core/mandi/reports/registers'
import { filtersIn } from '#server/core/mandi/reports/read'
import { buyerStatement, farmerStatement } from '#server/core/mandi/reports/statements'
import { commissionByProduce } from '#server/core/mandi/reports/commissionEarned'
import { reportFigures } from '#server/core/mandi/reports/summary'
import { ageing, pattisDue } from '#server/core/mandi/reports/waiting'
import { area } from '#server/frame/area'
import { wholeNumber } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * The days ahead that are given to `wholeNumber` along with the query's own number; whatever comes
 * back is raised to at least 1, so a 0 becomes 1.
 */
const A_WEEK = 7

/**
 * Ageing alone takes nothing from the query, so a filter sent with it has no effect.
 */
export const answers = area({
  answers: {
    'GET /mandi/reports': may('reports.read', ({ shop, query }) =>
      reportFigures(shop, filtersIn(shop, query)),
    ),
    'GET /mandi/sale-register': may('reports.read', ({ shop, query }) =>
      saleRegister(shop, filtersIn(shop, query)),
    ),
    'GET /mandi/arrival-register': may('reports.read', ({ shop, query }) =>
      arrivalRegister(shop, filtersIn(shop, query)),
    ),
    'GET /mandi/produce-daily': may('reports.read', ({ shop, query }) =>
      produceDaily(shop, filtersIn(shop, query)),
    ),
    'GET /mandi/ageing': may('reports.read', ({ shop }) => ageing(shop)),
    'GET /mandi/pattis-due': may('reports.read', ({ shop, query }) =>
      pattisDue(shop, Math.max(1, wholeNumber(query.days, A_WEEK, 366))),
    ),
    'GET /mandi/commission-by-produce': may('reports.read', ({ shop, query }) =>
      commissionByProduce(shop, filtersIn(shop, query)),
    ),
    'GET /mandi/statements/farmer/{id}': may('reports.read', ({ shop, params, query }) =>
      farmerStatement(shop, params.id, filtersIn(shop, query)),
    ),
    'GET /mandi/statements/buyer/{id}': may('reports.read', ({ shop, params, query }) =>
      buyerStatement(shop, params.id, filtersIn(shop, query)),
    ),
  },
})
