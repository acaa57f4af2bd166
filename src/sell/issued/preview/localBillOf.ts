import { formatAddress } from '../../../billing/address'
import { decodeOptions } from '../../../billing/billOptions'
import { indiaDay } from '../../../billing/indiaDay'
import { marginFactsOf } from '../../../billing/marginScheme'
import { placeOfSupplyFor } from '../../../billing/placeOfSupply'
import { registrationOn, type SellerProfile } from '../../../billing/sellerProfile'
import { formatPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import { SYNC_ERROR } from '../../../store/schema'
import type { Customer } from '../../../store/records/Customer'
import type { Invoice } from '../../../store/records/Invoice'
import type { InvoiceLine } from '../../../store/records/InvoiceLine'
import type { Payment } from '../../../store/records/Payment'
import { cleanTradeFields } from '../../../trade/rules/cleanTradeFields'
import type { TradeView } from '../../../trade/rules/tradeView'
import { jewelBlock } from '../../bill/rules/jewelBlock'
import { billPairs, lineNotes, oldGoldNote } from '../../bill/rules/printedTrade'
import { pureAgentOfStoredBill, untaxedCostOfStoredBill } from '../render/storedAmounts'
import type { LabelledText, LocalBill, LocalBillLine, PaidPart } from '../types'

/** A bill of this phone with all that its paper says. */
export interface StoredBill {
  invoice: Invoice
  lines: readonly InvoiceLine[]
  payments: readonly Payment[]
  customer: Customer | null
  seller: SellerProfile
  trade: TradeView
  /** Who worked on the vehicle, when the bill names a mechanic. */
  mechanic: Mechanic | null
}

export interface Mechanic {
  id: string
  name: string
}

/** One entry for each way of paying; a payment that the server refused was not received. */
function paidBy(payments: readonly Payment[]): PaidPart[] {
  const sums = new Map<string, number>()
  for (const { source, amountPaise, syncState } of payments) {
    if (syncState !== SYNC_ERROR) sums.set(source, (sums.get(source) ?? 0) + amountPaise)
  }
  return Array.from(sums, ([source, amountPaise]) => ({ source, amountPaise }))
}

const dayMonthYear = (day: string): string => day.slice(0, 10).split('-').reverse().join('-')

function notesOf(line: InvoiceLine, trade: TradeView): string[] {
  // Until the trade is known, nobody can tell which of its fields are printed.
  if (!trade.ready) return []
  const { qty: quantity, unit, unitPricePaise: ratePaise, tradeFields } = line
  const tile = { quantity, unit, ratePaise, money: formatPaise }
  return [
    ...new Set([
      ...jewelBlock(tradeFields, formatPaise),
      ...lineNotes(trade, cleanTradeFields('line', tradeFields), dayMonthYear, 'invoice', tile),
    ]),
  ]
}

function tradePairsOf({ invoice, trade, mechanic }: StoredBill): LabelledText[] {
  if (!trade.ready) return []
  const options = decodeOptions(invoice.billOptions)
  const header = cleanTradeFields('header', options.tradeFields)
  const nameOf = (id: string) => (mechanic?.id === id ? mechanic.name : '')
  const pairs = billPairs(trade, header, { ...options }, dayMonthYear, nameOf)
  const oldGold = oldGoldNote(header)
  return [
    ...pairs.map(({ label, value }) => [label, value] as const),
    ...(oldGold ? [[tr(oldGold.label), oldGold.value] as const] : []),
  ]
}

const lineOf = (line: InvoiceLine, trade: TradeView): LocalBillLine => ({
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
  notes: notesOf(line, trade),
})

export const billNumberOf = (invoice: Invoice): string | null =>
  invoice.invoiceNumber ?? invoice.offlineNumber?.number ?? null

export function localBillOf(stored: StoredBill): LocalBill {
  const { invoice, lines, payments, customer, seller, trade } = stored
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
    lines: lines.map((line) => lineOf(line, trade)),
    tradePairs: tradePairsOf(stored),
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
