import { isDeepStrictEqual } from 'node:util'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { checkMay } from '../../frame/rights'
import type { Shop } from '../../frame/shop'
import { withoutFields } from '../../frame/withoutFields'
import { FSSAI_MISSING_WORDS, fssaiState } from '#/billing/fssai'
import { indiaDay } from '#/billing/indiaDay'
import { BUYER_NEEDS_GSTIN } from '#/billing/reverseChargeWords'
import type { ZeroRated } from '#/billing/zeroRated'
import type { TcsChoice } from '#/billing/tcs'
import type { DocumentKind } from '#/billing/taxSplit'
import { buyerFacts } from '#/sell/issued/rules/buyerFacts'
import { businessOf } from '../business/business'
import { ownBoxes } from '../settings/customFields'
import { deviceNamed } from '../devices/devices'
import { noteVersion } from '../changes/history'
import { checkOffersLeft, couponName } from '../prices/offers'
import { weighedAgain } from '../jewellery/ornamentPrices'
import { announce } from '../messages/queue'
import { licenceOn } from '../pharmacy/licences'
import { tradeViewOf } from '../settings/tradeViewOf'
import { giveNumber, takeOfflineNumber } from '../documents/numbers'
import { checkUnits } from '../items/units'
import { type Booked, bookedLate, checkYearOpen } from '../books/closedYears'
import { doneAt } from '../till/shiftRecords'
import { tellOfChange, wasRounded } from './asPrinted'
import { chargesGst } from './chargesGst'
import { checkPrescription } from './checkPrescription'
import { withDueDay, withoutOldDueDay } from './dueDay'
import { checkCredit, tellFollowers } from './followers'
import { withAllBatches } from './batchesSold'
import { challanOf, checkExpiry, sellGoods, withBatches } from './goods'
import { type BillInput, headerOf } from './input'
import { checkAddress, checkCodes, datedAtIssue, madeAs, placeNow } from './madeHere'
import { isPaidByOthers, priceBill, tcsAsTold, type BillFigures, type BillLine } from './price'
import { withLineIds, withUnseen } from './sameLines'
import type { SoldBy } from './soldBy'
import { tellOfMargins } from './tellOfMargins'
import { withPrices } from './withPrices'

declare const raw: unique symbol

/**
 * What is open on a bill as it stands. Its customer may have paid that on account, so whoever reads it says what for:
 * `fitsOn` tells how much can be put on the bill, and `toAskOn` what the customer still owes of it.
 */
export type RawBalance = number | { [raw]: true }

export interface Bill extends BillFigures, Booked {
  /** OLD: it came back from a backup. It can be read and paid; its sale counts in no books and no return. */
  status: 'DRAFT' | 'ISSUED' | 'CANCELLED' | 'OLD'
  series: string
  invoiceNumber: string | null
  invoiceDate: string
  /** Without one it is due on its own day. */
  dueDate?: string | null | undefined
  contactId: string
  documentType: DocumentKind
  placeOfSupplyStateCode: string
  supplyType: ZeroRated['supplyType']
  exportType: ZeroRated['exportType']
  /** Its tax is not the shop's to pay, and not in the total. */
  reverseCharge: boolean
  /** Set where an app pays it, and not the buyer. */
  ecoGstin?: string | null | undefined
  terms?: string | null
  /** The device that issued it: a shift counts what its counter made, whoever corrects that later. */
  madeOn?: string | null
  /** When that device wrote it, where its date does not tell: the device's clock was off, or another day was chosen. */
  writtenAt?: string
  /** The member who made the sale. */
  salespersonUserId?: string | null
  /** Of a shop with several: where it was made. Without one it is the main store's. */
  storeId?: string | null
  /** Where its goods were said to leave from. */
  godownId?: string | null
  sellerSnapshot: Record<string, unknown>
  buyerSnapshot: Record<string, unknown>
  lines: BillLine[]
  /** What its trade writes at its head. */
  tradeFields?: Record<string, unknown> | null
  /** How its TCS was reckoned: the shop and the customer may have another rate by now. */
  tcsTaken?: Pick<TcsChoice, 'rateBps' | 'section'> | null
  paidPaise: number
  creditedPaise: number
  debitedPaise: number
  balanceDuePaise: RawBalance
  couponCode?: string | null | undefined
  loyaltyPointsRedeemed: number | null
  cancelReason?: string | null
  /** A till made it to be paid at once: unpaid, it may be taken back without the right to cancel bills. */
  untilPaid?: boolean
  /** Of one that came back from a backup: what was owed on it then, and the day on which that began to count here. */
  owedWhenBackPaise?: number
  backOn?: string
  /** What it was made from, when that was done here; "MANDI" for a commission agent's bill to a buyer. */
  origin?: string | null
  /** Before GST: the produce on it, which the agent owes to farmers. */
  farmersPaise?: number
  /** How often it was changed as a draft. */
  revisions?: number
  /** Of a draft that somebody wrote on by hand: each line as it was when it cost most. */
  dearestLines?: BillLine[] | null
  /** It was printed with the place that the till had read of its customer, who may have been put right meanwhile. */
  isPlaceRead?: boolean
}

