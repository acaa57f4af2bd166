import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { gstInPrice } from '../items/gstInPrice'
import { products } from '../items/items'
import { type Bill, createDraft, draftOf } from './bills'
import type { BillInput, LineInput } from './input'
import { withPrices } from './withPrices'

/** Where a line does not say it, GST is in its price as it is in the item's own, or in the shop's. */
export function atOwnPrices(shop: Shop, lines: readonly LineInput[]): LineInput[] {
  const isInPrice = gstInPrice(shop)
  return lines.map((line) => {
    const item = products(shop).find(line.productId ?? '')
    return { ...line, priceIncludesTax: line.priceIncludesTax ?? isInPrice(item) }
  })
}

/**
 * For what is billed later: a line that leaves its price to the item takes it as it is by then, with GST in it or not.
 * What a form sends back as it was shown says nothing of its own.
 */
export const leftToItems = (shop: Shop, lines: readonly LineInput[]): LineInput[] =>
  atOwnPrices(shop, lines).map((line) => {
    const { priceIncludesTax, ...unsaid } = line
    const [own] = atOwnPrices(shop, [unsaid])
    const isOwn = line.unitPricePaise == null && own?.priceIncludesTax === priceIncludesTax
    return isOwn ? unsaid : line
  })

/** The first of the goods whose price was never set: they have a 0 there, which nobody typed. */
export function unpricedOf(
  shop: Shop,
  sent: readonly LineInput[],
  lines: Bill['lines'],
): Bill['lines'][number] | undefined {
  const open = sent.filter(({ unitPricePaise }) => unitPricePaise == null).map(({ id }) => id)
  return lines.find(({ id, productId, unitPricePaise }) => {
    if (unitPricePaise !== 0 || !open.includes(id)) return false
    const item = products(shop).find(productId ?? '')
    return item !== null && !isJewelItem(item.tradeFields)
  })
}

/** Nobody offers goods for nothing, unless somebody typed that. What waited on a phone was promised already. */
export function checkPrices(shop: Shop, sent: readonly LineInput[], lines: Bill['lines']): void {
  const unpriced = shop.hasWaited ? undefined : unpricedOf(shop, sent, lines)
  if (unpriced) refuse(422, 'NO_PRICE', `Type a price for "${unpriced.sourceName}"`)
}

type DraftStart = Pick<BillInput, 'contactId' | 'lines' | 'priceListId'> & {
  /** Today's, unless it fell due before. */
  invoiceDate?: string
  /** What rides along: the bill's own names for it. */
  [header: string]: unknown
}

/** The prices are those that whoever issues the draft has seen, and not those of the day after. */
export const asPriced = (shop: Shop, input: BillInput): BillInput => ({
  ...input,
  lines: withPrices(input.lines, draftOf(shop, input).lines),
})

/** `origin` is one that `madeHere.ts` knows. */
export function makeDraft(shop: Shop, origin: string, start: DraftStart): Saved<Bill> {
  const invoiceDate = start.invoiceDate ?? new Date(shop.madeAt()).toISOString()
  return createDraft(shop, asPriced(shop, { ...start, invoiceDate, origin }))
}
