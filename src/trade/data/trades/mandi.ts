/*
 * Describes a commission yard, where crops arrive in lots and are sold to buyers. Its own document
 * kind, `mandi`, brings the row of the same name, so the screens need not list it. Money terms
 * shape the rest: interest on late bills is a feature of the whole trade, and the yard's usual
 * deductions appear both as expenses and as charges on a bill. The words turn items into crops,
 * customers into buyers and credit notes into claims. `warehouse` and `dairy` add a row each and a
 * few lists of their own.
 */
import { EXPENSE, GENERAL_EXPENSE_CATEGORIES, PAY_MODE_PREFS } from '../common'
import { RETURN_REASON } from '../reasons'
import type { Trade } from '../trade'

/**
 * The documents give the rows `creditNotes`, `purchases` and `mandi`, in that order. With no
 * `barcode`, `batch`, `stockRule` or `serial` block there is no `labels` row, no `expiry` feature
 * and no tab for reorder, expiry or serials. `overdueInterest` stands at the trade, and templates
 * pass the trade's screens to each section, so `warehouse` and `dairy` have it without naming it.
 * Hamali, Tolai and Market fee are written once as expenses and once as charges: a new spelling
 * must go into both. The 15 days in the invoice terms are plain text in three languages, to be
 * changed together.
 */
export const mandi = {
  profile: {
    units: ['QTL', 'KGS', 'BAG', 'TON', 'BOX'],
    gstSlabsBps: [0, 500, 1800],
    defaultGstBps: 0,
    line: ['lotNo', 'bagCount'],
    item: ['grade'],
    itemBlocks: ['otherUnits', 'description'],
    party: ['route'],
    docs: ['invoice', 'creditNote', 'receipt', 'purchaseBill', 'mandi'],
    templates: { allowed: ['WHOLESALE', 'TRANSPORT'], defaults: { '*': 'COMPACT' } },
    reports: ['dailyKhata'],
    settings: ['apmcLicence', 'fssai'],
    prefs: {
      'bill.transport': true,
      'bill.lineHsn': false,
      'print.balance': true,
      'item.units': true,
      ...PAY_MODE_PREFS,
    },
    returnReasons: [
      ['Short weight', 'वज़न कम निकला', 'વજન ઓછું નીકળ્યું'],
      ['Wet or spoiled', 'गीला या खराब', 'ભીનું કે બગડેલું'],
      RETURN_REASON.quality,
      RETURN_REASON.rate,
    ],
    expenseCategories: [
      ...GENERAL_EXPENSE_CATEGORIES,
      ['Hamali', 'हमाली', 'હમાલી'],
      ['Tolai', 'तुलाई', 'તોલાઈ'],
      ['Market fee', 'मंडी शुल्क', 'બજાર ફી'],
      ['Bags', 'बारदाना', 'બારદાન'],
    ],
    chargePresets: [
      { label: ['Hamali', 'हमाली', 'હમાલી'], sac: '998619' },
      { label: ['Tolai', 'तुलाई', 'તોલાઈ'], sac: '998619' },
      { label: ['Market fee', 'मंडी शुल्क', 'બજાર ફી'], sac: '998619' },
    ],
    terms: {
      invoice: [
        'Interest runs after 15 days. Weight as per our scale.',
        '15 दिन बाद ब्याज लगेगा। वज़न हमारे काँटे के अनुसार।',
        '15 દિવસ પછી વ્યાજ લાગશે. વજન અમારા કાંટા પ્રમાણે.',
      ],
    },
    rolePresets: ['yard_clerk', 'patti_clerk', 'payout_cashier'],
    sections: {
      general: {},
      warehouse: {
        settings: ['udyam'],
        expenseCategories: [EXPENSE.machine, EXPENSE.labour],
        chargePresets: [{ label: ['Storage rent', 'भंडारण किराया', 'સંગ્રહ ભાડું'], sac: '996721' }],
      },
      dairy: {
        units: ['LTR'],
        expenseCategories: [['Cattle feed', 'पशु आहार', 'પશુ આહાર'], EXPENSE.diesel],
      },
    },
  },
  screens: {
    label: 'Mandi',
    features: ['overdueInterest'],
    hiddenModules: ['loyalty'],
    sections: {
      general: {},
      warehouse: { rows: ['warehouse'] },
      dairy: { rows: ['dairy'] },
    },
  },
  words: {
    items: 'Crops',
    stock: 'Crops',
    item: 'Crop',
    addItem: 'Add crop',
    editItem: 'Edit crop',
    saveItem: 'Save crop',
    importItems: 'Import crops',
    searchItems: 'Search crops',
    totalItems: 'Total crops',
    emptyItems: 'No crops yet',
    emptyItemsBody:
      'Add each crop you sell once, with its unit, and every lot picks it from the list.',
    addFirstItem: 'Add a crop',
    itemsSubtitle: 'The crops that come to your yard, with their unit and GST.',
    itemExample: 'e.g. Wheat, Lok-1 · HSN 1001 · ₹2,600 a quintal',
    aliasExample: 'gehu, ghau',
    aliasHelp:
      'What farmers and buyers also call it — "gehu" for wheat. Search and voice find it by these too.',
    creditNote: 'Buyer claims',
    returnForm: 'Buyer claim',
    returnTile: 'Claim',
    returnsAbout: 'Money taken off a buyer bill: short weight, or a lot that was not as sold.',
    noReturns: 'No buyer claims yet',
    noReturnsBody: 'When a buyer finds a lot short or spoiled, take the amount off his bill here.',
    newReturn: '+ New buyer claim',
    salesOrderExample: 'e.g. 50 bags of wheat for Patel Flour Mill · by Monday',
    estimateExample: 'e.g. Estimate for 100 quintals of cumin · valid today',
    quotationExample: 'e.g. Quotation for a truck of onions · valid 2 days',
    serviceItemsEmpty:
      'Add what you charge for beside your commission — storage, grading, packing.',
    customers: 'Buyers',
    suppliers: 'Farmers & suppliers',
    collection: 'Collection from buyers',
    partyAdd: 'Add buyer',
    partyNone: 'No buyers yet',
    partyFirst: 'Add a buyer to keep what he took at the auction and what he still owes.',
    partyOne: 'Buyer',
    partyNameLabel: 'Buyer name',
  },
} as const satisfies Trade
