/*
 * Describes a shop that sells ornaments by metal, purity and weight. One list of ornament fields
 * feeds both the stock item and the bill line, so a piece is described in the same terms in stock
 * and on the bill, while the line adds the amounts in paise. Reasons are picked from shared tables
 * or written out here when only this trade needs them. The `diamonds` section lies over the same
 * base and adds a broker, a certificate number and its own row and features.
 */
import { GENERAL_EXPENSE_CATEGORIES, PAY_MODE_PREFS, STANDARD_TERMS } from '../common'
import { CHALLAN_REASON_TABLE, RETURN_REASON, STOCK_OUT_REASON_TABLE } from '../reasons'
import type { Trade } from '../trade'

/**
 * Entries are picked by key and not copied out, so new wording in the shared table reaches this
 * trade too. The order in `stockOutReasons` is this trade's own.
 */
const stockOut = STOCK_OUT_REASON_TABLE
/**
 * Works like `stockOut`, for the reasons goods leave on a challan; four of its entries are picked
 * below, with `other` last.
 */
const challan = CHALLAN_REASON_TABLE

/**
 * Spread into both `line` and `item`, so a name added here must be defined as a field at both
 * places, or the profile fails its type and the test that looks fields up. With these 12 names,
 * `line` comes to 18 fields and `item` to 14. `as const` keeps the names as literals; as plain
 * strings they would not fit the field keys. `purchaseLine` does not use this list and spells out
 * its own five.
 */
const ORNAMENT = [
  'tagNo',
  'huid',
  'metal',
  'purity',
  'grossWt',
  'stoneWt',
  'netWt',
  'makingMode',
  'making',
  'wastage',
  'makingDisc',
  'stoneValue',
] as const

/**
 * Rows come out in the order of the document table, not of `docs`: `metalRates`, `loyalty` and
 * `store` first, then `estimates`, `estimateDocs`, `salesOrders`, `challans`, `creditNotes`,
 * `jobOrders`, `purchases`. `supplierDebitNote` has no row but turns on the `supplierReturn`
 * feature. In `diamonds` the section's own row goes ahead of these, and `tds`, named there and
 * added for every trade, is kept once: `tds`, `overdueInterest`, `supplierReturn`. Metal is billed
 * at 300 basis points, 3%, by default, while the hallmarking charge carries its own 1800, 18%. The
 * estimate has its own terms because its price moves with the metal rate.
 */
