import type { LocalLine } from '../../../store/writes/localBill'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'
import type { BillPreview } from '../hooks/usePreview'

/**
 * The lines as they are shown, but for a price list: its prices are the server's, and a line that has
 * no price of its own takes them when they are there.
 */
export function linesToSave(
  draft: BillDraft,
  bill: Bill,
  preview: BillPreview | null,
): readonly LocalLine[] {
  if (!draft.options.priceListId || !preview) return bill.lines
  return bill.lines.map((line, i) => {
    const row = draft.rows[i]
    if (!row || row.price !== '' || row.unit !== null || bill.views[i]?.jewel) return line
    const listed = preview.priced.lines[preview.rowIds.indexOf(row.rowId)]
    return listed ? { ...line, unitPricePaise: listed.unitPricePaise } : line
  })
}
