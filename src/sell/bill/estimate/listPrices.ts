import type { PricedPreview } from '#/billing/pricedPreview'
import { timesOver } from '#/billing/rounding'
import type { BillDraft, BillRow } from '../draft/BillDraft'
import type { Bill, BillLineView } from './Bill'

/** What a price list asks for one unit of a line. */
export interface ListPrice {
  readonly pricePaise: number
  readonly inclusive: boolean
  /** A line that is sold in boxes since has another price. */
  readonly unit: string | null
}

/** The prices of the bill's price list, as the server gave them last. */
export interface ListPrices {
  readonly priceListId: string
  readonly byRow: ReadonlyMap<string, ListPrice>
}

/**
 * A typed price and an ornament have prices of their own, and a line that was saved keeps its price until
 * somebody changes it.
 */
export const isForList = ({ price, stored }: BillRow, isJewel: boolean): boolean =>
  price === '' && stored === null && !isJewel

export function listPriceOf(
  row: BillRow,
  isJewel: boolean,
  { options }: BillDraft,
  known: ListPrices | null,
): ListPrice | null {
  if (!known || known.priceListId !== options.priceListId || !isForList(row, isJewel)) return null
  const listed = known.byRow.get(row.rowId)
  return listed?.unit === row.unit ? listed : null
}

/** The server tells a price without its tax, but for one that it cut from a price with it. */
function priceFrom(
  { unitPricePaise, inclusivePricePaise }: PricedPreview['lines'][number],
  row: BillRow,
  view: BillLineView | undefined,
): Omit<ListPrice, 'unit'> {
  if (inclusivePricePaise != null) return { pricePaise: inclusivePricePaise, inclusive: true }
  const { cataloguePaise = null, rateBps } = view ?? {}
  const divisor = 10_000 + (rateBps ?? 0) + (row.product?.cessRateBps ?? 0)
  const isOwn =
    row.inclusive &&
    cataloguePaise !== null &&
    timesOver(cataloguePaise, 10_000, divisor) === unitPricePaise
  return isOwn
    ? { pricePaise: cataloguePaise, inclusive: true }
    : { pricePaise: unitPricePaise, inclusive: false }
}

/** From the server's answer about this very bill, which names its lines in their order. */
export function listPricesFrom(
  draft: BillDraft,
  bill: Bill,
  { lines }: PricedPreview,
): ListPrices | null {
  const { priceListId } = draft.options
  if (!priceListId) return null
  const prices = draft.rows.flatMap((row, i) => {
    const view = bill.views[i]
    const line = lines[i]
    // Neither the list nor the item has one.
    const isUnpriced = line?.unitPricePaise === 0 && view?.cataloguePaise === null
    return line && !isUnpriced && isForList(row, Boolean(view?.jewel))
      ? [[row.rowId, { ...priceFrom(line, row, view), unit: row.unit }] as const]
      : []
  })
  return { priceListId, byRow: new Map(prices) }
}
