/*
 * Holds the preset texts and lists that trade profiles can draw on: pay modes, expense categories,
 * document terms, extra charges, variant axes and a ready-made part for wholesale. It is constant
 * data with no functions, evaluated once when the module loads, so a value has to stand above the
 * one that uses it. Texts are given in English, Hindi and Gujarati, told apart by position alone.
 * `WHOLESALE_PART` takes its terms from `STANDARD_TERMS`, so a changed wording there reaches
 * wholesale too. With `as const satisfies` a table is checked against its type and still keeps its
 * exact keys.
 */
import type { ChargePreset, TradeProfile } from '../rules/tradeProfile'
import type { TriLabel } from '../rules/triLabel'
import type { SectionPart } from './tradeData'

/** Cash and UPI are always taken. */
export const PAY_MODE_PREFS = {
  'pay.CHEQUE': true,
  'pay.CARD': true,
  'pay.BANK': true,
} as const satisfies TradeProfile['prefs']

/**
 * Typed as a plain list of labels and not `as const`, so code that uses it cannot rely on a
 * certain entry or on the length. The entries have no key of their own, unlike those in `EXPENSE`
 * and `GOODS_EXPENSE`, which are picked by name. The catch-all stands last.
 */
export const GENERAL_EXPENSE_CATEGORIES: readonly TriLabel[] = [
  ['Rent', 'किराया', 'ભાડું'],
  ['Salaries', 'वेतन', 'પગાર'],
  ['Electricity', 'बिजली', 'વીજળી'],
  ['Transport', 'ट्रांसपोर्ट', 'ટ્રાન્સપોર્ટ'],
  ['Packaging', 'पैकिंग', 'પેકિંગ'],
  ['Repairs', 'मरम्मत', 'રિપેરિંગ'],
  ['Tea & snacks', 'चाय-नाश्ता', 'ચા-નાસ્તો'],
  ['Phone & internet', 'फ़ोन और इंटरनेट', 'ફોન અને ઇન્ટરનેટ'],
  ['Other', 'दूसरा', 'બીજું'],
]

/** What more than one trade spends on. */
export const EXPENSE = {
  labour: ['Loading / labour', 'मज़दूरी / हमाली', 'મજૂરી / હમાલી'],
  diesel: ['Diesel / petrol', 'डीज़ल / पेट्रोल', 'ડીઝલ / પેટ્રોલ'],
  commission: ['Commission', 'कमीशन', 'કમિશન'],
  licences: ['Licences & fees', 'लाइसेंस और फ़ीस', 'લાઇસન્સ અને ફી'],
  advertising: ['Advertising', 'विज्ञापन', 'જાહેરાત'],
  machine: ['Machine upkeep', 'मशीन का रखरखाव', 'મશીનની જાળવણી'],
} as const satisfies Record<string, TriLabel>

/** What comes from suppliers: whoever is owed for it is paid with it. */
export const GOODS_EXPENSE = {
  medicines: ['Medicines & supplies', 'दवा और सामान', 'દવા અને સામાન'],
  reagents: ['Reagents & kits', 'रीएजेंट और किट', 'રીએજન્ટ અને કિટ'],
  dentalLab: ['Dental lab', 'डेंटल लैब', 'ડેન્ટલ લેબ'],
  sweets: ['Milk, ghee & sugar', 'दूध, घी और चीनी', 'દૂધ, ઘી અને ખાંડ'],
  rooms: ['Room supplies', 'कमरे का सामान', 'રૂમનો સામાન'],
  press: ['Paper & ink', 'काग़ज़ और स्याही', 'કાગળ અને શાહી'],
  consumables: ['Consumables', 'खपत का सामान', 'વપરાશનો સામાન'],
} as const satisfies Record<string, TriLabel>

/**
 * Stands above `STANDARD_TERMS` because that table reads it while the module loads. The 15 days
 * and the GST rule are written out in each language, so a change to either has to be made three
 * times, or customers are promised different things depending on their language.
 */
const QUOTE_TERMS: TriLabel = [
  'Valid for 15 days. Prices include GST unless shown separately.',
  '15 दिन के लिए मान्य। जब तक अलग न दिखाया जाए, दाम में GST शामिल है।',
  '15 દિવસ માટે માન્ય. અલગ દર્શાવ્યું ન હોય તો ભાવમાં GST સામેલ છે.',
]

