import {
  computeInvoiceLines,
  type BillDiscount,
  type PricedBill,
} from '#/billing/computeInvoiceLines'
import type { LineInput } from '#/billing/computeLine'
import { indiaDay } from '#/billing/indiaDay'
import { isUndercut } from '#/billing/lineChecks'
import { isIntraStateSupply, placeOfSupplyFor } from '#/billing/placeOfSupply'
import { withSlabRate } from '#/billing/priceSlabs'
import { timesOver } from '#/billing/rounding'
import { itemTaxInput, slabsUnread } from '#/billing/taxInput'
import { resolveTcs, type TcsSettings } from '#/billing/tcs'
import { qtyToMillis } from '#/billing/units'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { isGstInPrice } from '#/trade/rules/jewels/isGstInPrice'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import { isWeighed } from '#/trade/rules/jewels/weighed'
import type { CartDiscount, CartLine } from './cart'

/** What a cart is priced by; the sale screen and the floor phone make it the same way. */
export interface CartPricing {
  /** The shop bills without GST. */
  supplyBill: boolean
  roundOn: boolean
  online: boolean
  /** For items that do not say whether their price has the tax in it. */
  inclusiveDefault: boolean
  /** Tax splits into two equal halves, as it does within the shop's own state. */
  evenTax: boolean
  /** What the shop does when more is asked for than there is. */
  negativeStock?: 'ALLOW' | 'WARN' | 'BLOCK'
  /** Staff may not go below an item's lowest price. */
  lowestHolds?: boolean
  /** Its packs and its customers have prices of their own. */
  isPharmacy?: boolean
  /** Of a jeweller, whose ornaments have no price of their own. */
  board?: RateBoard | null
  /** The shop's own, for buyers who have none of theirs. */
  tcs?: TcsSettings | undefined
}

/** Only the tax of the shop's own state has two equal halves: elsewhere a bill may come to a paisa more. */
export function pricingFor(
  pricing: CartPricing,
  sellerState: string | null | undefined,
  buyer: Pick<Customer, 'gstin' | 'stateCode'> | null | undefined,
): CartPricing {
  if (!pricing.evenTax || !sellerState || !buyer) return pricing
  const place = placeOfSupplyFor(buyer.gstin, sellerState, buyer.stateCode)
  return isIntraStateSupply(sellerState, place) ? pricing : { ...pricing, evenTax: false }
}

export type PricedItem = Pick<
  Product,
  | 'sellingPricePaise'
  | 'gstRateBps'
  | 'cessRateBps'
  | 'gstRateSlabs'
  | 'hsnCode'
  | 'priceIncludesTax'
> &
  Partial<Pick<Product, 'tradeFields'>>

export type ItemProblem = 'PRICE' | 'GST' | 'SLABS'

/** Why an item cannot go on a bill. A price that was never set is stored as 0. */
export function itemProblem(
  item: PricedItem,
  { supplyBill, online }: Pick<CartPricing, 'supplyBill' | 'online'>,
  hasOwnPrice = false,
  tax = itemTaxInput(item, supplyBill),
): ItemProblem | null {
  if (!hasOwnPrice && !item.sellingPricePaise) return 'PRICE'
  if (!tax) return 'GST'
  return !supplyBill && !online && slabsUnread(item) ? 'SLABS' : null
}

type Items = ReadonlyMap<string, PricedItem>

/** Lines as they were priced last: a scan leaves all others on the bill as they are. */
let known = {
  items: new Map() as Items,
  pricing: null as CartPricing | null,
  day: '',
  inputs: new WeakMap<CartLine, LineInput>(),
}

function pricedOf(
  { qty, unitPricePaise, priceIncludesTax }: CartLine,
  item: PricedItem | undefined,
  pricing: CartPricing,
  day: string,
): LineInput | null {
  const qtyMillis = qtyToMillis(qty)
  if (!item || !qtyMillis) return null
  const tax = itemTaxInput(item, pricing.supplyBill, day)
  if (!tax || itemProblem(item, pricing, unitPricePaise !== undefined, tax)) return null
  const { slabs, ...rates } = tax
  const line = {
    qtyMillis,
    unitPricePaise: unitPricePaise ?? item.sellingPricePaise,
    ...rates,
    discountBps: 0,
    discountPaise: 0,
    priceIncludesTax: priceIncludesTax ?? isGstInPrice(item, pricing.inclusiveDefault),
  }
  return withSlabRate(line, slabs)
}

const asDiscount = (discount: CartDiscount | number): BillDiscount => {
  if (typeof discount !== 'number') return discount
  return discount > 0 ? { bps: discount } : {}
}

/**
 * The bill of a cart; null while one of its lines cannot be priced. A number is a percentage, in basis points.
 * @param buyerTcs what the customer has of their own, before the shop's
 */
export function cartTotals(
  lines: readonly CartLine[],
  items: Items,
  pricing: CartPricing,
  discount: CartDiscount | number = 0,
  buyerTcs: TcsSettings | null = null,
): PricedBill | null {
  const day = indiaDay()
  if (known.items !== items || known.pricing !== pricing || known.day !== day) {
    known = { items, pricing, day, inputs: new WeakMap() }
  }
  const priced: LineInput[] = []
  for (const line of lines) {
    const input = known.inputs.get(line) ?? pricedOf(line, items.get(line.productId), pricing, day)
    if (!input) return null
    known.inputs.set(line, input)
    priced.push(input)
  }
  const { roundOn, evenTax, tcs = null } = pricing
  const usualTcs = { ...resolveTcs({}, buyerTcs, tcs), dayIso: day }
  return computeInvoiceLines(priced, [], asDiscount(discount), roundOn, usualTcs, evenTax, false)
}

/** Whether a discount is more than the cashier may give alone. */
export function discountOverCap(
  lines: readonly CartLine[],
  items: Items,
  pricing: CartPricing,
  discount: CartDiscount,
  capBps: number,
): boolean {
  if (discount.bps) return discount.bps > capBps
  if (!discount.paise) return false
  const capped = cartTotals(lines, items, pricing, capBps)
  return capped !== null && discount.paise > capped.billDiscountPaise
}

/** The items that somebody gives away below their lowest price, with the discount on the whole bill. */
export function soldTooLow(
  lines: readonly CartLine[],
  items: ReadonlyMap<string, PricedItem & Pick<Product, 'name' | 'minSellingPricePaise'>>,
  pricing: CartPricing,
  discount: CartDiscount,
): string[] {
  const whole = pricing.lowestHolds ? cartTotals(lines, items, pricing) : null
  if (!whole) return []
  const offPaise = cartTotals(lines, items, pricing, discount)?.billDiscountPaise ?? 0
  const allPaise = whole.items.reduce((sum, { netPaise }) => sum + netPaise, 0)
  return lines.flatMap(({ productId, qty, unitPricePaise, tradeFields }, at) => {
    const [item, netPaise = 0] = [items.get(productId), whole.items[at]?.netPaise]
    if (!item) return []
    const isTooLow = isUndercut({
      netPaise,
      billSharePaise: allPaise > 0 ? timesOver(offPaise, netPaise, allPaise) : 0,
      qtyMillis: qtyToMillis(qty) ?? 0,
      factorMillis: 1000,
      minSellingPricePaise: item.minSellingPricePaise,
      usualPaise: (isWeighed(tradeFields) ? unitPricePaise : null) ?? item.sellingPricePaise,
    })
    return isTooLow ? item.name : []
  })
}