export function bills(shop: Shop): Records<Bill> {
  return shop.records<Bill>('invoice', 'Invoice')
}

/** What was sent for each bill, to price it again when some of it changes. */
export const inputs = (shop: Shop) => shop.records<BillInput>('invoiceInput', 'Invoice')

/** A draft is issued at the prices that were seen on it, whatever its items cost by then. */
const asSeen = (
  { soldBy: _soldBy, ...input }: BillInput,
  { lines }: Pick<Bill, 'lines'>,
): BillInput => ({
  ...input,
  lines: withPrices(input.lines, lines),
})

export function createDraft(shop: Shop, sent: BillInput): Saved<Bill> {
  const input = withLineIds(sent)
  const bill = bills(shop).add(draftOf(shop, withDueDay(shop, input), null, input.soldBy))
  inputs(shop).add(asSeen(input, bill), bill.id)
  return bill
}

const contentOf = (input: BillInput): unknown =>
  JSON.parse(JSON.stringify({ ...input, id: null, createdAt: null, updatedAt: null }))

export function changeDraft(shop: Shop, id: string, changes: Partial<BillInput>): Saved<Bill> {
  const bill = bills(shop).get(id)
  if (bill.status !== 'DRAFT') refuseIssued(bill)
  // A whole bill leaves out what it no longer has; a part of one says nothing about the rest.
  const before = inputs(shop).get(id)
  const sent = isWhole(changes) ? changes : { ...before, ...changes }
  const made = { ...withLineIds(sent, bill.lines), ...(bill.origin && { origin: bill.origin }) }
  const placeOfSupplyStateCode = placeNow(shop, bill, made)
  const named = withoutOldDueDay(shop, before, {
    ...made,
    ...(placeOfSupplyStateCode && { placeOfSupplyStateCode }),
  })
  const draft = draftOf(shop, withDueDay(shop, named), null, named.soldBy)
  const input = asSeen(named, draft)
  // Sent again after a lost answer, it changes nothing.
  const isSame = isDeepStrictEqual(contentOf(before), contentOf(input))
  inputs(shop).replace(id, input)
  const revisions = (bill.revisions ?? 0) + (isSame ? 0 : 1)
  const { dearestLines } = bill
  return bills(shop).replace(id, { ...draft, revisions, ...(dearestLines && { dearestLines }) })
}

/** By these a till knows what was taken off in all: a tenth again and again would halve the bill. */
function dearestOf(...readings: readonly (readonly BillLine[] | null | undefined)[]): BillLine[] {
  const dearest = new Map<string, BillLine>()
  for (const line of readings.flatMap((lines) => lines ?? [])) {
    const known = dearest.get(line.id)
    if (!known || line.lineTotalPaise > known.lineTotalPaise) dearest.set(line.id, line)
  }
  return [...dearest.values()]
}

/** What somebody writes on a draft by hand; what he cannot see of its lines stays on them. */
export function writeDraft(shop: Shop, id: string, sent: Partial<BillInput>): Saved<Bill> {
  const bill = bills(shop).get(id)
  const origin = madeAs(bill)
  // The owner alone says it, where such a draft is made or issued.
  const changes = origin ? withoutFields(sent, ['creditOverrideReason']) : sent
  if (bill.status === 'DRAFT' && origin?.lockedWords) {
    refuse(409, 'DRAFT_LOCKED', origin.lockedWords)
  }
  const { lines } = isWhole(changes) ? {} : withLineIds(changes, bill.lines)
  const before = new Map(bill.lines.map((line) => [line.id, line]))
  const weighed = lines?.map((line) => weighedAgain(line, before.get(line.id ?? '')))
  const agreed = weighed && { lines: withUnseen(weighed, inputs(shop).get(id).lines) }
  const written = changeDraft(shop, id, { ...changes, ...agreed })
  const draft = agreed
    ? bills(shop).change(id, {
        dearestLines: dearestOf(bill.dearestLines, bill.lines, written.lines),
      })
    : written
  origin?.written?.(shop, draft)
  return draft
}

export const isWhole = (changes: Partial<BillInput>): changes is BillInput =>
  Boolean(changes.contactId && changes.invoiceDate && changes.lines)

