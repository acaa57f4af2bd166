import { huidClash } from '#/desks/jewellery/rules/huidClash'
import { makingDiscOver } from '#/desks/jewellery/rules/jewelLocks'
import { huidClashWords, huidOf, overCapWords } from '../rules/jewelWords'
import type { BillCheck } from './BillCheck'

/** One HUID on two pieces, or more off the making charge than staff may give. */
export const jewelProblem: BillCheck = ({ draft, shop, bill }) => {
  if (!bill.modes.jewellery) return null
  const { rows } = draft
  const capBps = shop.prefs?.jewelStaffMakingDiscMaxBps ?? null
  // Whoever sees the cost decides on the price.
  const isStaff = !shop.seesCost
  const isOver = rows.some(({ tradeFields }) =>
    makingDiscOver(capBps, tradeFields?.['makingDisc'], isStaff),
  )
  if (capBps !== null && isOver) return overCapWords(capBps)
  const clashes = huidClash(rows.map((row) => ({ key: row, huid: huidOf(row), qty: row.qty })))
  const [first] = clashes
  return first ? huidClashWords(first[1], huidOf(first[0])) : null
}
