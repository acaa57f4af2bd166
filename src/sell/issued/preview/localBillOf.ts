/*
 * Turns the stored records of one bill into the plain LocalBill that its paper is drawn from. It
 * reads only what it is handed and writes nothing, so the caller must load the lines, payments,
 * customer, seller and trade beforehand. Facts saved in the bill's own options go before today's
 * records of the shop and the buyer, so a bill keeps what was saved with it. Payments are first
 * reduced to this bill's share, then summed by way of paying, and that sum also decides the pairs
 * about what is due.
 */
import { leftToPayOut, oldItemKind } from '../detail/rules/oldItem'
import { HANDED_IN, paidSource } from '../render/paidSource'
import { formatAddress } from '#/billing/address'
import { decodeOptions } from '#/billing/billOptions'
import { indiaDay } from '#/billing/indiaDay'
import { mrpOfUnit } from '#/billing/lineChecks'
import { marginFactsOf } from '#/billing/marginScheme'
import { isGone } from '#/billing/paymentState'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { typed } from '#/billing/present'
import { serviceKey } from '#/billing/serviceItem'
import { registrationOn, type SellerProfile } from '#/billing/sellerProfile'
import { paidForCustomer } from '#/sell/bill/rules/pureAgent'
import type { OwnBox } from '#/masters/items/catalogue/rules/printedBoxes'
import { isRecord } from '#/net/isRecord'
import { offlineDocumentKind } from '#/store/numbers/documentKind'
import { SYNC_ERROR, SYNC_SYNCED } from '#/store/schema'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import type { Payment } from '#/store/records/Payment'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import type { TradeView } from '#/trade/rules/tradeView'
import { withoutKept } from '../render/keptBack'
import {
  askedOnLine,
  pureAgentOfStoredBill,
  untaxedCostOfStoredBill,
} from '../render/storedAmounts'
import { boxNotes, duePairs, notesUnderLine, pairsOfBill } from '../render/tradeOnPaper'
import { buyerFacts } from '../rules/buyerFacts'
import { handedInOn } from '../rules/handedIn'
import { headTexts } from '../rules/headTexts'
import type { BillBuyer, LabelledText, LocalBill, LocalBillLine, PaidPart } from '../types'

/** A bill of this phone with all that its paper says. */
export interface StoredBill {
  invoice: Invoice
  lines: readonly InvoiceLine[]
  /**
   * These may include payments that were refused, cancelled or shared with other bills; paidPaise
   * takes only this bill's part.
   */
  payments: readonly Payment[]
  customer: Customer | null
  seller: SellerProfile
  /**
   * Its profile is used only once its ready flag is set.
   */
  trade: TradeView
  /** Who worked on the vehicle, when the bill names a mechanic. */
  mechanic: Mechanic | null
  /** A jeweller's rates. */
  board: RateBoard | null
  /** The shop's own boxes, and what those of each item hold. */
  boxes: readonly OwnBox[]
  /**
   * Keyed by the product's id, as the lines carry it.
   */
  itemBoxes: ReadonlyMap<string, unknown>
}

export interface Mechanic {
  id: string
  name: string
}

/** What of a payment went to the bill: one payment can settle several. One that the server refused was not received. */
function paidPaise(payment: Payment, { id, serverId }: Invoice): number {
  const { allocations, amountPaise, syncState, unappliedPaise } = payment
  // This check comes first, because a refused or cancelled payment may still hold its full amount.
  if (syncState === SYNC_ERROR || isGone(payment)) return 0
  // Without allocations the amount itself has to tell. Once synced, what is unapplied is taken
  // off: 20,000 with 5,000 unapplied counts as 15,000. Before that the whole 20,000 counts for
  // this bill.
  if (allocations.length === 0) {
    return syncState === SYNC_SYNCED ? amountPaise - unappliedPaise : amountPaise
  }
  // An allocation may name the bill by the phone's id or by the server's, so both are compared.
  // Entries that are not records are passed over, and if none names this bill the sum is 0.
  return allocations
    .filter(isRecord)
    .filter(({ invoiceId }) => invoiceId === id || invoiceId === serverId)
    .reduce((sum, part) => sum + Number(part['amountPaise']), 0)
}

/**
 * The fields of an old item handed in are kept in the bill's options. Anything but a record there
 * counts as no old item.
 */
