/*
 * Works out what each kind of shop calls things. One full set of general words lies underneath,
 * and a trade's own words are laid over it, so a lookup finds a text for each key. Two trades need
 * more than one voice: an automobile shop that sells only vehicles, and a services shop, whose
 * examples depend on the work that leads. The tables are built once, when the module loads, and
 * later ones read earlier ones, so their order matters. The phrase lists at the end let the test
 * look these extra texts up in the dictionaries.
 */
import type { EnrolWords, TradeWords } from '../rules/tradeWords'
import type { TradeKey } from '../rules/tradeKeys'
import { TRADES } from './trades'

/** The general shop's words; what a trade does not call by its own name stays as here. */
const GENERAL_WORDS: TradeWords = {
  items: 'Items',
  stock: 'Stock',
  item: 'Item',
  addItem: 'Add item',
  editItem: 'Edit item',
  saveItem: 'Save item',
  importItems: 'Import items',
  searchItems: 'Search items',
  totalItems: 'Total items',
  emptyItems: 'Your item list is empty',
  emptyItemsBody:
    'Add each item once, with its price and HSN, and it is ready every time you bill.',
  addFirstItem: 'Add an item',
  itemsSubtitle: 'Everything you sell, with live stock, GST rate and HSN.',
  itemExample: 'e.g. Steel bottle, 1 litre · HSN 7323 · ₹350',
  aliasExample: 'bottle, thermos',
  aliasHelp:
    'What customers also call it — "thermos" for a steel bottle. Search and voice find it by these too.',
  creditNote: 'Returns (Credit Notes)',
  returnForm: 'Sales return',
  returnTile: 'Return',
  returnsAbout: 'Goods back from a customer, money owed to them.',
  noReturns: 'No returns yet',
  noReturnsBody: 'When a customer brings something back, raise a return against its bill.',
  newReturn: '+ New return',
  salesOrders: 'Sales orders',
  newSalesOrder: '+ New sales order',
  noSalesOrders: 'No sales orders yet',
  salesOrderNo: 'Sales order {0}',
  salesOrderExample: 'e.g. 20 chairs for Ramesh Patel · deliver by Monday',
  challans: 'Delivery challans',
  newChallan: 'New challan',
  estimateAbout:
    'A price for the customer, before the bill. Not a bill. An accepted one becomes an invoice without being retyped.',
  estimateExample: 'e.g. Estimate for a steel rack with fitting · valid 7 days',
  quotationExample: 'e.g. Quotation for 50 bottles with your logo · valid 15 days',
  serviceItemsEmpty: 'Add what you charge for beside your goods — delivery, fitting, repair.',
  customers: 'Customers',
  suppliers: 'Suppliers',
  collection: 'Payment Collection',
  partyAdd: 'Add customer',
  partyNone: 'No customers yet',
  partyFirst: 'Add a customer to keep their bills, their payments and what they still owe.',
  partyOne: 'Customer',
  partyNameLabel: 'Customer name',
}

/**
 * The trade's words are spread second, so they win: kirana gets its own "Advance orders" for
 * `salesOrders` and keeps "Items" for `items`. A key should be left out, not set to `undefined`,
 * which would cover the general text. `Object.fromEntries` forgets which keys it was given, hence
 * the cast; that no trade is missing is ensured by the type of `TRADES`.
 */
export const TRADE_WORDS = Object.fromEntries(
  Object.entries(TRADES).map(([key, { words }]) => [key, { ...GENERAL_WORDS, ...words }]),
) as Readonly<Record<TradeKey, TradeWords>>

/**
 * Laid straight over the general words and not over those of the automobile trade, so nothing that
 * trade says about parts comes through. The keys left out, `serviceItemsEmpty` and those for
 * customers, suppliers and collection, stay general. Being `Partial`, this set gives no type error
 * when a new general word is not repeated here.
 */
const VEHICLE_WORDS = {
  items: 'Vehicles',
  creditNote: 'Returns & cancellations',
  stock: 'Vehicles & Stock',
  item: 'Vehicle',
  addItem: 'Add vehicle',
  editItem: 'Edit vehicle',
  saveItem: 'Save vehicle',
  importItems: 'Import vehicles',
  searchItems: 'Search vehicles',
  totalItems: 'Total vehicles',
  emptyItems: 'Your vehicle list is empty',
  addFirstItem: 'Add a vehicle',
  itemsSubtitle:
    'Vehicle models and accessories, with live stock by chassis, GST rate, HSN and warranty.',
  emptyItemsBody:
    'Add each vehicle model once, with its HSN and warranty, and it is ready every time you book or bill.',
  noReturnsBody:
    'When a booking is cancelled or a vehicle comes back, raise a return against its bill.',
  newReturn: '+ New vehicle return',
  returnForm: 'Vehicle return',
  returnTile: 'Vehicle return',
  returnsAbout:
    'Vehicles back from a customer (booking cancelled or loan rejected), money owed to them.',
  noReturns: 'No vehicle returns yet',
  salesOrders: 'Bookings',
  newSalesOrder: '+ New Booking',
  noSalesOrders: 'No bookings yet',
  salesOrderNo: 'Booking {0}',
  salesOrderExample: 'e.g. Activa 6G, black, booked by Ramesh Patel · deliver by Monday',
  challans: 'Delivery Notes',
  newChallan: 'New Delivery Note',
  itemExample: 'e.g. Honda Activa 6G · HSN 8711 · ₹82,000',
  estimateAbout:
    'A price for the vehicle, before the booking. Not a bill. An accepted one becomes an invoice without being retyped.',
  aliasExample: 'Activa, scooter',
  aliasHelp:
    'What customers also call it — "Activa" for the Honda Activa 6G. Search and voice find it by these too.',
  estimateExample: 'e.g. Estimate for the on-road price of an Activa 6G · valid 7 days',
  quotationExample: 'e.g. Quotation for an Activa 6G with a helmet and insurance · valid 7 days',
} as const satisfies Partial<TradeWords>

