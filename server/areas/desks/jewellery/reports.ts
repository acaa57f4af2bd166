/*
 * Hands the jewellery reports module to tradeReports, which makes the answers.
 */
import * as reports from '#server/core/reports/trade/jewellery'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import { area } from '#server/frame/area'

export const answers = area({ answers: tradeReports(reports) })
