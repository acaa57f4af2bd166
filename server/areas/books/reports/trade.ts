import * as dues from '../../../core/reports/trade/dues'
import * as optical from '../../../core/reports/trade/optical'
import * as registers from '../../../core/reports/trade/registers'
import * as sales from '../../../core/reports/trade/sales'
import * as stock from '../../../core/reports/trade/stock'
import { tradeReports } from '../../../core/reports/trade/tradeReports'
import * as warranties from '../../../core/reports/trade/warranties'
import { area } from '../../../frame/area'
import { refuse } from '../../../frame/refusal'
import { may } from '../../../frame/rights'

/** Those of no single desk: a desk answers its own. */
export const answers = area({
  answers: {
    ...tradeReports({ ...sales, ...dues, ...stock, ...registers, ...warranties, ...optical }),

    'GET /insights/trade/{key}': may('reports.read', () =>
      refuse(404, 'NO_SUCH_REPORT', 'The shop has no such report.'),
    ),
  },
})
