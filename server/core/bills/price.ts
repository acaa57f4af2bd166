import { computeInvoiceLines } from '#/billing/computeInvoiceLines'
import { type LineAmounts, linePaiseBeforeBill } from '#/billing/computeLine'
import { indiaDay } from '#/billing/indiaDay'
import { offersBase } from '#/billing/offersBase'
import { isIntraStateSupply, placeOfSupplyFor } from '#/billing/placeOfSupply'
import { timesOver } from '#/billing/rounding'
import { registrationOn, sellerOn } from '#/billing/sellerProfile'
import { billTcsFor, type TcsChoice } from '#/billing/tcs'
import { splitLineTax, UTGST_STATES, type DocumentKind } from '#/billing/taxSplit'
import { isUnderLut } from '#/billing/zeroRated'
import { paidForCustomer } from '#/sell/bill/rules/pureAgent'
import { businessOf, type Business } from '../business/business'
import { checkTotal } from '../documents/checkTotal'
import { ornamentPrices } from '../jewellery/ornamentPrices'
import { offersOn } from '../prices/offers'
import { contacts, type Contact } from '../parties/parties'
import { preferencesOf } from '../settings/preferences'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { withAgreedPrice } from './agreedPrice'
import { sellerThen, soldUnder, wasRounded } from './asPrinted'
import type { Bill } from './bills'
import { type BillInput, type ChargeInput, type LineInput, NO_LINES } from './input'
import { madeAs } from './madeHere'
import { sell, type SoldLine } from './sell'
import type { SoldBy } from './soldBy'

/** Every other registration, and none, bills without tax. */
export const TAXED_REGISTRATIONS = ['regular', 'sez', 'government']
const CHARGE_SAC = '999799'

/** The heads of a tax; the state's share of a union territory has a field of its own. */
export interface Heads {
  cgstPaise: number
  sgstPaise: number
  utgstPaise: number
  igstPaise: number
}

export interface BillLine extends Heads {
  id: string
  lineNumber: number
  productId: string | null
  serviceItemId: string | null
  isCharge: boolean
  sourceName: string
  description: string | null
  hsnCode: string
  unit: string | null
  unitFactor: string | null
  quantity: string
  freeQuantity: string | null
  /** Without the tax in it. */
  unitPricePaise: number
  /** As typed, on a line that is priced with its tax. */
  inclusivePricePaise: number | null
  priceIncludesTax: boolean
  discountBps: number | null
  flatDiscountPaise: number | null
  discountPaise: number
  billDiscountPaise: number
  gstRateBps: number
  cessBps: number
  cessPaise: number
  taxableAmountPaise: number
  lineTotalPaise: number
  mrpPaise: number | null
  ownPricePaise: number | null
  drugSchedule: string | null
  isLiquor: boolean
  /** Of an item on a bill without GST: whether it bears none by itself. Older lines do not say it. */
  isExempt?: boolean
  refillDays: number | null
  schemeId: string | null
  batchId: string | null
  /** Why goods past their date were sold all the same. */
  expiredOverrideReason?: string
  /** Once the goods are sold. */
  batchNo?: string | null
  batchExpDate?: string | null
  serialNumbers: string[] | null
  tradeFields: Record<string, unknown> | null
}

export interface BillFigures extends Heads {
  taxableAmountPaise: number
  /** GST alone: cess stands beside it. */
  totalTaxPaise: number
  cessPaise: number
  discountPaise: number
  roundOffPaise: number
  tcsPaise: number
  totalPaise: number
}

export interface PricedBill {
  documentType: DocumentKind
  registrationType: string | null
  interState: boolean
  placeOfSupplyStateCode: string
  seller: Saved<Business>
  buyer: Saved<Contact>
  /** In the order sent, charges last: the phone matches them with its own by their place. */
  lines: BillLine[]
  figures: BillFigures
  tcs: TcsChoice
  pointsUsed: number | null
}

