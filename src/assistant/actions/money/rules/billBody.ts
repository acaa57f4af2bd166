import { indiaDay } from '#/billing/indiaDay'
import { missingGstRate } from '#/billing/noGstRate'
import { present } from '#/billing/present'
import { inPacks } from '#/billing/packUnits'
import { taxWithin } from '#/billing/purchaseLine'
import { millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { taxableFromPaid } from '#/documents/purchases/expenses/rules/taxableFromPaid'
import { scrapRcmCode } from '#/documents/purchases/rules/reverseCharge'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import { piecesUnnamed } from '#/sell/bill/rules/piecesUnnamed'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { type CardParty, itemOfLine, type LocalItem } from './cardLine'

export interface BilledLine {
  productId: string | null
  isService?: boolean | undefined
  name: string
  quantity: string
  price: string
}

export interface BillRows {
  party: CardParty | null
  lines: readonly BilledLine[]
  /** That of the customer; empty for the items' own prices. */
  priceListId?: string
  /** Quotations know no packs. */
  isSale?: boolean
  /** What the trade wants on its bills, as it was said. */
  tradeFields?: Readonly<Record<string, unknown>> | null | undefined
  /** A supplier without a GSTIN charges no GST. */
  isUntaxed?: boolean
  /** What was bought is paid for already. */
  isPaid?: boolean
  /** A scrap dealer under GST owes that on scrap from such a supplier himself. */
  isScrapDealer?: boolean
}

export interface BillBody {
  contactId: string
  priceListId?: string
  lines: (({ productId: string } | { serviceItemId: string }) & {
    quantity: string
    unit?: string
    unitFactor?: string
    unitPricePaise?: number
  })[]
  tradeFields?: Readonly<Record<string, unknown>>
}

export interface PurchaseBody {
  billDate: string
  vendorName: string
  contactId: string
  reverseCharge?: true
  rcmCategory?: string
  lines: {
    productId?: string
    description: string
    quantity: string
    unitCostPaise: number
    gstRateBps: number
  }[]
}

type Checked<Value> = Value | { problem: string }
export type Built<Body> = Checked<{ body: Body }>
type Items = readonly LocalItem[] | undefined

/** An empty row is no mistake: somebody added one too many. */
export const isUsed = ({ productId, name, quantity }: BilledLine): boolean =>
  productId !== null || name.trim() !== '' || quantity.trim() !== ''

const noRate = (name: string) => ({
  problem: trf('{0} has no GST rate. Set it on the item first.', name),
})

/** A price that was never set is stored as 0. Ornaments go by the day's rate, and a list may have another one. */
const hasNoPrice = ({ sellingPricePaise, tradeFields }: LocalItem): boolean =>
  sellingPricePaise === 0 && !isJewelItem(tradeFields)

const hasSlabs = ({ gstRateSlabs }: LocalItem): boolean => Boolean(gstRateSlabs?.length)

/** Each used line as `build` makes it, or the first thing that is wrong with one. */
function builtLines<Line extends object>(
  lines: readonly BilledLine[],
  build: (line: BilledLine & { productId: string }) => Checked<Line>,
): Checked<{ lines: Line[] }> {
  const used = lines.filter(isUsed)
  if (used.length === 0) return { problem: tr('Add an item.') }
  const built: Line[] = []
  for (const line of used) {
    const { productId, name } = line
    if (!productId) return { problem: trf('Pick "{0}" from your items.', name.trim() || '?') }
    if (qtyToMillis(line.quantity) === null) {
      return { problem: trf('Type the quantity of {0}.', name) }
    }
    const one = build({ ...line, productId, quantity: line.quantity.trim() })
    if ('problem' in one) return one
    built.push(one)
  }
  return { lines: built }
}

/** 24 pieces at a twelfth of what a box costs are two boxes: a twelfth of ₹100, in whole paise, makes ₹99.96 of it. */
export function inBoxes(item: Pick<LocalItem, 'unitRates'>, quantity: string, paise: number) {
  const pieces = qtyToMillis(quantity) ?? 0
  const box = unitRatesOf(item).find(({ factor, ratePaise }) => {
    const count = Number(factor)
    const isItsPrice = ratePaise !== null && Math.round(ratePaise / count) === paise
    return isItsPrice && ratePaise !== paise * count && pieces % (count * 1000) === 0
  })
  if (!box?.ratePaise) return {}
  const { unit, factor: unitFactor, ratePaise: unitPricePaise } = box
  return {
    quantity: millisToQtyString(inPacks(pieces, unitFactor)),
    unit,
    unitFactor,
    unitPricePaise,
  }
}

/**
 * Of a sale or a quotation. Without a typed price the server takes that of the list, or the item's own.
 * @param isTaxed a shop that charges no GST is asked for no rates
 */
export function billBody(
  { party, lines, priceListId, isSale, tradeFields }: BillRows,
  items: Items,
  isTaxed: boolean,
): Built<BillBody> {
  if (!party) return { problem: tr('Pick the customer.') }
  const built = builtLines(lines, ({ productId, isService, name, quantity, price }) => {
    const unitPricePaise = price.trim() ? rupeesToPaise(price) : undefined
    if (unitPricePaise === null) return { problem: trf('Check the price of {0}.', name) }
    const item = itemOfLine({ productId }, items)
    if (isTaxed && item && !hasSlabs(item) && missingGstRate(item)) return noRate(name)
    if (unitPricePaise === undefined && !priceListId && item && hasNoPrice(item)) {
      return { problem: trf('Type a price for {0}', `"${name}"`) }
    }
    // Only the form has a place for them.
    if (isSale && item?.tracksSerials) return { problem: piecesUnnamed(name) }
    return {
      ...(isService ? { serviceItemId: productId } : { productId }),
      quantity,
      ...(unitPricePaise !== undefined && { unitPricePaise }),
      ...(unitPricePaise && isSale && item && inBoxes(item, quantity, unitPricePaise)),
    }
  })
  if ('problem' in built) return built
  const fields = tradeFields && Object.keys(tradeFields).length > 0 ? tradeFields : undefined
  const head = { contactId: party.id, priceListId: priceListId || undefined }
  return { body: present({ ...head, ...built, tradeFields: fields }) }
}

/** What was paid for one piece has its GST inside; the price of several is that of a list, and GST comes on top. */
export function costBeforeGst(
  { lines, isPaid }: Pick<BillRows, 'lines' | 'isPaid'>,
  pricePaise: number,
  gstRateBps: number,
): number {
  const [only, ...others] = lines.filter(isUsed)
  const isOne = isPaid && others.length === 0 && qtyToMillis(only?.quantity ?? '') === 1000
  return isOne
    ? (taxableFromPaid(pricePaise, gstRateBps) ?? taxWithin(pricePaise, gstRateBps).taxablePaise)
    : pricePaise
}

export function purchaseBody(
  { party, lines, isUntaxed = false, isScrapDealer = false, isPaid = false }: BillRows,
  items: Items,
  isTaxed: boolean,
  now = Date.now(),
): Built<PurchaseBody> {
  if (!party) return { problem: tr('Pick the supplier.') }
  const billDate = indiaDay(now)
  const head = { billDate, vendorName: party.name, contactId: party.id }
  const [only, ...others] = lines.filter(isUsed)
  const sum = only && rupeesToPaise(only.price)
  // "Goods for 12,000" came: the supplier is owed that, whatever they were.
  if (sum && others.length === 0 && !only.productId && !only.name.trim()) {
    const { quantity } = only
    const goods = { description: tr('Goods'), quantity, gstRateBps: 0 }
    if (qtyToMillis(quantity))
      return { body: { ...head, lines: [{ ...goods, unitCostPaise: sum }] } }
  }
  const scrapOf = (line: Pick<BilledLine, 'productId'>) =>
    isScrapDealer && isUntaxed
      ? scrapRcmCode(itemOfLine(line, items)?.hsnCode ?? '', billDate)
      : null
  const rcmCategory = lines.filter(isUsed).map(scrapOf).find(Boolean)
  const built = builtLines(lines, ({ productId, name, quantity, price }) => {
    const item = itemOfLine({ productId }, items)
    if (!item) return { problem: trf('"{0}" has not synced to this phone yet.', name) }
    const isTyped = price.trim() !== ''
    const pricePaise = isTyped ? rupeesToPaise(price) : item.purchasePricePaise
    if (pricePaise === null || pricePaise < 0) {
      return { problem: trf('Type the cost of {0}.', name) }
    }
    // Newspapers beside the iron bear none.
    if (isUntaxed && !scrapOf({ productId })) {
      const cost = { unitCostPaise: pricePaise, gstRateBps: 0 }
      return { productId, description: item.name, quantity, ...cost }
    }
    if (hasSlabs(item)) {
      return {
        problem: trf('The GST rate of {0} goes by its price. Open the form for this bill.', name),
      }
    }
    const gstRateBps = item.gstRateBps ?? (isTaxed || rcmCategory ? null : 0)
    if (gstRateBps === null) return noRate(name)
    const isInside = isTyped && !rcmCategory
    const unitCostPaise = isInside
      ? costBeforeGst({ lines, isPaid }, pricePaise, gstRateBps)
      : pricePaise
    return { productId, description: item.name, quantity, unitCostPaise, gstRateBps }
  })
  if ('problem' in built) return built
  const ownTax = rcmCategory ? ({ reverseCharge: true, rcmCategory } as const) : {}
  return { body: { ...head, ...built, ...ownTax } }
}
