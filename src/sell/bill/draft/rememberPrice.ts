import { paiseToInput } from '../../../billing/units'
import { isWalkInParty } from '../../../masters/parties/rules/isWalkInParty'
import type { Customer } from '../../../store/records/Customer'
import { localPriceHistory } from '../localFinders'
import type { BillRow } from './BillDraft'
import type { ChangeBill } from './changeBill'

/** Fills in what the customer paid last, where no price was typed by the time it has been read. */
export async function rememberPrice(
  customer: Customer | null,
  { product, rowId }: BillRow,
  change: ChangeBill,
): Promise<void> {
  if (!customer || !product || isWalkInParty(customer)) return
  const [last] = await localPriceHistory(customer, product, 1).catch(() => [])
  if (!last || last.unit !== product.unit) return
  change({
    do: 'remember',
    rowId,
    customerId: customer.id,
    price: paiseToInput(last.ratePaise),
    inclusive: last.priceIncludesTax,
  })
}
