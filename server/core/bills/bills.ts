import { randomUUID } from 'node:crypto'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { FSSAI_MISSING_WORDS, fssaiState } from '../../../src/billing/fssai'
import { indiaDay } from '../../../src/billing/indiaDay'
import type { ZeroRated } from '../../../src/billing/zeroRated'
import type { DocumentKind } from '../../../src/billing/taxSplit'
import { businessOf } from '../business'
import { products } from '../items'
import { checkOffersLeft } from '../offers'
import { giveNumber, takeOfflineNumber } from '../numbers'
import { batchNoOf, batchSold } from '../pieces'
import { preferencesOf } from '../preferences'
import { moveStock, onHandOf, signedQuantity } from '../stock'
import { tellOfChange, type SoldBy } from './asPrinted'
import type { BillInput } from './input'
import { priceBill, type BillFigures, type BillLine, type PricedBill } from './price'
import { goodsMillis } from './sell'

export interface Bill extends BillFigures {
  status: 'DRAFT' | 'ISSUED' | 'CANCELLED'
  series: string
  invoiceNumber: string | null
  invoiceDate: string
  contactId: string
  documentType: DocumentKind
  placeOfSupplyStateCode: string
  supplyType: ZeroRated['supplyType']
  exportType: ZeroRated['exportType']
  reverseCharge: boolean
  terms?: string | null
  sellerSnapshot: Record<string, unknown>
  buyerSnapshot: Record<string, unknown>
  lines: BillLine[]
  paidPaise: number
  creditedPaise: number
  debitedPaise: number
  balanceDuePaise: number
  couponCode?: string | null | undefined
  loyaltyPointsRedeemed: number | null
  cancelReason?: string | null
}

export function bills(shop: Shop): Records<Bill> {
  return shop.records<Bill>('invoice', 'Invoice')
}

/** What was sent for each bill, to price it again when some of it changes. */
export const inputs = (shop: Shop) => shop.records<BillInput>('invoiceInput', 'Invoice')

export function createDraft(shop: Shop, input: BillInput): Saved<Bill> {
  const bill = bills(shop).add(draftOf(shop, input))
  inputs(shop).add(input, bill.id)
  return bill
}

export function changeDraft(shop: Shop, id: string, changes: Partial<BillInput>): Saved<Bill> {
  const bill = bills(shop).get(id)
  if (bill.status !== 'DRAFT') refuseIssued(bill)
  // A whole bill leaves out what it no longer has; a part of one says nothing about the rest.
  const input = isWhole(changes) ? changes : { ...inputs(shop).get(id), ...changes }
  inputs(shop).replace(id, input)
  return bills(shop).replace(id, draftOf(shop, input))
}

export const isWhole = (changes: Partial<BillInput>): changes is BillInput =>
  Boolean(changes.contactId && changes.invoiceDate && changes.lines)

export interface IssueTerms {
  godownId?: string | null
  roundOffPaise?: number | null
  /** The number that the bill was printed with, without a connection. */
  offline?: { sequence: number; number: string; soldBy?: SoldBy | null | undefined } | null
}

export function issueBill(shop: Shop, id: string, terms: IssueTerms = {}): Saved<Bill> {
  const draft = bills(shop).get(id)
  if (draft.status !== 'DRAFT') refuseIssued(draft)
  const input = inputs(shop).get(id)
  const soldBy = terms.offline?.soldBy
  const issued = withBatches(shop, draftOf(shop, input, terms.roundOffPaise, soldBy))
  if (!terms.offline) {
    checkFoodLicence(shop)
    checkOffersLeft(shop, input)
  }
  const document = { documentType: 'invoice', id, date: issued.invoiceDate }
  const invoiceNumber = terms.offline
    ? takeOfflineNumber(shop, document, terms.offline)
    : giveNumber(shop, issued.series, document)
  takeGoods(shop, id, issued, terms)
  if (soldBy) tellOfChange(shop, { ...issued, invoiceNumber }, draftOf(shop, input))
  return bills(shop).change(id, {
    ...issued,
    status: 'ISSUED',
    invoiceNumber,
    balanceDuePaise: issued.totalPaise,
  })
}

