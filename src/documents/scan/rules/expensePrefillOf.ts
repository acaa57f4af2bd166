import { GST_SLABS_BPS } from '#/trade/data/templates'
import type { ExpensePrefill } from '#/documents/purchases/expenses/rules/expensePrefill'
import { headOf } from './formLine'
import type { ScanDraftV2 } from './scanDraft'

/**
 * What an expense starts with. Only where all rows share one rate that the form offers does the amount
 * before GST make the total again; anything else starts with what was paid.
 */
export function expensePrefillOf(draft: ScanDraftV2): ExpensePrefill {
  const { supplierName: party, billDate: date } = headOf(draft)
  const taxable = draft.totals?.taxablePaise ?? null
  const total = draft.totals?.totalPaise ?? null
  const rates = new Set(draft.lines.flatMap(({ gstRateBps }) => gstRateBps ?? []))
  const [rate = null] = rates.size === 1 ? rates : []
  const isSplit = taxable !== null && rate !== null && GST_SLABS_BPS.includes(rate)
  return {
    party,
    date,
    gstRateBps: rate,
    amountPaise: isSplit ? taxable : (total ?? taxable),
    amountIsPrintedTotal: !isSplit && total !== null,
  }
}
