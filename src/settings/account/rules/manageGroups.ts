/*
 * Describes a menu as plain data: an ordered list of groups, each with the rows that unfold under
 * it. Nothing is computed here. The fields tell the code that builds the menu what a row opens,
 * which trade word may replace a text, and which groups begin unfolded. The groups with desk:
 * true, from Jewellery to Restaurant, stand before Every day; the general ones follow, and two of
 * those, Sell and Your trade, count just some of their rows as a trade's work. Texts are wrapped
 * in trk once at load and left for tr to translate when they are drawn.
 */
import { trk } from '#/i18n/tr'
import type { GroupKey } from '#/trade/data/pictures'
import type { TradeWords } from '#/trade/rules/tradeWords'
import type { RowKey } from '#/trade/rules/screenTemplate'

/**
 * The key of a row and the key of a group are separate names, even where they look alike.
 * 'memberships' is both a group and its single row, 'business' is a group and also a row under
 * Settings, the group 'coldStore' holds 'warehouse', and the group 'jobWork' holds 'jobwork' with
 * a small w. Neither can be derived from the other. No row key occurs twice in MANAGE_GROUPS, so a
 * key points to one place in the menu. MenuCard looks for the key 'docScan' to put the AI gate
 * before that row.
 */
export interface ManageRow {
  /** The screen or the action that it opens. */
  readonly key: RowKey | 'posSettings'
  /**
   * Required even where a trade word may replace it. With vword it is what a trade without its own
   * word gets: 'Sales orders' stays unless the trade calls them something else. With word, as on
   * 'Returns (Credit Notes)', the trade's word is taken instead. No row below sets both, and most
   * set neither, so their text does not depend on the trade.
   */
  readonly label: string
  /** The trade's word takes the place of the label. */
  readonly word?: keyof TradeWords
  /** The same, only where the trade has a word of its own. */
  readonly vword?: keyof TradeWords
}

/**
 * Two fields speak for a group that begins unfolded: startsOpen holds for any shop, desk marks the
 * work of a trade. Jewellery sets both, Every day only startsOpen, Compliance neither. A desk list
 * names the rows that count: 2 of the 11 in Sell, 4 of the 9 in Your trade. Its entries should be
 * keys of the group's own rows, but the type accepts any row key, so a row that moves to another
 * group must take its entry along. After somebody has turned a group, useOpenGroups goes by that
 * and no longer by the start.
 */
export interface ManageGroup {
  /** By it the group has its picture. */
  readonly key: GroupKey
  /**
   * Best kept short, because MenuCard gives the head of a group a single line and cuts off the
   * rest, while the label of a row may wrap. The same text is what a screen reader says for the
   * head.
   */
  readonly title: string
  /**
   * Does for the title what word does for the label of a row. Stock is the one group that sets it,
   * and its rows are named separately: 'inventory' has the word 'items', the others keep their
   * labels. There is no vword for groups.
   */
  readonly word?: keyof TradeWords
  /** What people look for first is there without a touch. */
  readonly startsOpen?: boolean
  /** A trade's own work, all of it or these rows: it starts open, unless the shop has many such groups. */
  readonly desk?: true | readonly ManageRow['key'][]
  /**
   * MenuCard draws the rows it is given in their order, without sorting. Each group below has at
   * least one. Several trades can share a group, since every row has its own key: Loads and mill
   * holds 'tiles', 'chemicals' and 'mill'.
   */
  readonly rows: readonly ManageRow[]
}