/** A bill that was printed without a connection has passed this on the phone. */
function checkFoodLicence(shop: Shop): void {
  const { industryType, fssaiNumber, ruleOverrides } = businessOf(shop)
  const state = fssaiState({
    trade: industryType,
    sellsFood: preferencesOf(shop).tradePrefs?.['shop.sellsFood'] === true,
    fssaiNumber,
    overridden: ruleOverrides.includes('FSSAI_MISSING'),
  })
  if (state === 'missing') refuse(422, 'FSSAI_MISSING', FSSAI_MISSING_WORDS)
}

export function refuseIssued(bill: Bill): never {
  return bill.status === 'CANCELLED'
    ? refuse(409, 'BILL_CANCELLED', 'This bill is cancelled.')
    : refuse(409, 'BILL_ISSUED', `This bill is already issued as ${bill.invoiceNumber}.`)
}

/** Before the goods are taken: a medicine can only be called back by the batch on its bill. */
export const withBatches = (shop: Shop, bill: Bill): Bill => ({
  ...bill,
  lines: bill.lines.map((line) => ({ ...line, ...batchSold(shop, line) })),
})

/** Which items a bill asks more of than there is. */
export function stockChecks(shop: Shop, priced: Pick<PricedBill, 'lines'>) {
  const wanted = new Map<string, number>()
  for (const line of priced.lines) {
    if (line.productId) {
      wanted.set(line.productId, (wanted.get(line.productId) ?? 0) + goodsMillis(line))
    }
  }
  return [...wanted].map(([productId, millis]) => {
    const onHand = onHandOf(shop, productId)
    return {
      productId,
      short: millis > onHand,
      onHandQuantity: signedQuantity(onHand),
      reservedQuantity: '0',
    }
  })
}

export function takeGoods(shop: Shop, documentId: string, bill: Bill, terms: IssueTerms): void {
  const usual = preferencesOf(shop).negativeStockPolicy
  // Goods of a bill that was printed without a connection have left the shop already.
  for (const { productId, short } of terms.offline ? [] : stockChecks(shop, bill)) {
    const item = products(shop).get(productId)
    if (short && (item.negativeStockPolicy ?? usual) === 'BLOCK') {
      refuse(409, 'NO_STOCK', `There is not enough stock of "${item.name}".`, { productId })
    }
  }
  for (const line of bill.lines) {
    if (!line.productId) continue
    moveStock(shop, {
      productId: line.productId,
      type: 'SALE',
      millis: -goodsMillis(line),
      movedOn: indiaDay(bill.invoiceDate),
      godownId: terms.godownId ?? null,
      batchNo: batchNoOf(shop, line.batchId),
      documentId,
    })
  }
}

export function draftOf(
  shop: Shop,
  input: BillInput,
  roundOffPaise?: number | null,
  soldBy?: SoldBy | null,
): Bill {
  const priced = priceBill(shop, input, roundOffPaise, soldBy)
  const { seller, buyer } = priced
  const { lines: _lines, additionalCharges: _charges, ...header } = input
  return {
    ...header,
    ...priced.figures,
    status: 'DRAFT',
    series: input.series || 'INV',
    invoiceNumber: null,
    loyaltyPointsRedeemed: input.loyaltyPointsRedeem ?? null,
    documentType: priced.documentType,
    placeOfSupplyStateCode: priced.placeOfSupplyStateCode,
    supplyType: input.supplyType ?? null,
    exportType: input.exportType ?? null,
    reverseCharge: input.reverseCharge ?? false,
    sellerSnapshot: {
      tradeName: seller.tradeName,
      legalName: seller.legalName,
      gstin: seller.gstin,
      stateCode: seller.stateCode,
      address: seller.address,
      registrationType: priced.registrationType,
    },
    buyerSnapshot: {
      displayName: buyer.displayName,
      legalName: buyer.displayName,
      gstin: buyer.gstin ?? null,
      phone: buyer.phone ?? null,
      stateCode: buyer.stateCode ?? null,
      billingAddress: buyer.billingAddress ?? null,
    },
    lines: priced.lines.map((line) => ({ ...line, id: randomUUID() })),
    paidPaise: 0,
    creditedPaise: 0,
    debitedPaise: 0,
    balanceDuePaise: 0,
  }
}