export interface IssueTerms {
  godownId?: string | null
  roundOffPaise?: number | null
  /** What the customer was told, or has on paper. */
  told?:
    | (Pick<Bill, 'roundOffPaise' | 'totalPaise'> & Pick<BillInput, 'tcsRateBps' | 'tcsSection'>)
    | null
    | undefined
  untilPaid?: boolean | null | undefined
  /** Takes what the customer pays on the spot. */
  pay?: (bill: Saved<Bill>) => void
  /** Why the owner lends more than the shop does. */
  creditOverrideReason?: string | null | undefined
  /** Whether to look at what the customer owes: a phone has done so for a bill that it wrote itself. */
  askCredit?: boolean | undefined
  /** What the shop was when a till took the money for it. */
  soldBy?: SoldBy | null | undefined
  /** The number that the bill was printed with, without a connection. */
  offline?: { sequence: number; number: string; soldBy?: SoldBy | null | undefined } | null
}

export function issueBill(shop: Shop, id: string, terms: IssueTerms = {}): Saved<Bill> {
  const draft = bills(shop).get(id)
  if (draft.status !== 'DRAFT') refuseIssued(draft)
  // A draft that waited through an update may lack the ids, and without them phones show no lines.
  const named = withLineIds(inputs(shop).get(id), draft.lines)
  const { creditOverrideReason = named['creditOverrideReason'] } = terms
  const soldBy = terms.offline?.soldBy ?? terms.soldBy
  const isOnPaper = Boolean(terms.offline || soldBy)
  const input = {
    ...withDueDay(shop, datedAtIssue(shop, named)),
    ...(isOnPaper
      ? // A meal is taxed where it is eaten, wherever the guest lives.
        !headerOf(named['tradeFields'])?.['tableOrderId'] && { isPlaceRead: true }
      : { placeOfSupplyStateCode: placeNow(shop, draft, named) }),
    ...(creditOverrideReason ? { creditOverrideReason } : {}),
    ...(named.offersPaise && !terms.offline ? { offersPaise: null } : {}),
    ...tcsAsTold(shop, named, terms.told),
  }
  inputs(shop).replace(id, input)
  const rounding = terms.roundOffPaise ?? (terms.told ? wasRounded(terms.told) : null)
  const issued = {
    ...withBatches(shop, id, draftOf(shop, input, rounding, soldBy, isOnPaper), {
      isGone: isOnPaper,
    }),
    ...(terms.offline && bookedLate(shop, input.invoiceDate)),
  }
  // What was printed without a connection exists on paper, whatever was closed or used up meanwhile.
  if (!terms.offline) {
    checkYearOpen(shop, issued.invoiceDate)
    // Goods that left on a challan were looked at then.
    if (challanOf(shop, id, issued).length === 0) checkExpiry(issued)
    checkFoodLicence(shop)
    checkCodes(shop, issued)
    if (madeAs(issued)) checkAddress(issued)
    checkReverseCharge(issued)
    if (issued.origin) checkPrescription(shop, { lines: [] }, issued)
    checkOffersLeft(shop, input)
    // What a till was paid for is sold, what a desk counts is not typed, and guests share a dish.
    const isTable = issued.tradeFields?.['tableOrderId'] != null
    if (!issued.origin && !soldBy && !isTable) checkUnits(shop, issued.lines)
  }
  // Whichever desk issues it.
  checkMay(shop, 'billing.write')
  const writtenAt = doneAt(shop, issued.invoiceDate)
  const document = { documentType: 'invoice', id, date: issued.invoiceDate } as const
  const invoiceNumber = terms.offline
    ? takeOfflineNumber(shop, document, terms.offline)
    : giveNumber(shop, document, issued.series)
  sellGoods(shop, id, { ...issued, invoiceNumber }, terms)
  if (soldBy) {
    const isTaxedNow = chargesGst(shop, indiaDay(input.invoiceDate))
    tellOfChange(shop, { ...issued, invoiceNumber }, isTaxedNow)
  }
  const bill = bills(shop).change(id, {
    ...withAllBatches(shop, id, issued),
    status: 'ISSUED',
    invoiceNumber,
    madeOn: shop.device,
    ...(Math.abs(writtenAt - Date.parse(issued.invoiceDate)) > 0 && {
      writtenAt: new Date(writtenAt).toISOString(),
    }),
    storeId: issued.storeId || deviceNamed(shop, shop.device)?.storeId,
    ...(terms.untilPaid ? { untilPaid: true } : {}),
    ...(draft.dearestLines && { dearestLines: null }),
    ...(terms.godownId && { godownId: terms.godownId }),
    balanceDuePaise: issued.totalPaise,
  })
  noteVersion({ shop }, 'invoice', 'original', bill)
  tellOfMargins(shop, bill)
  announce(shop, 'invoice', bill)
  announce(shop, 'sale_alert', bill)
  tellFollowers(shop, bill, 'issued')
  terms.pay?.(bills(shop).get(id))
  const { askCredit = Boolean(bill.origin) } = terms
  if (askCredit && !terms.offline && !creditOverrideReason) {
    checkCredit(shop, bills(shop).get(id))
  }
  return bills(shop).get(id)
}