/** An automobile shop that only sells vehicles speaks like a dealer, not like a parts counter. */
export const VEHICLE_ONLY_WORDS: TradeWords = { ...GENERAL_WORDS, ...VEHICLE_WORDS }

/**
 * The four texts that change with the leading work. Each lead must give all four, since the type
 * has no optional key, and so none of them falls back to the wording of another trade. A key added
 * here must also be added by hand to `SERVICES_MIXED_WORDS`: the spread there already fills it
 * from services, so the compiler would not notice.
 */
type LeadWords = Pick<
  TradeWords,
  'estimateExample' | 'quotationExample' | 'serviceItemsEmpty' | 'estimateAbout'
>

/** What a services shop says where one kind of work leads. */
export const SERVICES_LEAD_WORDS = {
  gym: {
    estimateExample: 'e.g. Estimate for a 3-month membership with a trainer · valid 7 days',
    quotationExample: 'e.g. Quotation for a corporate gym tie-up · valid 15 days',
    serviceItemsEmpty:
      'Add what you charge for beside the membership plans — a day pass, a trainer session, a locker.',
    estimateAbout:
      'A price for the membership or service, before the member joins. Not a bill. An accepted one becomes an invoice without being retyped.',
  },
  coaching: {
    estimateExample: 'e.g. Estimate for a one-year JEE course · valid 7 days',
    quotationExample: 'e.g. Quotation for a school tie-up, 40 students · valid 15 days',
    serviceItemsEmpty:
      'Add what you charge for beside the fee plans — a test series, study material, an exam fee.',
    estimateAbout:
      'A price for the course or service, before the student joins. Not a bill. An accepted one becomes an invoice without being retyped.',
  },
  subscription: {
    estimateExample: 'e.g. Estimate for a new 100 Mbps connection · valid 7 days',
    quotationExample: 'e.g. Quotation for broadband for 20 flats · valid 15 days',
    serviceItemsEmpty:
      'Add what you charge for beside the monthly plans — installation, a set-top box, a reconnection.',
    estimateAbout:
      'A price for the connection or service, before the work. Not a bill. An accepted one becomes an invoice without being retyped.',
  },
  rental: {
    estimateExample: 'e.g. Estimate for a 20 x 20 tent for 2 days · valid 7 days',
    quotationExample: 'e.g. Quotation for 200 chairs for a wedding · valid 15 days',
    serviceItemsEmpty:
      'Add the things you rent out and what you charge for — a tent, a chair, transport.',
    estimateAbout:
      'A price for the hire, before it goes out. Not a bill. An accepted one becomes an invoice without being retyped.',
  },
} as const satisfies Record<string, LeadWords>

/**
 * Retail's finished words, with the general ones filled in, so the four texts taken from it below
 * are there even if retail does not name them. It must come after `TRADE_WORDS`.
 */
const mixed = TRADE_WORDS.retail

/** Several kinds of work lead: nobody's examples fit, so the shop speaks of goods and services. */
export const SERVICES_MIXED_WORDS: TradeWords = {
  ...TRADE_WORDS.services,
  estimateExample: mixed.estimateExample,
  quotationExample: mixed.quotationExample,
  serviceItemsEmpty: mixed.serviceItemsEmpty,
  estimateAbout: mixed.estimateAbout,
}

/**
 * Four leads with four texts each, put in one flat list, with a text shared by two leads kept
 * once. The mixed words need no list like this, because their texts come from the retail and
 * services entries of `TRADE_WORDS`, which the test reads already.
 */
export const SERVICES_LEAD_PHRASES: readonly string[] = [
  ...new Set(Object.values(SERVICES_LEAD_WORDS).flatMap((words) => Object.values(words))),
]

/**
 * Taken from the merged words, so general texts are in it as well. Repeats stay: "Vehicle return"
 * is there twice, from `returnForm` and `returnTile`. That does no harm in the test, which removes
 * repeats from what it finds missing.
 */
export const VEHICLE_ONLY_PHRASES: readonly string[] = Object.values(VEHICLE_ONLY_WORDS)

/**
 * What a shop that enrols people calls them and their plans. There is no entry for `rental`,
 * though it has lead words above, and `as const satisfies` keeps the three keys exact, so asking
 * for `ENROL_WORDS.rental` is a type error. The test looks these texts up too, so a new one needs
 * its Hindi and Gujarati.
 */
export const ENROL_WORDS = {
  gym: {
    list: 'Members',
    one: 'Member',
    enrol: '+ Add member',
    plans: 'Membership plans',
    newPlan: '+ New membership plan',
    empty: 'No members yet',
    emptyBody: 'Add a member on a plan: the first bill is made for you to check and issue.',
    search: 'Search members',
  },
  coaching: {
    list: 'Students',
    one: 'Student',
    enrol: '+ Admit student',
    plans: 'Fee plans',
    newPlan: '+ New fee plan',
    empty: 'No students yet',
    emptyBody:
      'Admit a student on a fee plan: the first fee bill is made for you to check and issue.',
    search: 'Search students',
  },
  subscription: {
    list: 'Subscribers',
    one: 'Subscriber',
    enrol: '+ Add subscriber',
    plans: 'Packages',
    newPlan: '+ New package',
    empty: 'No subscribers yet',
    emptyBody:
      "Add a subscriber on a package: each month's bill is made for you to check and issue.",
    search: 'Search subscribers',
  },
} as const satisfies Record<string, EnrolWords>
