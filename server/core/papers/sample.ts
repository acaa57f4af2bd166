/*
 * Builds a bill that was never sold, so that a shop can see a look on paper before choosing it.
 * The items, buyer and sums are fixed, while the seller, registration and furniture are read from
 * the shop. Nothing is saved and no document number is taken. The sums are written out by hand, so
 * they have to be kept in step with the items.
 */
import { shopRegistrations } from '#/billing/shopRegistrations'
import type { LocalBill, LocalBillLine } from '#/sell/issued/types'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { extrasOf, furnitureOf } from './furniture'
import { paySlipOn } from './upiSlip'

/**
 * The taxable sum is passed in, not worked out from quantity and price, so the caller has to make
 * them agree: 2 at 10,000 paise is 20,000.
 */
const item = (
  name: string,
  qty: string,
  unitPricePaise: number,
  gstRateBps: number,
  taxablePaise: number,
): LocalBillLine => {
  // The rate is in hundredths of a percent: 20,000 at 1800 gives 3,600 paise, and 50,000 at 500
  // gives 2,500.
  const taxPaise = (taxablePaise * gstRateBps) / 10_000
  return {
    name,
    qty,
    unitPricePaise,
    gstRateBps,
    taxablePaise,
    taxPaise,
    hsnCode: '3401',
    unit: 'PCS',
    discountPaise: 0,
    isCharge: false,
    mrpPaise: null,
    freeQty: null,
    priceIncludesTax: false,
    isLiquor: false,
    notes: [],
    totalPaise: taxablePaise + taxPaise,
  }
}

const LINES = [
  item('Sample item', '2', 10_000, 1800, 20_000),
  item('Another', '1', 50_000, 500, 50_000),
]
/**
 * These follow from LINES by hand: 20,000 + 50,000 is 70,000, and with 3,600 + 2,500 of tax it is
 * 76,100. Change them together with the items.
 */
const SUBTOTAL_PAISE = 70_000
const TOTAL_PAISE = 76_100

/** What each other document is called on its paper. */
const HEADINGS: Readonly<Record<string, string>> = {
  ESTIMATE: 'Estimate',
  CREDIT_NOTE: 'Credit note',
  SALES_DEBIT_NOTE: 'Debit note',
  DELIVERY_CHALLAN: 'Delivery challan',
  RECEIPT: 'Payment receipt',
  SALES_ORDER: 'Sales order',
  PURCHASE_ORDER: 'Purchase order',
  SUPPLIER_DEBIT_NOTE: 'Debit note',
  PURCHASE_BILL: 'Purchase bill',
  JOB_ORDER: 'Job card',
}

/** A made-up document of the shop, by which a look is chosen: with its own name, pictures and bank. */
export function sampleBill(shop: Shop, documentType = 'INVOICE', printedBy?: string): LocalBill {
  const business = businessOf(shop)
  const { tradeName, legalName, gstin, stateCode, address, phone, registrationType } = business
  // An invoice has no entry, so the key is left out of the bill altogether.
  const heading = HEADINGS[documentType]
  const chargesGst = registrationType !== 'unregistered' && registrationType !== 'composition'
  return {
    ...(heading && { heading }),
    number: 'SAMPLE/0001',
    dateMs: shop.db.now(),
    documentType: chargesGst ? 'TAX_INVOICE' : 'BILL_OF_SUPPLY',
    sellerRegistrationType: registrationType,
    seller: {
      tradeName,
      legalName,
      gstin,
      stateCode,
      address,
      phone,
      registrations: shopRegistrations(business),
    },
    buyer: { name: 'Sample customer', gstin: null, address: null, phone: null },
    placeOfSupply: stateCode,
    reverseCharge: false,
    lines: LINES,
    tradePairs: [],
    subtotalPaise: SUBTOTAL_PAISE,
    landPaise: 0,
    onMargin: false,
    onMarginGoods: false,
    pureAgentPaise: 0,
    cessPaise: 0,
    roundOffPaise: 0,
    tcsPaise: 0,
    totalPaise: TOTAL_PAISE,
    terms: null,
    paidBy: [],
    furniture: {
      ...furnitureOf(shop, TOTAL_PAISE, printedBy),
      ...extrasOf(shop, { printedBy, soldBy: printedBy }),
      upiBox: paySlipOn(shop, documentType, TOTAL_PAISE)?.upiBox ?? null,
    },
  }
}
