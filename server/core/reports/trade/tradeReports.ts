import type { TradeReport } from '#/books/reports/client'
import { TRADE_REPORTS, type TradeReportKey } from '#/books/reports/rules/tradeReports'
import { refuse } from '../../../frame/refusal'
import type { Shop } from '../../../frame/shop'
import * as dues from './dues'
import * as garments from './garments'
import * as jewellery from './jewellery'
import * as lorry from './lorry'
import * as optical from './optical'
import * as registers from './registers'
import * as sales from './sales'
import * as stock from './stock'
import type { Asked, Report } from './table'
import * as vehicleDeals from './vehicleDeals'
import * as vehicles from './vehicles'
import * as warranties from './warranties'

/** Each by the name under which it is asked for. A desk adds those that tell of its own work. */
const REPORTS: Partial<Record<TradeReportKey, Report>> = {
  ...sales,
  ...dues,
  ...stock,
  ...registers,
  ...warranties,
  ...garments,
  ...jewellery,
  ...lorry,
  ...optical,
  ...vehicles,
  ...vehicleDeals,
}

const isKey = (key: string): key is TradeReportKey => Object.hasOwn(TRADE_REPORTS, key)

export function tradeReportOf(shop: Shop, key: string, asked: Asked): TradeReport {
  const report = isKey(key) ? REPORTS[key] : undefined
  if (!isKey(key) || !report) {
    return refuse(404, 'NO_SUCH_REPORT', 'The shop has no such report.')
  }
  return { title: TRADE_REPORTS[key].title, ...report(shop, asked) }
}
