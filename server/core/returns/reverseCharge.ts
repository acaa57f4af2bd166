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
import { paidByBill, paidOn } from '../purchases/payments'
import { gstr3bOf } from './gstr3b'
import { daysOfPeriod } from './periods'

interface Paper {
  number: string
  day: string
}

/** What the shop itself has to write for a purchase on which it pays the tax. */
interface Papers {
  selfInvoice: Paper | null
  paymentVoucher: Paper | null
}

type Kind = keyof Papers

const NUMBERED_AS = { selfInvoice: 'self-invoice', paymentVoucher: 'payment-voucher' } as const

const NONE: Papers = { selfInvoice: null, paymentVoucher: null }

const papers = (shop: Shop): Records<Papers> => shop.records<Papers>('reverseChargePapers')

const papersOf = (shop: Shop, billId: string): Papers => papers(shop).find(billId) ?? NONE

function rowOf(shop: Shop, bill: Saved<PurchaseBill>, paidPaise: number): RcmBill {
  const { selfInvoice, paymentVoucher } = papersOf(shop, bill.id)
  const unregisteredSupplier = !bill.vendorGstin
  return {
    id: bill.id,
    vendorName: bill.vendorName,
    billNumber: bill.billNumber,
    unregisteredSupplier,
    rcmTaxPaise: bill.reverseChargeGstPaise,
    selfInvoiceNumber: selfInvoice?.number ?? null,
    paymentVoucherNumber: paymentVoucher?.number ?? null,
    needsSelfInvoice: unregisteredSupplier && !selfInvoice,
    // The voucher goes with the money.
    needsPaymentVoucher: paidPaise > 0 && !paymentVoucher,
  }
}

const taxableOf = ({ lines, freightPaise }: PurchaseBill): number =>
  lines.reduce((sum, line) => sum + line.taxablePaise, freightPaise)

export function reverseCharge(shop: Shop, period: string): RcmPeriod {
  const days = daysOfPeriod(period)
  const paid = paidByBill(shop)
  const bills = openPurchases(shop).filter(
    (bill) => bill.reverseCharge && isWithin(bill.billDate, days),
  )
  // Less what went back: it is what the return asks for.
  const { inwardReverseCharge, rcmCashPayablePaise: rcmTaxPaise } = gstr3bOf(shop, days)
  return {
    totals: { taxablePaise: inwardReverseCharge?.taxableAmountPaise ?? 0, rcmTaxPaise },
    bills: bills.map((bill) => rowOf(shop, bill, paid.get(bill.id) ?? 0)),
  }
}

function billOnReverseCharge(shop: Shop, id: string): Saved<PurchaseBill> {
  const bill = purchaseBills(shop).get(id)
  if (bill.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
  return bill.reverseCharge
    ? bill
    : refuse(422, 'NO_REVERSE_CHARGE', 'The supplier pays the GST on this bill.')
}

/** Raises a paper once: asked again, it is the one that is there. */
export function raisePaper(shop: Shop, billId: string, kind: Kind): Paper {
  const bill = billOnReverseCharge(shop, billId)
  const sofar = papersOf(shop, billId)
  const known = sofar[kind]
  if (known) return known
  const needs = rowOf(shop, bill, paidOn(shop, billId))
  if (kind === 'selfInvoice' && !needs.needsSelfInvoice) {
    refuse(422, 'SUPPLIER_REGISTERED', 'A registered supplier writes the invoice for this bill.')
  }
  if (kind === 'paymentVoucher' && !needs.needsPaymentVoucher) {
    refuse(422, 'NOT_PAID', 'Nothing was paid on this bill yet.')
  }
  const day = indiaDay(shop.madeAt())
  checkYearOpen(shop, day)
  const number = giveNumber(shop, { documentType: NUMBERED_AS[kind], id: billId, date: day })
  papers(shop).put(billId, { [kind]: { number, day } }, NONE)
  return { number, day }
}

function paperOf(shop: Shop, billId: string, kind: Kind): { bill: Saved<PurchaseBill> } & Paper {
  const bill = billOnReverseCharge(shop, billId)
  const paper = papersOf(shop, billId)[kind] ?? refuse(404, 'NOT_FOUND', 'Document not found')
  return { bill, ...paper }
}

function recipient(shop: Shop) {
  const { tradeName, legalName, gstin } = businessOf(shop)
  return { tradeName, legalName, gstin }
}

export function selfInvoice(shop: Shop, billId: string): SelfInvoiceDoc {
  const { bill, number, day } = paperOf(shop, billId, 'selfInvoice')
  const { taxes, freightPaise, freightGstRateBps } = bill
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
  const freight = {
    lineNumber: lines.length + 1,
    description: SELF_INVOICE_WORDS.freight,
    quantity: '1',
    taxablePaise: freightPaise,
    gstRateBps: freightGstRateBps,
    ...headsOf(estimateTaxPaise(freightPaise, freightGstRateBps)),
  }
  const taxablePaise = taxableOf(bill)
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

export function paymentVoucher(shop: Shop, billId: string): PaymentVoucherDoc {
  const { bill, number, day } = paperOf(shop, billId, 'paymentVoucher')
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
      paidPaise: paidOn(shop, billId),
      taxableValuePaise: taxableOf(bill),
      taxPayablePaise: bill.reverseChargeGstPaise,
    },
    declaration: SELF_INVOICE_WORDS.voucherDeclaration,
  }
}
