/*
 * Handles purchases on which the shop itself owes the GST: it lists those of a period, numbers the
 * papers that the law wants for them, and draws these papers. reverseCharge shows what is still
 * needed, raiseSelfInvoice and raisePaymentVoucher give a number and store it, and selfInvoice and
 * paymentVoucher refuse until that was done. A self-invoice is kept by the id of its bill, a
 * voucher on the payment it belongs to. Only number and day are stored; amounts are reckoned from
 * the bill and its payments at each drawing.
 */
import type { PaymentVoucherDoc, RcmBill, RcmPeriod, SelfInvoiceDoc } from '#/tax/compliance/client'
import { SELF_INVOICE_WORDS } from '#/tax/compliance/rules/reverseChargeWords'
import { indiaDay } from '#/billing/indiaDay'
import { estimateTaxPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { isWithin } from '../books/voucher'
import { businessOf } from '../business/business'
import { giveNumber } from '../documents/numbers'
import { openPurchases, type PurchaseBill, purchaseBills } from '../purchases/bills'
import { paymentsOn, type SupplierPayment, supplierPayments } from '../purchases/payments'
import { gstr3bOf } from './gstr3b'
import { daysOfPeriod } from './periods'

interface Paper {
  number: string
  day: string
}

/** What the shop itself writes for a purchase on which it pays the tax. Each payment keeps its own voucher. */
interface Papers {
  /**
   * Null or no record at all both mean that none was raised.
   */
  selfInvoice: Paper | null
}

const papers = (shop: Shop): Records<Papers> => shop.records<Papers>('reverseChargePapers')

type Payments = readonly Saved<SupplierPayment>[]

/** What a supplier gives back needs no voucher. */
const isPaidOut = ({ amountPaise }: SupplierPayment): boolean => amountPaise > 0

/**
 * Expects the payments of this bill alone, without voided ones and refunds. The voucher number is
 * that of the last payment that has one, while a single payment without one sets
 * needsPaymentVoucher, so a row can show both. With no payments there is no number and no need.
 */
function rowOf(shop: Shop, bill: Saved<PurchaseBill>, payments: Payments): RcmBill {
  const selfInvoice = papers(shop).find(bill.id)?.selfInvoice
  const unregisteredSupplier = !bill.vendorGstin
  return {
    id: bill.id,
    vendorName: bill.vendorName,
    billNumber: bill.billNumber,
    unregisteredSupplier,
    rcmTaxPaise: bill.reverseChargeGstPaise,
    selfInvoiceNumber: selfInvoice?.number ?? null,
    paymentVoucherNumber: payments.findLast(({ voucher }) => voucher)?.voucher?.number ?? null,
    needsSelfInvoice: unregisteredSupplier && !selfInvoice,
    needsPaymentVoucher: payments.some(({ voucher }) => !voucher),
  }
}

/**
 * The sum starts from the freight, which is taxed too but is no line of the bill: lines of 10,000
 * and 5,000 with freight of 500 give 15,500.
 */
const taxableOf = ({ lines, freightPaise }: PurchaseBill): number =>
  lines.reduce((sum, line) => sum + line.taxablePaise, freightPaise)

export function reverseCharge(shop: Shop, period: string): RcmPeriod {
  const days = daysOfPeriod(period)
  // Payments are grouped once for all bills. They are not limited to the period: a bill of May
  // that was paid in June still shows its voucher in May.
  const paid = Map.groupBy(
    supplierPayments(shop)
      .list({ where: { voidedAt: null } })
      .filter(isPaidOut),
    ({ billId }) => billId,
  )
  const bills = openPurchases(shop).filter(
    (bill) => bill.reverseCharge && isWithin(bill.billDate, days),
  )
  // Less what went back: it is what the return asks for.
  const { inwardReverseCharge, rcmCashPayablePaise: rcmTaxPaise } = gstr3bOf(shop, days)
  // The totals come from the return and the rows from the bills, so the rows need not add up to
  // the totals.
  return {
    totals: { taxablePaise: inwardReverseCharge?.taxableAmountPaise ?? 0, rcmTaxPaise },
    bills: bills.map((bill) => rowOf(shop, bill, paid.get(bill.id) ?? [])),
  }
}

/**
 * The gate for whatever is raised or drawn by bill id. A withdrawn bill is refused as such before
 * its reverse charge is looked at.
 */
function billOnReverseCharge(shop: Shop, id: string): Saved<PurchaseBill> {
  const bill = purchaseBills(shop).get(id)
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  return bill.reverseCharge
    ? bill
    : refuse(422, 'NO_REVERSE_CHARGE', 'The supplier pays the GST on this bill.')
}

/** Raised once: asked again, it is the one that is there. */
export function raiseSelfInvoice(shop: Shop, billId: string): Paper {
  const bill = billOnReverseCharge(shop, billId)
  const known = papers(shop).find(billId)?.selfInvoice
  // Comes before the check of the supplier's GSTIN, so a self-invoice that exists is still handed
  // out if the bill has gained a GSTIN since.
  if (known) return known
  if (bill.vendorGstin) {
    refuse(422, 'SUPPLIER_REGISTERED', 'A registered supplier writes the invoice for this bill.')
  }
  // The number is taken last, after the refusals above, so that a refused request uses none up.
  const selfInvoice = newPaper(shop, 'self-invoice', billId)
  papers(shop).put(billId, { selfInvoice }, { selfInvoice })
  return selfInvoice
}

/** For the oldest payment that has none yet; when all have theirs, it is the last one. */
export function raisePaymentVoucher(shop: Shop, billId: string): Paper {
  billOnReverseCharge(shop, billId)
  const payments = paymentsOn(shop, billId).filter(isPaidOut)
  // Each call serves one payment. With three payments of which the first has its voucher, two
  // calls serve the second and the third, and a further call returns the voucher of the third.
  // This rests on paymentsOn giving the oldest first.
  const next = payments.find((one) => !one.voucher)
  if (!next) {
    return payments.at(-1)?.voucher ?? refuse(422, 'NOT_PAID', 'Nothing was paid on this bill yet.')
  }
  // The number is given for the payment's id, not the bill's, since one bill can have several
  // vouchers.
  const voucher = newPaper(shop, 'payment-voucher', next.id)
  supplierPayments(shop).change(next.id, { voucher })
  return voucher
}

function newPaper(shop: Shop, documentType: 'self-invoice' | 'payment-voucher', id: string): Paper {
  // The paper bears the Indian day on which it is made, not that of the bill or the payment. The
  // year is checked before giveNumber is called.
  const day = indiaDay(shop.madeAt())
  checkYearOpen(shop, day)
  return { number: giveNumber(shop, { documentType, id, date: day }), day }
}

const notRaised = () => refuse(404, 'NOT_FOUND', 'Document not found')

function recipient(shop: Shop) {
  const { tradeName, legalName, gstin } = businessOf(shop)
  return { tradeName, legalName, gstin }
}

export function selfInvoice(shop: Shop, billId: string): SelfInvoiceDoc {
  const bill = billOnReverseCharge(shop, billId)
  const { number, day } = papers(shop).find(billId)?.selfInvoice ?? notRaised()
  const { taxes, freightPaise, freightGstRateBps } = bill
  // Splits the tax of one line the way the bill as a whole is taxed: all of it as IGST, or in
  // halves. The odd paisa goes to CGST, so the halves still add up: 101 becomes 51 and 50.
  const headsOf = (taxPaise: number) => {
    if (taxes.IGST !== 0) return { igstPaise: taxPaise }
    const half = Math.floor(taxPaise / 2)
    return taxes.UTGST === 0
      ? { cgstPaise: taxPaise - half, sgstPaise: half }
      : { cgstPaise: taxPaise - half, utgstPaise: half }
  }
  const lines = bill.lines.map((line) => ({
    lineNumber: line.lineNumber,
    description: line.description,
    hsnCode: line.hsnCode,
    quantity: line.quantity,
    taxablePaise: line.taxablePaise,
    gstRateBps: line.gstRateBps,
    ...headsOf(line.taxPaise),
  }))
  // Freight is drawn as a last line, numbered after the others. Its tax is reckoned here from its
  // own rate, and the line is used only when the freight is above zero.
  const freight = {
    lineNumber: lines.length + 1,
    description: SELF_INVOICE_WORDS.freight,
    quantity: '1',
    taxablePaise: freightPaise,
    gstRateBps: freightGstRateBps,
    ...headsOf(estimateTaxPaise(freightPaise, freightGstRateBps)),
  }
  const taxablePaise = taxableOf(bill)
  // The total tax is the bill's own figure, the same that rowOf lists, and not a sum over the
  // drawn lines.
  const taxPaise = bill.reverseChargeGstPaise
  return {
    documentTitle: SELF_INVOICE_WORDS.selfInvoice,
    selfInvoiceNumber: number,
    selfInvoiceDate: day,
    recipient: recipient(shop),
    supplier: { name: bill.vendorName, billNumber: bill.billNumber, billDate: bill.billDate },
    lines: freightPaise > 0 ? [...lines, freight] : lines,
    totals: { taxablePaise, taxPaise, totalPaise: taxablePaise + taxPaise },
    declaration: SELF_INVOICE_WORDS.selfDeclaration,
  }
}

/** The last one, with those of earlier payments on the same bill. */
export function paymentVoucher(shop: Shop, billId: string): PaymentVoucherDoc {
  const bill = billOnReverseCharge(shop, billId)
  // Payments that share a voucher number are one voucher. The groups keep the order in which the
  // payments came, so the last group is the latest voucher.
  const byNumber = Map.groupBy(
    paymentsOn(shop, billId).filter(({ voucher }) => voucher),
    ({ voucher }) => voucher!.number,
  )
  const vouchers = [...byNumber.values()].map((payments) => voucherOf(shop, bill, payments))
  // Taking the last one out leaves just the earlier ones in the array, which is why this has to
  // happen before the array is returned.
  const last = vouchers.pop() ?? notRaised()
  return { ...last, earlier: vouchers }
}

/** Of more than one payment only where an older version wrote one for all of them. */
function voucherOf(shop: Shop, bill: Saved<PurchaseBill>, payments: Payments): PaymentVoucherDoc {
  const paidPaise = payments.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // The share of the bill that these payments cover: 50,000 paid on a bill of 100,000 with tax of
  // 18,000 gives 9,000. The result is rounded to whole paise.
  const partOf = (paise: number) => Math.round((paise * paidPaise) / bill.totalPaise)
  // The payments of a group carry the same voucher number, so the first speaks for all of them.
  const { number = '', day = null } = payments[0]?.voucher ?? {}
  return {
    documentTitle: SELF_INVOICE_WORDS.paymentVoucher,
    paymentVoucherNumber: number,
    paymentVoucherDate: day,
    recipient: recipient(shop),
    supplier: {
      name: bill.vendorName,
      gstin: bill.vendorGstin,
      billNumber: bill.billNumber,
      billDate: bill.billDate,
    },
    totals: {
      paidPaise,
      taxableValuePaise: partOf(taxableOf(bill)),
      taxPayablePaise: partOf(bill.reverseChargeGstPaise),
    },
    declaration: SELF_INVOICE_WORDS.voucherDeclaration,
  }
}
