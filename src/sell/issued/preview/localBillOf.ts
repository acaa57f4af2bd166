import { formatAddress } from '../../../billing/address'
import { decodeOptions } from '../../../billing/billOptions'
import { indiaDay } from '../../../billing/indiaDay'
import { marginFactsOf } from '../../../billing/marginScheme'
import { placeOfSupplyFor } from '../../../billing/placeOfSupply'
import { registrationOn, type SellerProfile } from '../../../billing/sellerProfile'
import { formatPaise } from '../../../billing/units'
import { SYNC_ERROR } from '../../../store/schema'
import type { Customer } from '../../../store/records/Customer'
import type { Invoice } from '../../../store/records/Invoice'
import type { InvoiceLine } from '../../../store/records/InvoiceLine'
import type { Payment } from '../../../store/records/Payment'
import { jewelBlock } from '../../bill/rules/jewelBlock'
import { pureAgentOfStoredBill, untaxedCostOfStoredBill } from '../render/storedAmounts'
import type { LocalBill, LocalBillLine, PaidPart } from '../types'

/** A bill of this phone with all that its paper says. */
export interface StoredBill {
  invoice: Invoice
  lines: readonly InvoiceLine[]
  payments: readonly Payment[]
  customer: Customer | null
  seller: SellerProfile
}

/** One entry for each way of paying; a payment that the server refused was not received. */
function paidBy(payments: readonly Payment[]): PaidPart[] {
  const sums = new Map<string, number>()
  for (const { source, amountPaise, syncState } of payments) {
    if (syncState !== SYNC_ERROR) sums.set(source, (sums.get(source) ?? 0) + amountPaise)
  }
  return Array.from(sums, ([source, amountPaise]) => ({ source, amountPaise }))
}

const lineOf = (line: InvoiceLine): LocalBillLine => ({
  name: line.name,
  hsnCode: line.hsnCode,
  qty: line.qty,
  unit: line.unit,
  unitPricePaise: line.unitPricePaise,
  gstRateBps: line.gstRateBps,
  taxablePaise: line.lineSubtotalPaise,
  taxPaise: line.lineTaxPaise,
  totalPaise: line.lineTotalPaise,
  discountPaise: line.discountPaise,
  isCharge: line.isCharge,
  mrpPaise: line.mrpPaise,
  freeQty: line.freeQty,
  priceIncludesTax: line.priceIncludesTax,
  isLiquor: line.isLiquor,
  notes: [...new Set(jewelBlock(line.tradeFields, formatPaise))],
})

export const billNumberOf = (invoice: Invoice): string | null =>
  invoice.invoiceNumber ?? invoice.offlineNumber?.number ?? null

export function localBillOf({ invoice, lines, payments, customer, seller }: StoredBill): LocalBill {
  const margins = lines.flatMap((line) =>
    line.isCharge ? [] : (marginFactsOf(line.tradeFields) ?? []),
  )
  const onMargin = margins.length > 0
  const { gstin } = registrationOn(seller, indiaDay(invoice.invoiceDate))
  return {
    number: billNumberOf(invoice) ?? '',
    dateMs: invoice.invoiceDate,
    documentType: invoice.documentType ?? 'TAX_INVOICE',
    sellerRegistrationType: invoice.sellerRegistrationType,
    seller: { ...seller, gstin },
    buyer: {
      name: customer?.name ?? 'Customer',
      gstin: customer?.gstin ?? null,
      address: formatAddress(customer?.billingAddress),
      phone: customer?.phone ?? null,
    },
    placeOfSupply:
      invoice.placeOfSupply ??
      (seller.stateCode
        ? placeOfSupplyFor(customer?.gstin, seller.stateCode, customer?.stateCode)
        : null),
    supplyType: decodeOptions(invoice.billOptions).supplyType,
    reverseCharge: invoice.reverseCharge,
    lines: lines.map(lineOf),
    tradePairs: [],
    subtotalPaise: invoice.subtotalPaise,
    landPaise: untaxedCostOfStoredBill(invoice, lines, onMargin),
    onMargin,
    onMarginGoods: onMargin && margins.every(({ kind }) => kind === 'GOODS'),
    pureAgentPaise: pureAgentOfStoredBill(lines),
    cessPaise: invoice.cessPaise,
    roundOffPaise: invoice.roundOffPaise,
    tcsPaise: invoice.tcsPaise,
    totalPaise: invoice.totalPaise,
    terms: invoice.terms,
    paidBy: paidBy(payments),
  }
}
