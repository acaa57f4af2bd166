import { keepsStock } from '../rules/keepsStock'
import {
  type FeatureKey,
  type RowKey,
  type ScreenTemplate,
  STOCK_TAB_ORDER,
  type StockTab,
  type TemplateSection,
} from '../rules/screenTemplate'
import type { TradeKey } from '../rules/tradeKeys'
import type { DocKind } from '../rules/tradeProfile'
import { PROFILES } from './profiles'
import { SECTION_WORDS } from './sections'
import type { SectionScreens, TradeScreens } from './trade'
import { TRADES } from './trades'
import { TRADE_WORDS } from './words'

/** The row under which each kind of document is kept: a trade that makes it shows the row. */
const ROW_OF_DOC = {
  quotation: 'estimates',
  estimate: 'estimateDocs',
  proforma: 'proformas',
  salesOrder: 'salesOrders',
  challan: 'challans',
  creditNote: 'creditNotes',
  jobOrder: 'jobOrders',
  purchaseBill: 'purchases',
  purchaseOrder: 'purchaseOrders',
  consignmentNote: 'lorryReceipts',
  contractProject: 'projects',
  rental: 'rentals',
  roomStay: 'rooms',
  mandi: 'mandi',
} as const satisfies Partial<Record<DocKind, RowKey>>

/** A shop's GST registration may hide these, so every trade lists them. */
const GST_ROWS = ['gst', 'gstCompliance', 'einvoice'] as const satisfies readonly RowKey[]

const STOCK_ROWS = [
  'itemCategories',
  'stockPro',
  'godowns',
  'bulkEdit',
] as const satisfies readonly RowKey[]

const uniq = <T>(list: readonly T[]): T[] => [...new Set(list)]

/** What follows from the documents and items of a trade, after what its desks add. */
function screensOf(
  trade: TradeKey,
  sections: readonly string[],
  added: readonly SectionScreens[],
): TemplateSection {
  const { sections: parts = {}, ...own } = PROFILES[trade]
  const bearers = [own, ...sections.flatMap((code) => parts[code] ?? [])]
  const docs = bearers.flatMap((one) => one.docs ?? [])
  const itemBlocks = bearers.flatMap((one) => one.itemBlocks ?? [])
  const documentRows = Object.entries(ROW_OF_DOC)
    .filter(([kind]) => docs.some((doc) => doc === kind))
    .map(([, row]) => row)
  const stockRows = [
    ...STOCK_ROWS,
    ...(itemBlocks.includes('barcode') ? (['labels'] as const) : []),
  ]
  const features: FeatureKey[] = [
    // Bills, payments and expenses ask for it in every trade.
    'tds',
    ...(itemBlocks.includes('batch') ? (['expiry'] as const) : []),
    ...(docs.includes('supplierDebitNote') ? (['supplierReturn'] as const) : []),
  ]
  const tabs: Readonly<Record<StockTab, boolean>> = {
    inout: true,
    count: true,
    reorder: itemBlocks.includes('stockRule'),
    reports: true,
    expiry: itemBlocks.includes('batch'),
    serials: itemBlocks.includes('serial'),
  }
  return {
    rows: uniq<RowKey>([
      ...added.flatMap(({ rows = [] }) => rows),
      ...documentRows,
      ...(keepsStock(trade) ? stockRows : []),
      ...GST_ROWS,
    ]),
    features: uniq([...added.flatMap(({ features = [] }) => features), ...features]),
    stockTabs: keepsStock(trade) ? STOCK_TAB_ORDER.filter((tab) => tabs[tab]) : [],
  }
}

function templateOf(trade: TradeKey, screens: TradeScreens): ScreenTemplate {
  const codes = (SECTION_WORDS[trade] ?? []).map(({ code }) => code)
  const sections = codes.map((code) => [
    code,
    screensOf(trade, [code], [screens.sections?.[code] ?? {}, screens]),
  ])
  return {
    ...screensOf(trade, [], [screens]),
    key: trade,
    label: screens.label,
    units: PROFILES[trade].units,
    hiddenModules: screens.hiddenModules ?? [],
    words: TRADE_WORDS[trade],
    ...(codes.length > 0 && { sections: Object.fromEntries(sections) }),
  }
}

export const TEMPLATES = Object.fromEntries(
  Object.entries(TRADES).map(([key, { screens }]) => [key, templateOf(key as TradeKey, screens)]),
) as Readonly<Record<TradeKey, ScreenTemplate>>

/** The template of a shop whose trade is not known, or not in the table. */
export const OTHER = TEMPLATES.other

/** GST rates in force, for trades without a list of their own. */
export const GST_SLABS_BPS: readonly number[] = [0, 25, 150, 300, 500, 1800, 4000]