const oldItemOf = ({ billOptions }: Invoice) => {
  const { tradeFields } = decodeOptions(billOptions)
  return isRecord(tradeFields) ? tradeFields : null
}

/** One entry for each way of paying. */
function paidBy({ invoice, payments }: StoredBill): PaidPart[] {
  // A Map keeps the order in which its keys were first set, so the ways of paying appear in the
  // order of the first payment that counted.
  const sums = new Map<string, number>()
  const isGold = oldItemKind(oldItemOf(invoice)) === 'gold'
  const add = (source: string, paise: number) => {
    // Refused payments arrive here as 0 and must not leave an entry without money.
    if (paise > 0) sums.set(source, (sums.get(source) ?? 0) + paise)
  }
  for (const payment of payments) add(paidSource(payment, isGold), paidPaise(payment, invoice))
  // What was handed in is no payment record, so it is added separately; it joins an existing entry
  // if its source has the same name.
  add(paidSource(HANDED_IN, isGold), handedInOn(invoice, payments))
  return Array.from(sums, ([source, amountPaise]) => ({ source, amountPaise }))
}

/** Until the trade is known, nobody can tell which of its fields are printed. */
function notesOf(line: InvoiceLine, stored: StoredBill): string[] {
  const { invoice, trade, board, boxes, itemBoxes } = stored
  const { qty: quantity, unit, unitPricePaise: ratePaise, tradeFields, batchNo } = line
  const said = {
    quantity,
    unit,
    ratePaise,
    tradeFields,
    batchNo,
    batchExpiry: line.batchExpDate,
    serials: line.serialNumbers,
  }
  // The order is the order on paper: what was typed, then the trade's notes, then the shop's own
  // boxes.
  return [
    ...descriptionOf(line, invoice),
    ...(trade.ready ? notesUnderLine(trade.profile, said, board) : []),
    ...boxNotes(boxes, itemBoxes.get(line.productId)),
  ]
}

/** What was typed about the item or the work on this bill, or about money that was paid for the customer. */
function descriptionOf(line: InvoiceLine, invoice: Invoice): string[] {
  // A description for this very line goes before one for its product or service. A charge has no
  // typed description and can only say what was paid for the customer.
  const { id, productId, isCharge, tradeFields } = line
  const { lineDescriptions = {}, lineServices = {} } = decodeOptions(invoice.billOptions)
  const service = lineServices[id]
  // An empty product id must fall through to the service, hence || and not ??.
  const about = productId || (service && serviceKey(service))
  const description = isCharge
    ? paidForCustomer(tradeFields)
    : (typed(lineDescriptions[id]) ?? (about ? typed(lineDescriptions[about]) : null))
  return description ? [description] : []
}

/**
 * Until the trade is ready, only the texts that need no profile are given.
 */
function tradePairsOf({ invoice, trade, mechanic }: StoredBill): readonly LabelledText[] {
  // Only the one mechanic that was loaded can be named; another id gives an empty name.
  const nameOf = (id: string) => (mechanic?.id === id ? mechanic.name : '')
  // The invoice's own notes are put last, so they replace any notes among the options.
  const header = { ...decodeOptions(invoice.billOptions), notes: invoice.notes }
  return trade.ready ? pairsOfBill(trade.profile, header, nameOf) : headTexts(header)
}

/**
 * Copies the stored figures and does not work the tax out again. The price counts as including tax
 * only if the parts add up: 10,000 and 1,800 make 11,800. With a further untaxed cost in the total
 * they do not, and the flag is turned off.
 */
const lineOf = (line: InvoiceLine, stored: StoredBill): LocalBillLine => ({
  name: line.name,
  hsnCode: line.hsnCode,
  qty: line.qty,
  unit: line.unit,
  unitPricePaise: line.unitPricePaise,
  gstRateBps: line.gstRateBps,
  taxablePaise: line.lineSubtotalPaise,
  taxPaise: line.lineTaxPaise,
  totalPaise: askedOnLine(stored.invoice, line.lineTotalPaise, line.lineTaxPaise),
  discountPaise: line.discountPaise,
  isCharge: line.isCharge,
  mrpPaise: mrpOfUnit(line.mrpPaise, line.unitFactor),
  freeQty: line.freeQty,
  // On a price that holds land, or what a used item had cost, the tax comes on top.
  priceIncludesTax:
    line.priceIncludesTax && line.lineTotalPaise === line.lineSubtotalPaise + line.lineTaxPaise,
  isLiquor: line.isLiquor,
  notes: notesOf(line, stored),
})