/** The buyer pays its tax, or the app that brought the order: it stands beside the total. */
export const isPaidByOthers = ({
  reverseCharge,
  ecoGstin,
}: Pick<BillInput, 'reverseCharge' | 'ecoGstin'>): boolean => Boolean(reverseCharge || ecoGstin)

export function tcsOn(shop: Shop, input: BillInput): TcsChoice {
  const buyer = contacts(shop).get(input.contactId)
  return billTcsFor(
    { tcsRateBps: input.tcsRateBps ?? undefined, tcsSection: input.tcsSection ?? undefined },
    { tcsRateBps: numberOf(buyer.tcsRateBps), tcsSection: textOf(buyer.tcsSection) },
    preferencesOf(shop),
    Date.parse(input.invoiceDate),
  )
}

type TcsTyped = Pick<BillInput, 'tcsRateBps' | 'tcsSection'>

/** As if it was typed on the bill itself. A section that is left out would be the shop's. */
export const tcsOfBill = ({
  rateBps,
  section,
}: Pick<TcsChoice, 'rateBps' | 'section'>): TcsTyped => ({
  tcsRateBps: rateBps,
  tcsSection: section ?? 'OTHER',
})

/** What a customer was told, or has on paper, holds, whatever the shop collects by now. */
export function tcsAsTold(
  shop: Shop,
  input: BillInput,
  told: TcsTyped | null | undefined,
): TcsTyped | null {
  if (told?.tcsRateBps == null || input.tcsRateBps != null) return null
  const { tcsRateBps: rateBps, tcsSection: section = null } = told
  const now = tcsOn(shop, input)
  const isSame = rateBps === now.rateBps && (rateBps === 0 || section === now.section)
  return isSame ? null : tcsOfBill({ rateBps, section })
}

/**
 * Prices a bill by the same rules as the phone, so that both come to the same paisa. One that was
 * printed already is priced for the seller that its paper names.
 */
