import type { TradeKey } from './tradeKeys'
import type { TradeWords } from './tradeWords'

/** Every row of the Manage menu and every desk that a template may offer. */
const ROW_KEYS = [
  // The trades' own desks.
  'metalRates',
  'memberships',
  'delivery',
  'diamonds',
  'lab',
  'dental',
  'physio',
  'vet',
  'realty',
  'courier',
  'laundry',
  'travel',
  'recharge',
  'manpower',
  'amc',
  'empties',
  'warehouse',
  'dairy',
  'scrapBuy',
  'scrapSelf',
  'scrapSell',
  'mandi',
  'factory',
  'jobwork',
  'tiles',
  'chemicals',
  'mill',
  'projects',
  'salon',
  'rentals',
  'rooms',
  'tables',
  'kitchen',
  'restaurantSetup',
  'restaurantReports',
  'pharmacy',
  'garments',
  'garage',
  'autoFitment',
  'autoPartNumbers',
  'autoCommission',
  'autoClaims',
  'autoExchange',
  'loyalty',
  // Every day.
  'search',
  'docScan',
  'customers',
  'messages',
  // Selling.
  'estimates',
  'estimateDocs',
  'proformas',
  'salesOrders',
  'jobOrders',
  'lorryReceipts',
  'challans',
  'recurring',
  'priceLists',
  'creditNotes',
  'payments',
  // Stock.
  'inventory',
  'itemCategories',
  'stockPro',
  'godowns',
  'labels',
  'bulkEdit',
  // Money in and out.
  'purchases',
  'purchaseOrders',
  'suppliers',
  'customerGroups',
  'expenses',
  'banking',
  'reports',
  'collection',
  'customerSummary',
  'activity',
  'paymentInbox',
  'paymentGateway',
  'reminders',
  // Compliance and books.
  'caSuggestions',
  'gst',
  'gstCompliance',
  'documents',
  'complianceCentre',
  'securityCentre',
  'einvoice',
  'accounting',
  'loans',
  // Growth and settings.
  'grow',
  'store',
  'business',
  'team',
  'joinTeam',
  'modules',
  'printSettings',
  'alertSettings',
  'integrations',
  'taxSettings',
  'units',
  'serviceItems',
  'customFields',
  'mergeDuplicates',
  'recycleBin',
  'backup',
  'importShop',
  'dataTools',
  'devices',
  'myAccount',
  'oldBusiness',
  'caAccess',
  'help',
  'security',
  'signOut',
] as const

export type RowKey = (typeof ROW_KEYS)[number]

export type FeatureKey = 'tds' | 'overdueInterest' | 'expiry' | 'supplierReturn'

export const STOCK_TAB_ORDER = [
  'inout',
  'count',
  'reorder',
  'reports',
  'expiry',
  'serials',
] as const

export type StockTab = (typeof STOCK_TAB_ORDER)[number]

export interface TemplateSection {
  readonly rows: readonly RowKey[]
  readonly features: readonly FeatureKey[]
  readonly stockTabs: readonly StockTab[]
}

/** What a shop's screens offer, and the words they use. */
export interface ScreenTemplate extends TemplateSection {
  readonly key: TradeKey
  readonly label: string
  /** The first is what a new item starts with. */
  readonly units: readonly string[]
  /** Keys of modules and rows that are off. */
  readonly hiddenModules: readonly string[]
  readonly words: TradeWords
  /** Of a trade whose shops choose sections: then what stands in these counts, not the lists above. */
  readonly sections?: Readonly<Record<string, TemplateSection>>
}