/**
 * The invoice's own number goes first, then the one given offline; null means that it has neither
 * yet.
 */
export const billNumberOf = (invoice: Invoice): string | null =>
  invoice.invoiceNumber ?? invoice.offlineNumber?.number ?? null

function buyerOf({ invoice, customer, boxes, trade: { trade } }: StoredBill): BillBuyer {
  const { billedTo } = decodeOptions(invoice.billOptions)
  // A buyer saved with the bill is used alone, and the customer's record is not read. The empty
  // values come first so that a field missing from what was saved is still null or an empty list.
  if (billedTo) return { gstin: null, address: null, phone: null, facts: [], ...billedTo }
  return {
    name: customer?.name ?? 'Customer',
    gstin: customer?.gstin ?? null,
    address: formatAddress(customer?.billingAddress),
    phone: customer?.phone ?? null,
    facts: buyerFacts(customer, invoice.shipTo, boxes, { trade, totalPaise: invoice.totalPaise }),
  }
}

/**
 * Brings the parts together. The seller, the day and the payments are worked out first, because
 * several fields of the result depend on them.
 */
export function localBillOf(stored: StoredBill): LocalBill {
  const { invoice, lines, customer } = stored
  const {
    supplyType = null,
    exportType = null,
    ecoGstin,
    soldBy,
    issuedBy,
    keptBack,
  } = decodeOptions(invoice.billOptions)
  // Printed under its number, it goes on naming the shop as it was.
  const seller = { ...stored.seller, ...soldBy, ...issuedBy }
  // Charges are left out, and lines without margin facts add nothing, so a single entry is enough
  // to put the bill on the margin scheme.
  const margins = lines.flatMap((line) =>
    line.isCharge ? [] : (marginFactsOf(line.tradeFields) ?? []),
  )
  const onMargin = margins.length > 0
  // The registration is looked up for the bill's own day in India, so a later change of
  // registration does not alter an older bill. What issuedBy holds still goes before it.
  const day = indiaDay(invoice.invoiceDate)
  const { gstin, registrationType } = { ...registrationOn(seller, day), ...issuedBy }
  const { tradeName, legalName, stateCode, address, phone, registrations } = seller
  const allPaid = paidBy(stored)
  // Summed before withoutKept is applied below, so what was kept back still counts when the bill
  // is tested for being fully paid. Inside this function the name stands for this sum and hides
  // the function paidPaise.
  const paidPaise = allPaid.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // Values stored on the invoice win, and the fallbacks serve a bill that lacks them. The place of
  // supply can be worked out only if the seller's state is known; otherwise it is null. The test
  // for goods needs onMargin before it, since every is true for an empty list. Credits and debits
  // of 0 become undefined, and a deletion date alone marks the bill as cancelled.
  return {
    number: billNumberOf(invoice) ?? '',
    dateMs: invoice.invoiceDate,
    // Until the bill has its number, only the shop's registration says what it will be.
    documentType: invoice.documentType ?? offlineDocumentKind(seller, day) ?? 'TAX_INVOICE',
    sellerRegistrationType: invoice.sellerRegistrationType ?? registrationType,
    seller: { tradeName, legalName, gstin, stateCode, address, phone, registrations },
    buyer: buyerOf(stored),
    placeOfSupply:
      invoice.placeOfSupply ??
      (seller.stateCode
        ? placeOfSupplyFor(customer?.gstin, seller.stateCode, customer?.stateCode)
        : null),
    supplyType,
    exportType,
    reverseCharge: invoice.reverseCharge,
    ecoGstin,
    lines: lines.map((line) => lineOf(line, stored)),
    tradePairs: [...duePairs(invoice, paidPaise >= invoice.totalPaise), ...tradePairsOf(stored)],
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
    paidBy: withoutKept(allPaid, keptBack),
    keptBack,
    creditedPaise: invoice.creditedPaise || undefined,
    debitedPaise: invoice.debitedPaise || undefined,
    toCustomerPaise: leftToPayOut(oldItemOf(invoice), invoice),
    cancelled: invoice.deletedAt !== null,
  }
}
