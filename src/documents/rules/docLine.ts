import { NO_GST_RATE_BILL } from '#/billing/noGstRate'
import { present } from '#/billing/present'
import { serviceIdOfKey } from '#/billing/serviceItem'
import { millisToQtyString, qtyToMillis, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { StockSerial } from '#/masters/stock/client'
import type { Product } from '#/store/records/Product'
import type { TradeValues } from '#/trade/rules/tradeField'
import { type Built, failed } from './built'

export const LINE_DESCRIPTION_MAX = 500

/** One line of a document while it is being written. */
export interface DocLineRow {
  /** Of the saved line that the row was read from: a bill may hold one item twice. */
  lineId?: string | undefined
  /** The item's server id, or the key of a service; empty for a line of mere text, which says its name. */
  productId: string
  name: string
  unit: string
  /** As typed. */
  qty: string
  /** As typed, in rupees; empty for the item's own price. */
  rate: string
  /** Whether the typed price includes GST; a row that does not say leaves it to the server. */
  inclusive?: boolean | undefined
  /** The item has no GST rate today, so that the row cannot be sent. */
  noRate?: true | undefined
  /** Printed under the item. Empty is an open field without a text. */
  description?: string | undefined
  tradeFields?: TradeValues | undefined
  /** Of the pieces that leave, on a bill. */
  serials?: readonly string[] | undefined
  /** What is known of them, where they are vehicles. */
  vehicles?: readonly StockSerial[] | undefined
  /** What the line sells, where its trade fields follow from it. */
  product?: Product | undefined
}

/** One line of a document as it is sent. Without a price the server takes the item's own. */
export interface DocLineBody {
  productId?: string | undefined
  serviceItemId?: string | undefined
  quantity: string
  unitPricePaise?: number | undefined
  priceIncludesTax?: boolean | undefined
  description?: string | undefined
  tradeFields?: Readonly<Record<string, unknown>> | undefined
  serialNumbers?: readonly string[] | undefined
}

/** By which a row is known while the others change. What is added is no second line of its item. */
export const rowKeyOf = ({ lineId, productId }: DocLineRow): string => lineId ?? productId

interface LineOptions {
  /** The document takes prices. */
  rate?: boolean | undefined
  /** The document takes the fields of the shop's trade. */
  tradeFields?: boolean | undefined
}

/** It has no item below which a description could stand. */
export const isTextRow = ({ productId }: Pick<DocLineRow, 'productId'>): boolean => !productId

export const typedDescription = (text: string | undefined): string | undefined =>
  text?.trim().slice(0, LINE_DESCRIPTION_MAX) || undefined

export function buildDocLines(
  rows: readonly DocLineRow[],
  options: LineOptions = {},
): Built<DocLineBody[]> {
  if (rows.length === 0) return failed(tr('Add at least one item.'))
  const value: DocLineBody[] = []
  for (const row of rows) {
    const line = buildLine(row, options)
    if (!line.ok) return line
    value.push(line.value)
  }
  return { ok: true, value }
}

/** Delivery challans and corrected bills know it by this name. */
export const buildItemLines = buildDocLines

function buildLine(row: DocLineRow, { rate, tradeFields }: LineOptions): Built<DocLineBody> {
  if (row.noRate) return failed(trf(NO_GST_RATE_BILL, row.name))
  const quantity = qtyToMillis(row.qty)
  if (quantity === null) {
    return failed(trf('{0}: the quantity must be more than 0 (up to 3 decimals).', row.name))
  }
  const typedRate = rate ? row.rate.trim() : ''
  const unitPricePaise = typedRate ? rupeesToPaise(typedRate) : undefined
  if (unitPricePaise === null) {
    return failed(trf('{0}: the rate must be a rupee amount like 45 or 45.50.', row.name))
  }
  const serviceItemId = serviceIdOfKey(row.productId) ?? undefined
  const fields = tradeFields ? row.tradeFields : undefined
  return {
    ok: true,
    value: present({
      productId: serviceItemId ? undefined : row.productId || undefined,
      serviceItemId,
      quantity: millisToQtyString(quantity),
      unitPricePaise,
      priceIncludesTax: rate ? row.inclusive : undefined,
      description: isTextRow(row) ? row.name : typedDescription(row.description),
      tradeFields: fields && Object.keys(fields).length > 0 ? fields : undefined,
      serialNumbers: row.serials,
    }),
  }
}
