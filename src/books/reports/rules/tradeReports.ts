/*
 * Merges the trade reports of three sources into one table by key, and picks from it those that a
 * shop is offered. The order of keys is worked out once, when the module loads: the catalogue's
 * order first, then the reports of OWN_REPORTS. Choosing for a shop filters that list, so the
 * order of the arguments has no effect on the result.
 */
import { trk } from '#/i18n/tr'
import { REPORT_KEYS } from '#/trade/rules/tradeProfile'
import { areaReports, type ReportInput, type TradeReport } from './areaReports'
import { DESK_REPORTS, OWN_REPORTS } from './deskReports'

/** Those of no single desk. */
const GENERAL = areaReports({
  reports: {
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
  },
}).reports

/**
 * On an equal key the later spread wins, so a key should stand in one of the three sources.
 */
const ALL = { ...GENERAL, ...DESK_REPORTS, ...OWN_REPORTS }

export type TradeReportKey = keyof typeof ALL

export const TRADE_REPORTS: Readonly<Record<TradeReportKey, TradeReport>> = ALL

/**
 * Object.hasOwn keeps inherited names such as 'toString' from passing as report keys.
 */
const isTradeReport = (key: string): key is TradeReportKey => Object.hasOwn(TRADE_REPORTS, key)

/**
 * These are offered by the desks in the shop's menu; the others by the trade's own list of
 * reports.
 */
const ownKeys = Object.keys(OWN_REPORTS).filter(isTradeReport)
const catalogue: readonly string[] = REPORT_KEYS

/**
 * Catalogue keys without an entry in TRADE_REPORTS drop out here.
 */
export const TRADE_REPORT_KEYS = [...catalogue.filter(isTradeReport), ...ownKeys]

/**
 * Of the reports that a trade has, those that are told here, in the order of the catalogue.
 *
 * @param menu the desks that the shop has: some bring reports along
 */
export const tradeReportsFor = (
  reports: readonly string[],
  menu: readonly string[] = [],
): TradeReportKey[] =>
  TRADE_REPORT_KEYS.filter((key) =>
    ownKeys.includes(key)
      ? menu.includes(TRADE_REPORTS[key].desk?.name ?? '')
      : reports.includes(key),
  )

/**
 * An entry that names no input counts as one for a period.
 */
export const reportInput = (key: TradeReportKey): ReportInput =>
  TRADE_REPORTS[key].input ?? 'period'
