import { trf } from '#/i18n/tr'
import { nameOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** Where the till asks a manager for another price, its form for longer bills does, too. */
export const repriceProblem: BillCheck = ({ draft, shop, bill }) => {
  if (shop.mayReprice) return null
  const changed = draft.rows.find((row, i) => {
    const { pricePaise = null, cataloguePaise = null } = bill.views[i] ?? {}
    const isTyped = row.price !== '' && !row.remembered && !row.stored
    return isTyped && cataloguePaise !== null && pricePaise !== cataloguePaise
  })
  return changed
    ? trf('A manager’s PIN is needed to change the price of {0}.', `"${nameOf(changed)}"`)
    : null
}