/** Whether a bill leaves its tax to a buyer who pays none to the government. Delivery apps pay that of their orders. */
const isTaxNobodys = (bill: Bill): boolean =>
  bill.reverseCharge && !bill['ecoGstin'] && !bill.buyerSnapshot['gstin'] && bill.totalTaxPaise > 0

export function checkReverseCharge(bill: Bill, before?: Bill): void {
  if (!isTaxNobodys(bill) || (before && isTaxNobodys(before))) return
  refuse(422, 'BUYER_NOT_REGISTERED', BUYER_NEEDS_GSTIN)
}

/** A bill that was printed without a connection has passed this on the phone. */
function checkFoodLicence(shop: Shop): void {
  const { industryType, tradeSections, fssaiNumber, ruleOverrides } = businessOf(shop)
  const state = fssaiState({
    trade: industryType,
    sections: tradeSections,
    sellsFood: tradeViewOf(shop).prefOn('shop.sellsFood'),
    fssaiNumber,
    overridden: ruleOverrides.includes('FSSAI_MISSING'),
  })
  if (state === 'missing') refuse(422, 'FSSAI_MISSING', FSSAI_MISSING_WORDS)
}

export const OLD_BILL_WORDS = 'This bill came back from a backup: it can be read, not changed.'

/** To the application an old bill is one like the others, whose lock says why it stays as it is. */
export const sentBill = <Sent extends Pick<Bill, 'status' | 'paidPaise'>>(bill: Sent) => ({
  ...bill,
  status: bill.status === 'OLD' ? 'ISSUED' : bill.status,
  amountPaidPaise: bill.paidPaise,
})

export const takesMoney = ({ status }: Pick<Bill, 'status'>): boolean =>
  status === 'ISSUED' || status === 'OLD'

export function refuseIssued(bill: Bill): never {
  if (bill.status === 'OLD') refuse(409, 'OLD_BILL', OLD_BILL_WORDS)
  return bill.status === 'CANCELLED'
    ? refuse(409, 'BILL_CANCELLED', 'This bill is cancelled.')
    : refuse(409, 'BILL_ISSUED', `This bill is already issued as ${bill.invoiceNumber}.`)
}

const producePaise = (lines: readonly BillLine[]): number =>
  lines.reduce((sum, line) => sum + (line.isCharge ? 0 : line.taxableAmountPaise), 0)

export function draftOf(
  shop: Shop,
  input: BillInput,
  roundOff?: number | boolean | null,
  soldBy?: SoldBy | null,
  isBilled?: boolean,
): Bill {
  const priced = priceBill(shop, input, roundOff, soldBy, isBilled)
  const { seller, buyer, tcs } = priced
  const { lines: _lines, additionalCharges: _charges, soldBy: _soldBy, ...header } = input
  const licenceNo = licenceOn(buyer, indiaDay(input.invoiceDate))
  return {
    ...header,
    ...priced.figures,
    status: 'DRAFT',
    series: input.series || 'INV',
    invoiceNumber: null,
    ...(input.couponCode && { couponCode: couponName(input.couponCode) }),
    loyaltyPointsRedeemed: priced.pointsUsed,
    documentType: priced.documentType,
    placeOfSupplyStateCode: priced.placeOfSupplyStateCode,
    supplyType: input.supplyType ?? null,
    exportType: input.exportType ?? null,
    reverseCharge: isPaidByOthers(input),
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
      facts: buyerFacts(buyer, input['shipTo'], ownBoxes(shop), {
        trade: businessOf(shop).industryType,
        totalPaise: priced.figures.totalPaise,
      }),
      ...(licenceNo && { drugLicenceNo: licenceNo }),
    },
    lines: priced.lines,
    tcsTaken: priced.figures.tcsPaise > 0 ? { rateBps: tcs.rateBps, section: tcs.section } : null,
    ...(input['origin'] === 'MANDI' && { farmersPaise: producePaise(priced.lines) }),
    paidPaise: 0,
    creditedPaise: 0,
    debitedPaise: 0,
    balanceDuePaise: 0,
  }
}
