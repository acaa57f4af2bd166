/*
 * Describes a grocery shop that sells packets and loose goods, with batches, reorder rules and
 * returns to suppliers. The trade's own profile and screens are the base, and each section is laid
 * over it separately, so a section states only what it adds. `sweets` and `delivery` are written
 * out here, while `wholesale` takes its part from the common data and gives only its screens. The
 * words are few, because a grocer can use most of the general shop's: `items` and `stock`, for
 * example, are not named and stay "Items" and "Stock".
 */
import {
  CHARGE,
  EXPENSE,
  GENERAL_EXPENSE_CATEGORIES,
  GOODS_EXPENSE,
  PAY_MODE_PREFS,
  STANDARD_TERMS,
  WHOLESALE_PART,
} from '../common'
import { RETURN_REASON, STOCK_OUT_KITCHEN } from '../reasons'
import type { Trade } from '../trade'

/**
 * `sweets` has empty screens and still gains a row: its `salesOrder` document joins the trade's
 * own, so `salesOrders` appears between `estimateDocs` and `creditNotes`. The words for advance
 * orders sit at the trade, as sections have no words here. `delivery` puts `delivery` and
 * `recurring` before the shared `loyalty` and `store`. The item blocks `batch` and `stockRule`
 * decide the `expiry` and `reorder` stock tabs, if the trade keeps stock. `paper` and the GST
 * slabs can be set only at this level, since the type of a section leaves them out.
 */
export const kirana = {
  profile: {
    units: ['KGS', 'GMS', 'PKT', 'PCS', 'LTR', 'MLT', 'DOZ', 'BAG', 'TIN'],
    gstSlabsBps: [0, 500, 1800, 4000],
    defaultGstBps: 500,
    item: ['brand', 'packSize', 'expiryOn', 'rack'],
    itemBlocks: ['barcode', 'mrp', 'otherUnits', 'stockRule', 'batch', 'description', 'cess'],
    docs: [
      'invoice',
      'estimate',
      'creditNote',
      'receipt',
      'purchaseBill',
      'purchaseOrder',
      'supplierDebitNote',
    ],
    templates: { allowed: ['KIRANA', 'RETAIL'], defaults: { '*': 'KIRANA' } },
    reports: ['dailyKhata', 'stockExpiry', 'batchStock', 'expiryReturns'],
    settings: ['fssai', 'udyam', 'mrpColumn', 'stockRule'],
    prefs: {
      'bill.byAmount': true,
      'bill.hold': true,
      'bill.freeQty': false,
      'bill.lineHsn': false,
      'print.balance': true,
      'item.units': true,
      'item.batch': false,
      'item.cess': false,
      ...PAY_MODE_PREFS,
    },
    returnReasons: [
      RETURN_REASON.expired,
      RETURN_REASON.damaged,
      RETURN_REASON.wrongItem,
      RETURN_REASON.quality,
      RETURN_REASON.exchange,
    ],
    supplierReturnReasons: [
      RETURN_REASON.expired,
      RETURN_REASON.damaged,
      RETURN_REASON.excess,
      RETURN_REASON.rate,
      RETURN_REASON.wrongItem,
    ],
    expenseCategories: [...GENERAL_EXPENSE_CATEGORIES, EXPENSE.labour],
    chargePresets: [CHARGE.delivery],
    terms: { estimate: STANDARD_TERMS.estimate },
    labelFields: ['mrp', 'expiry', 'packSize'],
    rolePresets: ['cashier', 'salesman'],
    paper: 'THERMAL_80',
    sections: {
      general: {},
      sweets: {
        header: ['orderMessage'],
        line: ['boxCount', 'boxGrams'],
        docs: ['salesOrder'],
        units: ['BOX'],
        terms: { salesOrder: STANDARD_TERMS.salesOrder },
        chargePresets: [CHARGE.packing],
        stockOutReasons: STOCK_OUT_KITCHEN,
        expenseCategories: [GOODS_EXPENSE.sweets, ['Gas / LPG', 'गैस / एलपीजी', 'ગેસ / એલપીજી']],
      },
      delivery: {
        party: ['route'],
        prefs: { 'shop.sellsFood': true },
        expenseCategories: [EXPENSE.diesel],
      },
      wholesale: WHOLESALE_PART,
    },
  },
  screens: {
    label: 'Kirana',
    rows: ['loyalty', 'store'],
    sections: {
      general: {},
      sweets: {},
      delivery: { rows: ['delivery', 'recurring'] },
      wholesale: { rows: ['priceLists'], features: ['overdueInterest'] },
    },
  },
  words: {
    itemsSubtitle: 'Groceries, loose goods and packets, with live stock, MRP and GST rate.',
    emptyItemsBody:
      'Add what sells most first: scan a packet, or type the name and price of loose goods.',
    itemExample: 'e.g. Sugar, loose · HSN 1701 · ₹44 a kg',
    aliasExample: 'chini, shakkar',
    aliasHelp:
      'What customers also call it — "chini" for sugar. Search and voice find it by these too.',
    noReturnsBody:
      'When a packet comes back, open its bill and take the return: stock and khata are set right.',
    salesOrders: 'Advance orders',
    newSalesOrder: '+ New advance order',
    noSalesOrders: 'No advance orders yet',
    salesOrderNo: 'Advance order {0}',
    salesOrderExample: 'e.g. 5 kg kaju katli for the Shah family · deliver by Monday',
    estimateExample: "e.g. Estimate for a month's ration · valid 7 days",
    quotationExample: 'e.g. Quotation for 40 Diwali gift boxes · valid 7 days',
    serviceItemsEmpty:
      'Add what you charge for beside the goods — home delivery, grinding, gift packing.',
    partyFirst: 'Add a customer to keep their khata: what they took, what they paid, what is left.',
  },
} as const satisfies Trade