export const jewellery = {
  profile: {
    units: ['PCS', 'GMS', 'PAIR', 'SET'],
    gstSlabsBps: [25, 150, 300, 500, 1800],
    defaultGstBps: 300,
    header: ['oldMetal', 'oldPurity', 'oldWt', 'oldDeduct', 'oldValuePaise', 'buyerIdProof'],
    line: [
      ...ORNAMENT,
      'ratePaise',
      'metalPaise',
      'makingPaise',
      'stonePaise',
      'wastagePaise',
      'makingDiscPaise',
    ],
    purchaseLine: ['metal', 'purity', 'netWt', 'ratePerGram', 'makingRs'],
    item: [...ORNAMENT, 'designNo', 'madeSize'],
    itemBlocks: ['barcode', 'description'],
    party: ['birthday', 'anniversary', 'sizeNotes'],
    docs: [
      'invoice',
      'quotation',
      'estimate',
      'salesOrder',
      'challan',
      'creditNote',
      'receipt',
      'purchaseBill',
      'supplierDebitNote',
      'jobOrder',
    ],
    templates: { allowed: [], defaults: { '*': 'ELEGANT_SERIF' } },
    reports: [
      'jewSoldByMetal',
      'jewBoughtByMetal',
      'jewMakingIncome',
      'jewOldGold',
      'jewFineMetal',
      'jewKarigarLoss',
      'jewHuid',
    ],
    settings: ['bisLicence', 'udyam', 'salespersonPrint'],
    prefs: {
      'bill.hold': true,
      'bill.lineHsn': true,
      'print.balance': false,
      'party.birthday': true,
      'staff.lockWeight': false,
      'staff.lockMaking': false,
      'job.lateUntilDelivered': false,
      ...PAY_MODE_PREFS,
    },
    returnReasons: [
      RETURN_REASON.exchange,
      ['Size or fitting', 'नाप या फ़िटिंग', 'માપ કે ફિટિંગ'],
      ['Stone came off', 'नग निकल गया', 'નંગ નીકળી ગયો'],
      RETURN_REASON.defect,
      RETURN_REASON.cancelled,
    ],
    stockOutReasons: [
      stockOut.karigar,
      stockOut.hallmark,
      stockOut.melted,
      stockOut.onApproval,
      stockOut.theft,
      stockOut.other,
    ],
    challanReasons: [challan.approval, challan.karigarJob, challan.exhibition, challan.other],
    supplierReturnReasons: [
      ['Purity below what was billed', 'शुद्धता बिल से कम', 'શુદ્ધતા બિલ કરતાં ઓછી'],
      ['Weight difference', 'वज़न का फ़र्क', 'વજન ફેર'],
      RETURN_REASON.defect,
      RETURN_REASON.cancelled,
    ],
    expenseCategories: [
      ...GENERAL_EXPENSE_CATEGORIES,
      ['Karigar pay', 'कारीगर की मज़दूरी', 'કારીગરની મજૂરી'],
      ['Hallmarking', 'हॉलमार्किंग', 'હૉલમાર્કિંગ'],
      ['Security', 'सुरक्षा', 'સુરક્ષા'],
    ],
    chargePresets: [
      { label: ['Hallmarking', 'हॉलमार्किंग', 'હૉલમાર્કિંગ'], sac: '998346', rateBps: 1800 },
    ],
    terms: {
      quotation: STANDARD_TERMS.quotation,
      salesOrder: STANDARD_TERMS.salesOrder,
      estimate: [
        "The price changes with the day's metal rate until the bill is made.",
        'बिल बनने तक दाम उस दिन के धातु के भाव से बदलता है।',
        'બિલ બને ત્યાં સુધી રકમ તે દિવસના ધાતુના ભાવ પ્રમાણે બદલાય છે.',
      ],
      challan: [
        'Goods on approval stay our property until they are billed.',
        'जांगड़ पर दिया माल बिल बनने तक हमारा है।',
        'જાંગડ પર આપેલો માલ બિલ બને ત્યાં સુધી અમારો છે.',
      ],
      invoice: [
        "Bring this bill for exchange. Old ornaments are bought at the day's rate, by net weight and purity.",
        'बदलने के लिए यह बिल लाएँ। पुराना गहना उस दिन के भाव से, नेट वज़न और शुद्धता पर लिया जाएगा।',
        'બદલવા માટે આ બિલ લાવો. જૂનો દાગીનો તે દિવસના ભાવે, નેટ વજન અને શુદ્ધતા પ્રમાણે લેવાશે.',
      ],
    },
    labelFields: ['huid', 'purity', 'netWt'],
    rolePresets: ['salesman', 'cashier'],
    sections: {
      general: {},
      diamonds: {
        header: ['brokerName'],
        line: ['certificateNo'],
        expenseCategories: [
          ['Certification', 'सर्टिफ़िकेट', 'સર્ટિફિકેટ'],
          ['Brokerage', 'दलाली', 'દલાલી'],
        ],
      },
    },
  },
  screens: {
    label: 'Jewellery',
    rows: ['metalRates', 'loyalty', 'store'],
    sections: {
      general: {},
      diamonds: { rows: ['diamonds'], features: ['tds', 'overdueInterest'] },
    },
  },
  words: {
    items: 'Ornaments',
    stock: 'Ornaments & Stock',
    item: 'Ornament',
    addItem: 'Add ornament',
    editItem: 'Edit ornament',
    saveItem: 'Save ornament',
    importItems: 'Import ornaments',
    searchItems: 'Search name, tag or HUID',
    totalItems: 'Total ornaments',
    emptyItems: 'No ornaments yet',
    emptyItemsBody:
      "Add each ornament with its purity and net weight, and it is priced from the day's rate.",
    addFirstItem: 'Add an ornament',
    itemsSubtitle: "Ornaments by metal, purity and weight, priced from the day's rate.",
    itemExample: 'e.g. Gold ring 22K, 4.250 g · HSN 7113',
    aliasExample: 'anguthi, vinti',
    aliasHelp:
      'What customers also call it — "anguthi" for a ring. Search and voice find it by these too.',
    creditNote: 'Returns & exchanges',
    returnForm: 'Return or exchange',
    returnsAbout: 'Ornaments back from a customer, against another piece or money owed to them.',
    noReturns: 'No returns or exchanges yet',
    noReturnsBody:
      'When an ornament comes back, open its bill: its weight and rate are taken from there.',
    salesOrders: 'Ornament orders',
    newSalesOrder: '+ New ornament order',
    noSalesOrders: 'No ornament orders yet',
    salesOrderNo: 'Ornament order {0}',
    salesOrderExample: 'e.g. Gold bangles 22K, 40 g, for Neha Shah · ready by Monday',
    challans: 'Approval & job challans',
    newChallan: 'New approval or job challan',
    estimateAbout:
      "A price at today's metal rate, before the bill. An accepted one becomes an invoice without being retyped.",
    estimateExample: 'e.g. Estimate for a 20 g gold chain · valid today',
    quotationExample: 'e.g. Quotation for 50 silver coins with your logo · valid 3 days',
    serviceItemsEmpty:
      'Add what you charge for beside the ornaments — polishing, resizing, stone setting.',
    partyFirst: 'Add a customer to keep their orders, their old gold and their anniversaries.',
  },
} as const satisfies Trade
