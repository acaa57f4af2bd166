import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import type { LocalLine } from '#/store/writes/localBill'
import type { BillRow } from '../draft/BillDraft'
import { unitFactorOf } from '../draft/billRow'
import type { LineOffer } from './lineOffers'

/** The discounts of a line as numbers; null for a text that is none. */
export const percentOff = ({ pct }: BillRow): number | null => (pct === '' ? 0 : percentToBps(pct))
export const rupeesOff = ({ discount }: BillRow): number | null =>
  discount === '' ? 0 : rupeesToPaise(discount)

/** A row as the bill is priced by it, and as it is saved: one and the same, so that both agree. */
export function billLine(row: BillRow, pricePaise: number | null, offer: LineOffer): LocalLine {
  const { product, service } = row
  return {
    product,
    service,
    qty: row.qty.trim(),
    unitPricePaise: pricePaise,
    discountBps: percentOff(row) ?? 0,
    discountPaise: (rupeesOff(row) ?? 0) || offer.discountPaise,
    priceIncludesTax: row.inclusive,
    freeQty: row.free.trim() || offer.free || null,
    saleUnit: product ? row.unit : null,
    unitFactor: unitFactorOf(row),
    ...(product?.tracksSerials && { serials: row.serials }),
    refillDays: row.refill,
    schemeId: offer.schemeId,
    tradeFields: row.tradeFields,
    tableService: row.tableService,
  }
}
