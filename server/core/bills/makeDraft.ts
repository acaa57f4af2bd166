import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { products } from '../items'
import { preferencesOf } from '../preferences'
import { type Bill, createDraft, draftOf } from './bills'
import type { BillInput, LineInput } from './input'
import type { Origin } from './madeHere'
import type { BillLine } from './price'

/** The lines as they were sent, each with the price that it got: it stays, whatever the item costs later. */
export const withPrices = (sent: readonly LineInput[], priced: readonly BillLine[]): LineInput[] =>
  sent.map((line, at) => {
    const { inclusivePricePaise = null, unitPricePaise = null } = priced[at] ?? {}
    if (line.unitPricePaise != null) return line
    return {
      ...line,
      unitPricePaise: inclusivePricePaise ?? unitPricePaise,
      priceIncludesTax: inclusivePricePaise !== null,
    }
  })

/** For lines that name goods alone: the items' own prices, with GST in them where the shop prices so. */
export function atOwnPrices(shop: Shop, lines: readonly LineInput[]): LineInput[] {
  const usual = preferencesOf(shop).priceIncludesTaxDefault === true
  return lines.map((line) => ({
    ...line,
    priceIncludesTax: products(shop).find(line.productId ?? '')?.priceIncludesTax ?? usual,
  }))
}

type DraftStart = Pick<BillInput, 'contactId' | 'lines' | 'priceListId'> & {
  /** Today's, unless it fell due before. */
  invoiceDate?: string
  /** What rides along: the bill's own names for it. */
  [header: string]: unknown
}

/** The prices are those that whoever issues the draft has seen, and not those of the day after. */
export function makeDraft(shop: Shop, origin: Origin, start: DraftStart): Saved<Bill> {
  const invoiceDate = start.invoiceDate ?? new Date(shop.madeAt()).toISOString()
  const input: BillInput = { ...start, invoiceDate, origin }
  const lines = withPrices(input.lines, draftOf(shop, input).lines)
  return createDraft(shop, { ...input, lines })
}
