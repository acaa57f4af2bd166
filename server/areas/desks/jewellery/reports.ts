import * as reports from '../../../core/reports/trade/jewellery'
import { tradeReports } from '../../../core/reports/trade/tradeReports'
import { area } from '../../../frame/area'

export const answers = area({ answers: tradeReports(reports) })