export function priceBill(
  shop: Shop,
  input: BillInput,
  roundOff?: number | boolean | null,
  soldBy?: SoldBy | null,
  isBilled = Boolean(soldBy),
): PricedBill {
  if (input.lines.length === 0 && !input.additionalCharges?.length) {
    refuse(400, 'BAD_INPUT', NO_LINES)
  }
  const day = indiaDay(Date.parse(input.invoiceDate))
  const seller = sellerOn(sellerThen(businessOf(shop), soldBy), day)
  const buyer = contacts(shop).get(input.contactId)
  const { registrationType } = registrationOn(seller, day)
  const billOfSupply = !TAXED_REGISTRATIONS.includes(registrationType ?? '')
  const untaxed = billOfSupply || isUnderLut(input)
  const place =
    input.placeOfSupplyStateCode ?? placeOfSupplyFor(buyer.gstin, seller.stateCode, buyer.stateCode)
  const intraState = isIntraStateSupply(seller.stateCode, place, input.supplyType)
  const preferences = preferencesOf(shop)

  const made = madeAs({ origin: input['origin'] })
  const by = {
    priceListId: input.priceListId,
    ornaments: ornamentPrices(shop, input),
    keepsUnits: made?.keepsUnits || Boolean(soldBy),
    isBilled,
    // The bill of a month that is over has the rates of that month; some get their day when they are issued.
    taxedOn: made?.datedAtIssue ? indiaDay(shop.madeAt()) : day,
  }
  // What bore GST on the customer's paper was no liquor then.
  const asPrinted = (line: LineInput) =>
    soldBy && line.gstRateBps ? { ...line, isLiquor: false } : line
  const sold = input.lines.map((line) =>
    withAgreedPrice(shop, buyer, sell(shop, asPrinted(line), untaxed, by)),
  )
  const codeless = sold.find(({ productId, code, isLiquor }) => productId && !code && !isLiquor)
  if (codeless && registrationType !== 'unregistered') {
    refuse(422, 'NO_CODE', `"${codeless.name}" is missing an HSN code`)
  }
  const discount = { bps: input.billDiscountBps, paise: input.billDiscountPaise ?? 0 }
  const offered = offersOn(
    shop,
    input,
    offersBase(
      sold.map(({ pricing }) => linePaiseBeforeBill(pricing)),
      discount,
    ),
  )
  const charges = (input.additionalCharges ?? []).map((charge) => ({
    ...charge,
    gstRateBps: untaxed ? 0 : charge.gstRateBps,
    pureAgent: charge.pureAgent ?? false,
  }))
  const tcs = tcsOn(shop, input)
  const priced = computeInvoiceLines(
    sold.map((line) => line.pricing),
    charges,
    { ...discount, paise: discount.paise + offered.paise },
    roundOff ?? (preferences.invoiceRoundOffEnabled !== false && !made?.isExact),
    tcs,
    !untaxed && intraState,
    isPaidByOthers(input),
  )

  const heads = (taxPaise: number) => headsOf(taxPaise, intraState, place)
  const lines = [
    ...sold.map((line, at) =>
      billLine(line, priced.items[at]!, priced.rates[at] ?? line.pricing.gstRateBps, heads),
    ),
    ...charges.map((charge, at) => chargeLine(charge, priced.charges[at]!, heads)),
  ].map((line, at) => ({ ...line, lineNumber: at + 1 }))
  const { bill } = priced
  checkTotal(bill.totalPaise, bill.discountPaise)
  return {
    documentType: billOfSupply ? 'BILL_OF_SUPPLY' : 'TAX_INVOICE',
    registrationType,
    interState: !intraState,
    placeOfSupplyStateCode: place,
    seller,
    buyer,
    lines,
    tcs,
    pointsUsed: offered.points,
    figures: {
      ...sumOfHeads(lines),
      taxableAmountPaise: bill.taxablePaise,
      totalTaxPaise: bill.taxPaise,
      cessPaise: bill.cessPaise,
      discountPaise: bill.discountPaise,
      roundOffPaise: bill.roundOffPaise,
      tcsPaise: bill.tcsPaise,
      totalPaise: bill.totalPaise,
    },
  }
}

type NumberedLater = Omit<BillLine, 'lineNumber'>
type HeadsOf = (taxPaise: number) => Heads

function billLine(
  line: SoldLine,
  amounts: LineAmounts,
  rateBps: number,
  heads: HeadsOf,
): NumberedLater {
  const { sent, pricing } = line
  const cessBps = pricing.cessRateBps ?? 0
  const inclusive = pricing.priceIncludesTax === true && !pricing.landDeduction
  return {
    ...heads(amounts.taxPaise),
    id: sent.id ?? '',
    productId: line.productId,
    serviceItemId: line.serviceItemId,
    isCharge: false,
    sourceName: line.name,
    description: sent.description?.trim() || null,
    hsnCode: line.code,
    unit: line.unit,
    unitFactor: line.unitFactor,
    quantity: sent.quantity,
    freeQuantity: sent.freeQuantity ?? null,
    unitPricePaise: inclusive
      ? timesOver(pricing.unitPricePaise, 10_000, 10_000 + rateBps + cessBps)
      : pricing.unitPricePaise,
    inclusivePricePaise: inclusive ? pricing.unitPricePaise : null,
    priceIncludesTax: inclusive,
    discountBps: sent.discountBps || null,
    flatDiscountPaise: sent.discountPaise || null,
    discountPaise: amounts.discountPaise,
    billDiscountPaise: amounts.billDiscountPaise,
    gstRateBps: rateBps,
    cessBps,
    cessPaise: amounts.cessPaise,
    taxableAmountPaise: amounts.taxablePaise,
    lineTotalPaise: amounts.taxablePaise + amounts.landPaise + amounts.taxPaise,
    mrpPaise: line.mrpPaise,
    ownPricePaise: line.ownPricePaise,
    drugSchedule: line.drugSchedule,
    isLiquor: line.isLiquor,
    ...(line.isExempt !== undefined && { isExempt: line.isExempt }),
    refillDays: sent.refillDays ?? null,
    schemeId: sent.schemeId ?? null,
    batchId: sent.batchId ?? null,
    ...(sent.expiredOverrideReason && { expiredOverrideReason: sent.expiredOverrideReason }),
    serialNumbers: sent.serialNumbers?.length ? sent.serialNumbers : null,
    tradeFields: sent.tradeFields ?? null,
  }
}