/** A group is remembered as open by its place in this list: new ones go to the end. */
export const MANAGE_GROUPS: readonly ManageGroup[] = [
  {
    key: 'pellmark',
    title: trk('Pellmark'),
    startsOpen: true,
    rows: [{ key: 'posSettings', label: trk('POS settings') }],
  },
  {
    key: 'jewellery',
    title: trk('Jewellery'),
    startsOpen: true,
    desk: true,
    rows: [{ key: 'metalRates', label: trk('Rate board') }],
  },
  {
    key: 'memberships',
    title: trk('Memberships'),
    desk: true,
    rows: [{ key: 'memberships', label: trk('Members') }],
  },
  {
    key: 'delivery',
    title: trk('Daily delivery'),
    desk: true,
    rows: [{ key: 'delivery', label: trk("Today's delivery") }],
  },
  {
    key: 'diamonds',
    title: trk('Diamonds'),
    desk: true,
    rows: [{ key: 'diamonds', label: trk('Diamond parcels') }],
  },
  {
    key: 'clinic',
    title: trk('Clinic work'),
    desk: true,
    rows: [
      { key: 'lab', label: trk('Lab samples') },
      { key: 'dental', label: trk('Dental plans') },
      { key: 'physio', label: trk('Therapy plans') },
      { key: 'vet', label: trk('Animal plans') },
    ],
  },
  {
    key: 'realty',
    title: trk('Realty'),
    desk: true,
    rows: [{ key: 'realty', label: trk('Units') }],
  },
  {
    key: 'courier',
    title: trk('Courier'),
    desk: true,
    rows: [{ key: 'courier', label: trk('Courier parcels') }],
  },
  {
    key: 'laundry',
    title: trk('Laundry'),
    desk: true,
    rows: [{ key: 'laundry', label: trk('Laundry bags') }],
  },
  {
    key: 'travel',
    title: trk('Travel'),
    desk: true,
    rows: [{ key: 'travel', label: trk('Travel bookings') }],
  },
  {
    key: 'recharge',
    title: trk('Recharge'),
    desk: true,
    rows: [{ key: 'recharge', label: trk('Recharge and CSC') }],
  },
  {
    key: 'manpower',
    title: trk('Manpower'),
    desk: true,
    rows: [{ key: 'manpower', label: trk('Monthly bills') }],
  },
  {
    key: 'amc',
    title: trk('AMC'),
    desk: true,
    rows: [{ key: 'amc', label: trk('AMC contracts') }],
  },
  {
    key: 'empties',
    title: trk('Empties'),
    desk: true,
    rows: [{ key: 'empties', label: trk('Cylinders, cans and crates') }],
  },
  {
    key: 'coldStore',
    title: trk('Cold store'),
    desk: true,
    rows: [{ key: 'warehouse', label: trk('Storage lots') }],
  },
  {
    key: 'dairy',
    title: trk('Dairy'),
    desk: true,
    rows: [{ key: 'dairy', label: trk('Milk collection') }],
  },
  {
    key: 'scrap',
    title: trk('Scrap'),
    desk: true,
    rows: [
      { key: 'scrapBuy', label: trk('Buy scrap by weight') },
      { key: 'scrapSelf', label: trk('Reverse-charge self-invoices') },
      { key: 'scrapSell', label: trk('Sell scrap by weight') },
    ],
  },
  {
    key: 'mandi',
    title: trk('Mandi'),
    desk: true,
    rows: [{ key: 'mandi', label: trk('Arrivals, sales and pattis') }],
  },
  {
    key: 'factory',
    title: trk('Factory'),
    desk: true,
    rows: [{ key: 'factory', label: trk('Recipes and production') }],
  },
  {
    key: 'jobWork',
    title: trk('Job work'),
    desk: true,
    rows: [{ key: 'jobwork', label: trk('Job-work challans and ITC-04') }],
  },
  {
    key: 'loads',
    title: trk('Loads and mill'),
    desk: true,
    rows: [
      { key: 'tiles', label: trk('Tile loads and broker commission') },
      { key: 'chemicals', label: trk('Chemical loads and hazard register') },
      { key: 'mill', label: trk('Weighbridge, milling and grinding') },
    ],
  },
  {
    key: 'projects',
    title: trk('Projects'),
    desk: true,
    rows: [{ key: 'projects', label: trk('Projects') }],
  },
  {
    key: 'salon',
    title: trk('Salon'),
    desk: true,
    rows: [{ key: 'salon', label: trk('Today at the salon') }],
  },
  {
    key: 'rentals',
    title: trk('Rentals'),
    desk: true,
    rows: [{ key: 'rentals', label: trk('Rental bookings') }],
  },
  {
    key: 'rooms',
    title: trk('Rooms'),
    desk: true,
    rows: [{ key: 'rooms', label: trk('Room board') }],
  },
  {
    key: 'restaurant',
    title: trk('Restaurant'),
    desk: true,
    rows: [
      { key: 'tables', label: trk('Tables · take orders') },
      { key: 'kitchen', label: trk('Kitchen screen') },
      { key: 'restaurantSetup', label: trk('Set up tables & kitchen') },
      { key: 'restaurantReports', label: trk('Restaurant reports') },
    ],
  },
  {
    key: 'everyDay',
    title: trk('Every day'),
    startsOpen: true,
    rows: [
      { key: 'search', label: trk('Search everything') },
      { key: 'docScan', label: trk('Scan a supplier bill') },
      { key: 'customers', label: trk('Customers') },
      { key: 'messages', label: trk('Messages to customers') },
    ],
  },
  {
    key: 'sell',
    title: trk('Sell'),
    desk: ['jobOrders', 'lorryReceipts'],
    rows: [
      { key: 'estimates', label: trk('Quotations') },
      { key: 'estimateDocs', label: trk('Estimates') },
      { key: 'proformas', label: trk('Proforma invoices') },
      { key: 'salesOrders', label: trk('Sales orders'), vword: 'salesOrders' },
      { key: 'jobOrders', label: trk('Job orders') },
      { key: 'lorryReceipts', label: trk('Lorry receipts') },
      { key: 'challans', label: trk('Delivery challans'), vword: 'challans' },
      { key: 'recurring', label: trk('Recurring billing') },
      { key: 'priceLists', label: trk('Price lists') },
      { key: 'creditNotes', label: trk('Returns (Credit Notes)'), word: 'creditNote' },
      { key: 'payments', label: trk('Record Payment') },
    ],
  },
  {
    key: 'stock',
    title: trk('Stock'),
    word: 'stock',
    rows: [
      { key: 'inventory', label: trk('Items'), word: 'items' },
      { key: 'itemCategories', label: trk('Item categories') },
      { key: 'stockPro', label: trk('Stock tools') },
      { key: 'godowns', label: trk('Godowns') },
      { key: 'labels', label: trk('Print barcode labels') },
      { key: 'bulkEdit', label: trk('Change many items') },
    ],
  },
  {
    key: 'money',
    title: trk('Money in and out'),
    startsOpen: true,
    rows: [
      { key: 'purchases', label: trk('Purchases') },
      { key: 'purchaseOrders', label: trk('Purchase orders') },
      { key: 'suppliers', label: trk('Suppliers') },
      { key: 'customerGroups', label: trk('Customer groups') },
      { key: 'expenses', label: trk('Expenses') },
      { key: 'banking', label: trk('Cash & Bank') },
      { key: 'reports', label: trk('Reports') },
      { key: 'collection', label: trk('Payment Collection') },
      { key: 'customerSummary', label: trk('Customer summary') },
      { key: 'activity', label: trk('Billing activity') },
      { key: 'paymentInbox', label: trk('Payments received') },
      { key: 'paymentGateway', label: trk('Connect payments') },
      { key: 'reminders', label: trk('Payment reminders') },
    ],
  },
  {
    key: 'yourTrade',
    title: trk('Your trade'),
    desk: ['pharmacy', 'garments', 'garage', 'autoFitment'],
    rows: [
      { key: 'pharmacy', label: trk('Pharmacy · Schedule H, refills, expiry') },
      { key: 'garments', label: trk('Garments · commission, brands') },
      { key: 'garage', label: trk('Garage · service due, vehicle history') },
      { key: 'autoFitment', label: trk('Find part by vehicle') },
      { key: 'autoPartNumbers', label: trk('Part numbers') },
      { key: 'autoCommission', label: trk('Mechanics & commission') },
      { key: 'autoClaims', label: trk('Warranty & claims') },
      { key: 'autoExchange', label: trk('Old battery & tyre exchange') },
      { key: 'loyalty', label: trk('Loyalty & offers') },
    ],
  },
  {
    key: 'compliance',
    title: trk('Compliance'),
    rows: [
      { key: 'caSuggestions', label: trk('CA suggestions') },
      { key: 'gst', label: trk('GST & Compliance') },
      { key: 'gstCompliance', label: trk('GST due dates & filing') },
      { key: 'documents', label: trk('Licences & Documents') },
      { key: 'complianceCentre', label: trk('Compliance centre') },
      { key: 'securityCentre', label: trk('Security centre') },
      { key: 'einvoice', label: trk('E-Invoice & E-Way Bill') },
    ],
  },
  {
    key: 'business',
    title: trk('Business'),
    rows: [
      { key: 'accounting', label: trk('Accounting') },
      { key: 'loans', label: trk('Loan Accounts') },
    ],
  },
  {
    key: 'plans',
    title: trk('Plans'),
    rows: [
      { key: 'grow', label: trk('Grow Your Business') },
      { key: 'store', label: trk('Online Store') },
    ],
  },
  {
    key: 'settings',
    title: trk('Settings'),
    rows: [
      { key: 'business', label: trk('Your business') },
      { key: 'team', label: trk('Team & roles') },
      { key: 'joinTeam', label: trk('Join a team') },
      { key: 'modules', label: trk('Modules') },
      { key: 'printSettings', label: trk('Invoice & print') },
      { key: 'alertSettings', label: trk('Notifications') },
      { key: 'integrations', label: trk('Integrations') },
      { key: 'taxSettings', label: trk('Tax & preferences') },
      { key: 'units', label: trk('Units & conversions') },
      { key: 'serviceItems', label: trk('Services (SAC)') },
      { key: 'customFields', label: trk('Extra details on items & parties') },
      { key: 'mergeDuplicates', label: trk('Merge duplicates') },
      { key: 'recycleBin', label: trk('Recycle bin') },
      { key: 'backup', label: trk('Backup & restore') },
      { key: 'importShop', label: trk('Bring in my old shop') },
      { key: 'dataTools', label: trk('Data tools · import, check, recycle bin') },
      { key: 'devices', label: trk('Devices & sync') },
      { key: 'myAccount', label: trk('My Account') },
      { key: 'oldBusiness', label: trk('Bring back my old business') },
      { key: 'caAccess', label: trk('CA access') },
      { key: 'help', label: trk('Help & Support') },
      { key: 'security', label: trk('Login & security') },
      { key: 'signOut', label: trk('Sign out') },
    ],
  },
]
