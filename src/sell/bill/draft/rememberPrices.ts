import { paiseToInput } from '#/billing/units'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Customer } from '#/store/records/Customer'
import { hasGstInside, localLastPrices } from '../localFinders'
import type { BillRow } from './BillDraft'
import { isOrnament } from './billRow'
import type { ChangeBill } from './changeBill'

/**
 * Fills in what the customer paid last, where no price was typed by the time it has been read. The
 * lines go together: a long bill would be worked out again for every one of them.
 */
export async function rememberPrices(
  customer: Customer | null,
  rows: readonly BillRow[],
  change: ChangeBill,
): Promise<void> {
  const items = rows.flatMap((row) => (row.product && !isOrnament(row) ? row.product : []))
  if (!customer || items.length === 0 || isWalkInParty(customer)) return
  const paid = await localLastPrices(customer, items).catch(() => null)
  const prices = rows.flatMap((row) => {
    const { rowId, product } = row
    const last = product && paid?.get(product.id)
    return last && last.unit === product.unit
      ? [{ rowId, price: paiseToInput(last.ratePaise), inclusive: hasGstInside(last, row) }]
      : []
  })
  if (prices.length > 0) change({ do: 'remember', customerId: customer.id, prices })
}
