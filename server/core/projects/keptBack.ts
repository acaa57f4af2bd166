/*
 * Finds, for a set of invoices, the sums that clients held back from the RA bills behind them,
 * each with the reason it was kept. It reads the live RA bills that name these invoices, then
 * joins the allocations of their kept payments with the parts of the advance set against the same
 * invoice. An invoice without such an RA bill has no entry in the map.
 */
import type { KeptBack } from '#/sell/issued/render/keptBack'
import { type RecordRow, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { spentWith } from '../expenses/setOff'
import { advancePartsOn } from '../orders/advances'
import { payments } from '../payments/payments'
import { LABOUR_CESS } from './raBilling'
import { isLive, type RaBillRecord, type SavedRaBill } from './raBills'

/**
 * One payment can be allocated to several invoices, so just the parts on this one are taken. TDS
 * on the payment decides first; what it was spent on matters only where there is none.
 */
function keptFor(shop: Shop, { keptIds }: SavedRaBill, invoiceId: string): KeptBack[] {
  return keptIds.flatMap((id) => {
    const { source, status, tdsPaise, allocations } = payments(shop).get(id)
    if (status === 'CANCELLED') return []
    const cost = spentWith(shop, id) === LABOUR_CESS ? 'CESS' : 'DAMAGES'
    return allocations
      .filter((part) => part.invoiceId === invoiceId)
      .map(({ amountPaise }) => ({ as: tdsPaise ? 'GST_TDS' : cost, source, amountPaise }))
  })
}

/** What clients keep back of these bills, as far as it pays them; of other bills there is nothing to say. */
export function keptBackOf(
  { whole }: Shop,
  invoiceIds: readonly string[],
): ReadonlyMap<string, KeptBack[]> {
  // The ids travel as one JSON parameter, however many there are; an empty list matches no row and
  // gives an empty map.
  const rows = whole.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'raBill'
       AND json_extract(data, '$.invoiceId') IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify(invoiceIds) },
  )
  return new Map(
    rows
      .map((row) => saved<RaBillRecord>(row))
      .filter(isLive)
      .flatMap((ra): [string, KeptBack[]][] => {
        const { invoiceId, projectId } = ra
        // The query cannot match a null invoiceId; this check narrows the type for the calls
        // below.
        if (invoiceId === null) return []
        const advance = advancePartsOn(whole, projectId, invoiceId)
        return [
          [
            invoiceId,
            [
              ...keptFor(whole, ra, invoiceId),
              ...advance.map((part) => ({ as: 'ADVANCE' as const, ...part })),
            ],
          ],
        ]
      }),
  )
}
