import { isKeptCharge, type BillCharge } from '#/billing/billCharge'
import type { BillTotals } from '#/billing/computeBill'
import { computeInvoiceLines } from '#/billing/computeInvoiceLines'
import type { LineAmounts, LineInput } from '#/billing/computeLine'
import { indiaDay } from '#/billing/indiaDay'
import { landPart } from '#/billing/landDeduction'
import { NO_GST_RATE_BILL } from '#/billing/noGstRate'
import { factorMillis } from '#/billing/packUnits'
import { isIntraStateSupply, placeOfSupplyFor } from '#/billing/placeOfSupply'
import { withSlabRate } from '#/billing/priceSlabs'
import type { SlabMove } from '#/billing/slabMoves'
import type { SellerProfile } from '#/billing/sellerProfile'
import { serviceTaxInput } from '#/billing/serviceItem'
import { itemTaxInput, slabsUnread, UNTAXED, type TaxInput } from '#/billing/taxInput'
import { isUnderLut } from '#/billing/zeroRated'
import { billTcsFor, type TcsChoice, type TcsSettings } from '#/billing/tcs'
import { qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { offlineDocumentKind } from '../numbers/documentKind'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'
import {
  lineCode,
  lineName,
  linePricePaise,
  type LocalBillInput,
  type LocalLine,
} from './localBill'

export interface PricedLine extends LocalLine {
  amounts: LineAmounts
  /** The GST rate finally applied. */
  rateBps: number
  cessRateBps: number
}

export interface PricedDraft {
  computed: PricedLine[]
  charges: BillCharge[]
  chargeAmounts: LineAmounts[]
  billSum: BillTotals
  /** What the discount on the whole bill takes off, GST included. */
  billDiscountPaise: number
  slabMoves: SlabMove[]
  tcs: TcsChoice
}

/** What the shop is, as far as its bills depend on it. */
export interface PricingShop {
  seller: SellerProfile
  roundOff: boolean
  tcs: TcsSettings
}

type Buyer = Pick<Customer, 'gstin' | 'stateCode'> & { raw: Partial<Customer['raw']> }

/** Throws at the first line that cannot be billed. */
export function checkLines(lines: readonly LocalLine[], needsCodes: boolean): void {
  for (const line of lines) {
    if (Boolean(line.product) === Boolean(line.service)) {
      throw new Error(tr('A bill line is one item or one service.'))
    }
    const named = `"${lineName(line)}"`
    if (needsCodes && !lineCode(line) && !line.product?.isLiquor) {
      throw new Error(
        line.service
          ? trf('{0} is missing a SAC code', named)
          : trf('{0} is missing an HSN code', named),
      )
    }
    if (qtyToMillis(line.qty) === null) throw new Error(trf('Invalid quantity for {0}', named))
    if (linePricePaise(line) === null) throw new Error(trf('Type a price for {0}', named))
  }
}

/** Used goods are taxed on the margin, at a rate of its own: the item's rate does not matter. */
const hasMarginRate = (line: LocalLine): boolean => landPart(line, false).gstRateBps !== undefined

/** By the stored row, which is another one after every change of the item. */
const itemTaxes = new WeakMap<Product['raw'], { day: string; tax: TaxInput | null }>()

/** Its stored rates are read once, and not for every line at every key. */
function itemTaxOn(day: string, product: Product): TaxInput | null {
  const known = itemTaxes.get(product.raw)
  if (known?.day === day) return known.tax
  const tax = itemTaxInput(product, false, day)
  itemTaxes.set(product.raw, { day, tax })
  return tax
}

function taxInputOf(line: LocalLine, billOfSupply: boolean, day: string): TaxInput | null {
  if (line.tableService) {
    return billOfSupply ? UNTAXED : { ...UNTAXED, gstRateBps: line.tableService.gstRateBps }
  }
  if (line.product) {
    // Liquor is outside GST, whatever else is said of the item.
    if (billOfSupply || line.product.isLiquor) return UNTAXED
    return itemTaxOn(day, line.product) ?? (hasMarginRate(line) ? UNTAXED : null)
  }
  return line.service ? serviceTaxInput(line.service, billOfSupply, day) : null
}

const names = (lines: readonly LocalLine[]): string => lines.map(lineName).join(', ')

function lineInputOf(
  line: LocalLine,
  tax: TaxInput,
  billOfSupply: boolean,
  day: string,
): LineInput {
  const input: LineInput = {
    qtyMillis: qtyToMillis(line.qty) ?? 0,
    unitPricePaise: linePricePaise(line) ?? 0,
    gstRateBps: tax.gstRateBps,
    cessRateBps: tax.cessRateBps,
    discountBps: line.discountBps ?? 0,
    discountPaise: line.discountPaise ?? 0,
    priceIncludesTax: line.priceIncludesTax ?? false,
    ...landPart(line, billOfSupply, day),
  }
  const factor = line.saleUnit ? factorMillis(line.unitFactor ?? '') : null
  return withSlabRate(input, tax.slabs, factor ?? 1000, qtyToMillis(line.freeQty ?? '') ?? 0)
}

function isSlabUnread(line: LocalLine): boolean {
  const { product, tableService } = line
  return product != null && !tableService && slabsUnread(product) && !hasMarginRate(line)
}

/** The sentence that names the lines whose GST rate the phone does not know. */
export function ratesProblem(
  lines: readonly LocalLine[],
  billOfSupply: boolean,
  day: string,
): string | null {
  if (billOfSupply) return null
  const unrated = lines.filter((line) => taxInputOf(line, false, day) === null)
  if (unrated.length > 0) return trf(NO_GST_RATE_BILL, names(unrated))
  const unread = lines.filter(isSlabUnread)
  if (unread.length > 0) {
    return trf("{0}: connect once to read this item's GST rate.", names(unread))
  }
  return null
}

/** How one line goes into the pricing; it must have a rate. */
export const pricingOf = (line: LocalLine, billOfSupply: boolean, day: string): LineInput =>
  lineInputOf(line, taxInputOf(line, billOfSupply, day) ?? UNTAXED, billOfSupply, day)

/** Prices a bill on the phone, at the rates of its own day. */
export function priceDraft(
  lines: readonly LocalLine[],
  input: LocalBillInput,
  customer: Buyer,
  { seller, roundOff, tcs: shopTcs }: PricingShop,
): PricedDraft {
  const { options = {}, invoiceDate = Date.now() } = input
  const day = indiaDay(invoiceDate)
  // A shop whose registration was not read yet is priced with GST: the server can only take it off.
  const untaxed = offlineDocumentKind(seller, day) === 'BILL_OF_SUPPLY' || isUnderLut(options)

  const problem = ratesProblem(lines, untaxed, day)
  if (problem) throw new Error(problem)

  const charges = (input.charges ?? [])
    .filter(isKeptCharge)
    .map((charge) => (untaxed ? { ...charge, gstRateBps: 0 } : charge))
  const sellerState = seller.stateCode ?? ''
  const placeOfSupply =
    input.placeOfSupply || placeOfSupplyFor(customer.gstin, sellerState, customer.stateCode)
  const tcs = billTcsFor(options, tcsOf(customer), shopTcs, invoiceDate)
  const priced = lines.map((line) => pricingOf(line, untaxed, day))
  const {
    items,
    charges: chargeAmounts,
    bill,
    rates,
    billDiscountPaise,
    slabMoves,
  } = computeInvoiceLines(
    priced,
    charges,
    {
      bps: options.billDiscountBps,
      paise: (options.billDiscountPaise ?? 0) + (options.offersPaise ?? 0),
    },
    typeof options.roundOffPaise === 'number' ? options.roundOffPaise : roundOff,
    tcs,
    !untaxed && isLocalSupply(sellerState, placeOfSupply, options.supplyType),
    input.reverseCharge ?? false,
  )
  const computed = lines.flatMap((line, i) => {
    const amounts = items[i]
    const cessRateBps = priced[i]?.cessRateBps ?? 0
    return amounts ? [{ ...line, amounts, rateBps: rates[i] ?? 0, cessRateBps }] : []
  })
  return { computed, charges, chargeAmounts, billSum: bill, billDiscountPaise, slabMoves, tcs }
}

/**
 * Who names no state buys where the shop is, also while this phone has not read yet where that is: split
 * in two later, the tax could come to another total than the customer has paid.
 */
const isLocalSupply = (...[seller, place, type]: Parameters<typeof isIntraStateSupply>): boolean =>
  seller || place ? isIntraStateSupply(seller, place, type) : !type

const tcsOf = ({ raw }: Buyer): TcsSettings => ({
  tcsRateBps: raw.tcs_rate_bps,
  tcsSection: raw.tcs_section,
})