function chargeLine(charge: ChargeInput, amounts: LineAmounts, heads: HeadsOf): NumberedLater {
  const tradeFields = charge.pureAgent ? { pureAgentReceipt: charge.receiptNo ?? '' } : null
  return {
    ...heads(amounts.taxPaise),
    ...NOTHING_SOLD,
    description: paidForCustomer(tradeFields),
    id: charge.id ?? '',
    sourceName: charge.name,
    hsnCode: charge.sacCode ?? CHARGE_SAC,
    unitPricePaise: charge.amountPaise,
    gstRateBps: charge.pureAgent ? 0 : charge.gstRateBps,
    taxableAmountPaise: amounts.taxablePaise,
    lineTotalPaise: charge.pureAgent ? amounts.totalPaise : amounts.taxablePaise + amounts.taxPaise,
    tradeFields,
  }
}

const NOTHING_SOLD = {
  productId: null,
  serviceItemId: null,
  isCharge: true,
  unit: null,
  unitFactor: null,
  quantity: '1',
  freeQuantity: null,
  inclusivePricePaise: null,
  priceIncludesTax: false,
  discountBps: null,
  flatDiscountPaise: null,
  discountPaise: 0,
  billDiscountPaise: 0,
  cessBps: 0,
  cessPaise: 0,
  mrpPaise: null,
  ownPricePaise: null,
  drugSchedule: null,
  isLiquor: false,
  refillDays: null,
  schemeId: null,
  batchId: null,
  serialNumbers: null,
}

export function headsOf(taxPaise: number, intraState: boolean, place: string): Heads {
  const { cgstPaise, sgstPaise, igstPaise } = splitLineTax(taxPaise, intraState)
  const union = UTGST_STATES.includes(place)
  return {
    cgstPaise,
    sgstPaise: union ? 0 : sgstPaise,
    utgstPaise: union ? sgstPaise : 0,
    igstPaise,
  }
}

export function sumOfHeads(lines: Heads[]): Heads {
  const total: Heads = { cgstPaise: 0, sgstPaise: 0, utgstPaise: 0, igstPaise: 0 }
  for (const line of lines) {
    total.cgstPaise += line.cgstPaise
    total.sgstPaise += line.sgstPaise
    total.utgstPaise += line.utgstPaise
    total.igstPaise += line.igstPaise
  }
  return total
}

const numberOf = (value: unknown) => (typeof value === 'number' ? value : null)
const textOf = (value: unknown) => (typeof value === 'string' ? value : null)

/**
 * How a finished bill is priced when it is corrected: as it was rounded, and for the seller of its day. The guests of
 * one table share its rounding: a part that comes to the same as before keeps its own, or whoever has paid it would owe
 * a rupee.
 */
export function asBefore(
  shop: Shop,
  before: Bill,
  input: BillInput,
): [roundOff: number | boolean | null, soldBy: SoldBy | null, isBilled: true] {
  const [rounded, soldBy] = [wasRounded(before), soldUnder(shop, before)]
  const { figures } = priceBill(shop, input, rounded, soldBy, true)
  const unrounded = ({ totalPaise, roundOffPaise }: Pick<Bill, 'totalPaise' | 'roundOffPaise'>) =>
    totalPaise - roundOffPaise
  return [unrounded(figures) === unrounded(before) ? before.roundOffPaise : rounded, soldBy, true]
}
