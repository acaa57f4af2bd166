/*
 * Turns a checked form, its priced rows and its figures into the body that is sent to the server.
 * billBody builds the head and the payment, lineBody each row, and tradeLine and tradeBill add
 * what only a known trade has. Optional values are spread in behind a condition: spreading false,
 * null, 0 or an empty text adds no key, so an empty box is absent from the body. Nothing is
 * checked here, so billProblem has to have passed the same form first.
 */
import { packWire } from '#/billing/packUnits'
import { purchaseDiscount, purchaseFreeMillis } from '#/billing/purchaseLine'
import { isoDay } from '#/billing/isoDay'
import { millisToQtyString } from '#/billing/units'
import { chargeBody } from '#/desks/projects/rules/projectCharge'
import type { PurchaseBillBody, PurchaseBillLineBody } from '#/documents/purchases/client'
import type { BillFigures } from './billFigures'
import type { BillForm } from './billForm'
import type { PricedPurchaseRow } from './priceRow'

export interface BodyRules {
  billDate: string
  dueDate: string
  /**
   * Null and an empty text both leave the date out of the body, and it goes only with a payment.
   */
  paidOn: string | null
  knowsTrade: boolean
  trade: string | null
  /** The trade asks something on the rows. */
  hasLineFields: boolean
  hasHeaderFields: boolean
}

/**
 * An empty object counts as not given, so a trade form that was opened but not filled sends no
 * tradeFields.
 */
const isGiven = (fields: object | null): fields is object =>
  fields !== null && Object.keys(fields).length > 0

function tradeLine(priced: PricedPurchaseRow, rules: BodyRules): Partial<PurchaseBillLineBody> {
  const { row, mrp, ptr, pts, needsBatch } = priced
  const discount = purchaseDiscount(priced)
  const free = purchaseFreeMillis(priced.free)
  // The trade is tested again here, not just on the screen, so PTR, PTS or a scheme left in the
  // row under another trade is not sent.
  const isPharmacy = rules.trade === 'pharmacy'
  const scheme = row.scheme.trim()
  // The day of making belongs to goods kept by batch; for other rows a date still in the box is
  // ignored.
  const mfg = needsBatch ? isoDay(row.mfg) : null
  return {
    ...(discount?.discountBps && { discountBps: discount.discountBps }),
    ...(discount?.discountPaise && { discountPaise: discount.discountPaise }),
    ...(free && { freeQuantity: millisToQtyString(free) }),
    ...(mrp && { mrpPaise: mrp }),
    ...(ptr && (isPharmacy || rules.trade === 'automobile') && { ptrPaise: ptr }),
    ...(pts && isPharmacy && { ptsPaise: pts }),
    ...(scheme && isPharmacy && { schemeText: scheme }),
    ...(mfg && { batchMfgDate: mfg }),
    ...(rules.hasLineFields && isGiven(row.tradeFields) && { tradeFields: row.tradeFields }),
  }
}

function lineBody(priced: PricedPurchaseRow, rules: BodyRules): PurchaseBillLineBody {
  const { row, pack, expiryMs, lotOnly, needsBatch } = priced
  const hsnCode = row.hsn.trim()
  // A batch number goes only with a readable expiry, or alone where lotOnly allows it. The expiry
  // in turn hangs on the number: without one, neither is sent.
  const batchNo = needsBatch && (expiryMs !== null || lotOnly) ? row.batchNo.trim() : ''
  // A null quantity, cost or rate becomes 0 without any error, which is why rows with a problem
  // must be stopped before this.
  return {
    description: row.item.trim(),
    ...(hsnCode && { hsnCode }),
    quantity: millisToQtyString(priced.qtyMillis ?? 0),
    ...packWire(pack),
    unitCostPaise: priced.unitCostPaise ?? 0,
    gstRateBps: priced.gstBps ?? 0,
    ...(row.product?.serverId && { productId: row.product.serverId }),
    ...(batchNo && { batchNo }),
    ...(batchNo && expiryMs !== null && { batchExpDate: new Date(expiryMs).toISOString() }),
    ...(rules.knowsTrade && tradeLine(priced, rules)),
  }
}

function tradeBill(
  form: BillForm,
  figures: BillFigures,
  rules: BodyRules,
): Partial<PurchaseBillBody> {
  // The freight's rate goes only with a freight above zero. A round-off may be negative, and -40
  // is sent just as 40 is; only 0 and null drop out.
  const { freight, freightBps, roundOffPaise, cashDiscountBps } = figures
  return {
    ...(freight?.freightPaise && {
      freightPaise: freight.freightPaise,
      freightGstRateBps: freightBps,
    }),
    ...(roundOffPaise && { roundOffPaise }),
    ...(cashDiscountBps && { cashDiscountBps }),
    ...(rules.hasHeaderFields && isGiven(form.tradeFields) && { tradeFields: form.tradeFields }),
  }
}

/** What the server gets of a form that can be saved. */
export function billBody(
  form: BillForm,
  rows: readonly PricedPurchaseRow[],
  figures: BillFigures,
  rules: BodyRules,
): PurchaseBillBody {
  // Trimmed and put in capitals just as billProblem does before its check, so what was checked is
  // what is sent.
  const vendorGstin = form.vendorGstin.trim().toUpperCase()
  const billNumber = form.billNumber.trim()
  // A payment of 0 or null drops mode, account and day along with it. Reverse charge, when on,
  // keeps the credit decision out of the body, even if one was made earlier in the form.
  const { paidPaise, tcsPaise, reverseCharge } = figures
  return {
    billDate: rules.billDate,
    vendorName: form.vendorName.trim(),
    ...(form.supplier && { contactId: form.supplier.id }),
    ...(vendorGstin && { vendorGstin }),
    ...(billNumber && { billNumber }),
    lines: rows.map((row) => lineBody(row, rules)),
    ...(paidPaise && {
      paidPaise,
      paymentMode: form.payMode,
      ...(form.payAccount && { paymentBankAccountId: form.payAccount }),
      ...(rules.paidOn && { paidOn: rules.paidOn }),
    }),
    ...(rules.dueDate && { dueDate: rules.dueDate }),
    ...(form.order && { purchaseOrderId: form.order.id }),
    ...chargeBody(form.project, form.order !== null),
    ...(reverseCharge.isOn && {
      reverseCharge: true,
      rcmCategory: reverseCharge.category,
      ...(reverseCharge.priceIncludesGst && { rcmPriceIncludesGst: true }),
    }),
    ...(tcsPaise && { tcsPaise }),
    ...(form.itcDecision &&
      !reverseCharge.isOn && {
        itcDecision: form.itcDecision,
        ...(form.itcDecision === 'BLOCK' && { itcClause: form.itcClause }),
      }),
    ...(rules.knowsTrade && tradeBill(form, figures, rules)),
  }
}
