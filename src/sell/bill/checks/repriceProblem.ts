/*
 * Stops whoever may not reprice at the first line with a typed price other than the catalogue's.
 */
import { trf } from '#/i18n/tr'
import { nameOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

export const repriceProblem: BillCheck = ({ draft, shop, bill }) => {
  if (shop.mayReprice) return null
  const changed = draft.rows.find((row, i) => {
    const { pricePaise = null, cataloguePaise = null } = bill.views[i] ?? {}
    const isTyped = row.price !== '' && !row.remembered && !row.isSettled && !row.stored
    // A higher price is refused as well; without a catalogue price there is nothing to differ
    // from.
    return isTyped && cataloguePaise !== null && pricePaise !== cataloguePaise
  })
  return changed
    ? trf('A manager’s PIN is needed to change the price of {0}.', `"${nameOf(changed)}"`)
    : null
}
