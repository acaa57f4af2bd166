import { timesOver } from '../../../billing/rounding'
import type { LocalLine } from '../../../store/writes/localBill'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill, BillLineView } from '../estimate/Bill'
import type { BillPreview } from '../hooks/usePreview'

/** The server tells every price without its tax; a price with it is written as such only if it is the item's own. */
function withListPrice(line: LocalLine, pricePaise: number, view?: BillLineView): LocalLine {
  if (!line.priceIncludesTax) return { ...line, unitPricePaise: pricePaise }
  const { cataloguePaise = null, rateBps } = view ?? {}
  const divisor = 10_000 + (rateBps ?? 0) + (line.product?.cessRateBps ?? 0)
  const isOwn = cataloguePaise !== null && timesOver(cataloguePaise, 10_000, divisor) === pricePaise
  return isOwn ? line : { ...line, unitPricePaise: pricePaise, priceIncludesTax: false }
}

/**
 * The lines as they are shown, but for a price list: its prices are the server's, and a line that has
 * no price of its own takes them when they are there.
 */
export function linesToSave(
  draft: BillDraft,
  bill: Bill,
  preview: BillPreview | null,
): readonly LocalLine[] {
  const lines = bill.lines.map((line, i) => {
    const batch = bill.views[i]?.soldBatch
    return batch ? { ...line, batch } : line
  })
  if (!draft.options.priceListId || !preview) return lines
  return lines.map((line, i) => {
    const row = draft.rows[i]
    if (!row || row.price !== '' || row.unit !== null || bill.views[i]?.jewel) return line
    const listed = preview.priced.lines[preview.rowIds.indexOf(row.rowId)]
    return listed ? withListPrice(line, listed.unitPricePaise, bill.views[i]) : line
  })
}
