/*
 * Gathers the `emiFinancer` names from recent bills and passes them to a field chip as
 * suggestions. Until the load gives a result the list is empty, and the chip is drawn all the
 * same.
 */
import { decodeOptions } from '#/billing/billOptions'
import { tr } from '#/i18n/tr'
import { sortBy, take } from '#/store/clauses'
import { invoices } from '#/store/database'
import { notDeleted } from '#/store/writes/bills'
import { FieldChip } from '#/trade/parts/FieldChip'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import { useLoad } from '#/ui/page/useLoad'
import { financerNames } from '#/sell/bill/rules/financerNames'

/**
 * The limit works together with the falling sort: the 500 bills read are those with the latest
 * invoice dates, so a name found only on older ones is not offered.
 */
const BILLS_LOOKED_AT = 500

async function pastFinancers(): Promise<string[]> {
  const bills = await invoices
    .query(notDeleted, sortBy('invoice_date', 'falling'), take(BILLS_LOOKED_AT))
    .fetch()
  const typed = bills.map(
    ({ billOptions }) => decodeOptions(billOptions).tradeFields?.['emiFinancer'],
  )
  // A bill with no such value, or with one that is not a string, counts as '', so `financerNames`
  // gets one string per bill.
  return financerNames(typed.map((name) => (typeof name === 'string' ? name : '')))
}

interface EmiChipProps {
  fields: readonly TradeFieldDef[]
  value: FieldValues
  onChange: (value: TradeValues | null) => void
}

/** A bill that a finance company pays, with the companies of earlier bills to choose from. */
export function EmiChip(chip: EmiChipProps) {
  // Without them the name is typed.
  const { data: names = [] } = useLoad(pastFinancers)
  return <FieldChip {...chip} title={tr('EMI / finance')} suggest={{ emiFinancer: names }} />
}
