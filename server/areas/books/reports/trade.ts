import { OLD_BILL_INDEX } from '#server/core/reports/trade/billFacts'
import * as dues from '#server/core/reports/trade/dues'
import * as optical from '#server/core/reports/trade/optical'
import * as registers from '#server/core/reports/trade/registers'
import * as sales from '#server/core/reports/trade/sales'
import * as stock from '#server/core/reports/trade/stock'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import * as warranties from '#server/core/reports/trade/warranties'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'

/** Those of no single desk: a desk answers its own. */
export const answers = area({
  tables: OLD_BILL_INDEX,

  answers: {
    ...tradeReports({ ...sales, ...dues, ...stock, ...registers, ...warranties, ...optical }),

    'GET /insights/trade/{key}': may('reports.read', () =>
      refuse(404, 'NO_SUCH_REPORT', 'The shop has no such report.'),
    ),
  },
})
