import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { PricedPurchaseRow } from '../rules/priceRow'

const LEAST_PAISE = 25_000_00

/** "Diesel GJ 23 AT 4410" is a cost of that lorry. */
const VEHICLE_NUMBER = /\b[a-z]{2}[ -]?\d{1,2}[ -]?[a-z]{0,3}[ -]?\d{4}\b/i

/** A bill has no category: a van would be used up on the day it is bought, like goods that are sold. */
export function ForTheShop({ rows }: { rows: readonly PricedPurchaseRow[] }) {
  const mayBe = rows.some(
    ({ row, amounts }) =>
      row.product === null &&
      amounts !== null &&
      amounts.totalPaise >= LEAST_PAISE &&
      !VEHICLE_NUMBER.test(row.item),
  )
  if (!mayBe) return null
  return (
    <Words>
      {tr(
        'Is it for the shop itself, like a van or a machine? Type it under Expenses as “Van bought”.',
      )}
    </Words>
  )
}
