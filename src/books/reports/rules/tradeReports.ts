import { trk } from '#/i18n/tr'
import { REPORT_KEYS } from '#/trade/rules/tradeProfile'
import type { AreaReports, ReportInput, TradeReport } from './areaReports'
import { DESK_REPORTS } from './deskReports'

/** Those of no single desk. */
const GENERAL = {
  dailyKhata: { title: trk('Daily khata'), input: 'day' },
  warrantyRegister: { title: trk('Warranty register'), input: 'search' },
  batchStock: { title: trk('Batch stock'), input: 'none' },
  emiOwed: { title: trk('Money owed by financers'), input: 'none' },
  instalmentsDue: { title: trk('Instalments due'), input: 'none' },
  stockByPlace: { title: trk('Stock by showroom and godown'), input: 'none' },
  pesticideRegister: { title: trk('Pesticide sale register') },
  fertiliserRegister: { title: trk('Fertiliser sale register') },
  seedRegister: { title: trk('Seed sale register') },
  lensStock: { title: trk('Lens stock by power, index and coating'), input: 'none' },
  lensDue: { title: trk('Contact lenses due for replacement'), input: 'none' },
  tdsCerts: { title: trk('TDS certificates and 26AS') },
  othSalesman: { title: trk('Sales by salesman') },
  othRoute: { title: trk('Sales by route') },
  othSlab: { title: trk('Scheme and slab pricing') },
  whDuesRoute: { title: trk('Dues by route'), input: 'none' },
  whDuesSalesman: { title: trk('Dues by salesman'), input: 'none' },
} as const satisfies AreaReports['reports']

export type TradeReportKey = keyof typeof GENERAL | keyof typeof DESK_REPORTS

export const TRADE_REPORTS: Readonly<Record<TradeReportKey, TradeReport>> = {
  ...GENERAL,
  ...DESK_REPORTS,
}

const isTradeReport = (key: string): key is TradeReportKey => Object.hasOwn(TRADE_REPORTS, key)

export const TRADE_REPORT_KEYS = REPORT_KEYS.filter(isTradeReport)

/** Of the reports that a trade has, those that are told here, in the order of the catalogue. */
export const tradeReportsFor = (reports: readonly string[]): TradeReportKey[] =>
  TRADE_REPORT_KEYS.filter((key) => reports.includes(key))

export const reportInput = (key: TradeReportKey): ReportInput =>
  TRADE_REPORTS[key].input ?? 'period'
