import { trf } from '../../../i18n/tr'
import { checkLines, ratesProblem } from '../../../store/writes/priceDraft'
import { nameOf } from '../draft/billRow'
import type { BillCheck } from './BillCheck'

/** What the bill would be refused for when it is written, said before. */
export const lineProblem: BillCheck = ({ draft, bill }) => {
  const unpriced = draft.rows.findIndex((_, i) => bill.views[i]?.pricePaise === null)
  const named = draft.rows[unpriced]
  if (named) return trf('Type a price for {0}', `"${nameOf(named)}"`)
  try {
    checkLines(bill.lines)
  } catch (error) {
    return error instanceof Error ? error.message : null
  }
  return ratesProblem(bill.lines, bill.modes.billOfSupply, bill.day)
}
