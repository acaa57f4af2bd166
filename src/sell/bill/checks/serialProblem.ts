import { trf } from '../../../i18n/tr'
import { serialsNeeded } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** A phone that leaves without its IMEI on the bill has no warranty, and stays in stock. */
export const serialProblem: BillCheck = ({ draft }) => {
  const row = draft.rows.find(
    (one) => one.product?.tracksSerials && serialsNeeded(one) !== one.serials.length,
  )
  return row?.product
    ? trf('Choose the serial numbers for {0} — one for each piece.', `"${row.product.name}"`)
    : null
}