/** The suggested terms of each document that comes before or beside a bill. */
export const STANDARD_TERMS = {
  quotation: QUOTE_TERMS,
  estimate: [
    'This is an estimate. The final amount may change with the actual work and material.',
    'यह एक अनुमान है। असली काम और सामान के अनुसार रकम बदल सकती है।',
    'આ એક અંદાજ છે. ખરેખરા કામ અને સામાન પ્રમાણે રકમ બદલાઈ શકે છે.',
  ],
  proforma: [
    'This is not a tax invoice. The goods leave after payment.',
    'यह टैक्स इनवॉइस नहीं है। भुगतान के बाद माल भेजा जाएगा।',
    'આ ટેક્સ ઇન્વોઇસ નથી. ચુકવણી પછી માલ મોકલાશે.',
  ],
  salesOrder: [
    'The advance is adjusted in the final bill.',
    'एडवांस फ़ाइनल बिल में घटाया जाएगा।',
    'એડવાન્સ ફાઇનલ બિલમાં બાદ થશે.',
  ],
  challan: [
    'Goods received in good order. Tell us of any shortage within 24 hours.',
    'माल सही हालत में मिला। कमी हो तो 24 घंटे में बताएँ।',
    'માલ સારી હાલતમાં મળ્યો. ઘટ હોય તો 24 કલાકમાં જણાવો.',
  ],
} as const satisfies TradeProfile['terms']

/**
 * Each charge pairs its label with the SAC, the code under which GST classifies a service. The
 * code is text and not a number, as it is an identifier that nobody calculates with. The keys stay
 * literal, so `CHARGE.delivery` compiles and a misspelt key does not.
 */
export const CHARGE = {
  delivery: { label: ['Delivery', 'डिलीवरी', 'ડિલિવરી'], sac: '996813' },
  packing: { label: ['Packing', 'पैकिंग', 'પેકિંગ'], sac: '998540' },
  loading: { label: ['Loading', 'लोडिंग', 'લોડિંગ'], sac: '996719' },
  freight: { label: ['Freight', 'भाड़ा', 'ભાડું'], sac: '996511' },
  fitting: { label: ['Fitting', 'फ़िटिंग', 'ફિટિંગ'], sac: '998739' },
  courier: { label: ['Courier', 'कूरियर', 'કુરિયર'], sac: '996812' },
} as const satisfies Record<string, ChargePreset>

/**
 * The order is part of the value: size is the first axis and colour the second. Swapping them
 * changes the meaning of anything that goes by position.
 */
export const SIZE_AND_COLOUR = [
  ['Size', 'साइज़', 'સાઇઝ'],
  ['Colour', 'रंग', 'રંગ'],
] as const satisfies TradeProfile['variantAxes']

/** Selling to shops: price levels, schemes and free goods, dues by route and salesman. */
export const WHOLESALE_PART = {
  header: ['deliveryTime', 'paymentTerms'],
  party: ['priceListId', 'route'],
  purchaseHeader: ['lrNumber', 'transporterName'],
  docs: ['quotation', 'proforma', 'salesOrder', 'challan', 'salesDebitNote', 'purchaseOrder'],
  templates: { allowed: ['WHOLESALE'], defaults: {} },
  reports: ['othSalesman', 'othRoute', 'othSlab', 'whDuesRoute', 'whDuesSalesman'],
  settings: ['salespersonPrint'],
  prefs: {
    'bill.transport': true,
    'bill.shipTo': true,
    'bill.priceList': true,
    'bill.freeQty': true,
    'bill.lineHsn': true,
    'print.balance': true,
    'quote.extra': true,
    'buy.transport': true,
  },
  terms: {
    quotation: STANDARD_TERMS.quotation,
    proforma: STANDARD_TERMS.proforma,
    salesOrder: STANDARD_TERMS.salesOrder,
    challan: STANDARD_TERMS.challan,
  },
  rolePresets: ['salesman'],
  units: ['BOX', 'DOZ'],
} as const satisfies SectionPart
