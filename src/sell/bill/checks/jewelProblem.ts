import { huidClash } from '../../../desks/jewellery/rules/huidClash'
import { capText, makingDiscOver } from '../../../desks/jewellery/rules/jewelLocks'
import { tr, trf } from '../../../i18n/tr'
import type { BillRow } from '../draft/BillDraft'
import type { BillCheck } from './BillCheck'

function huidOf({ product, tradeFields }: BillRow): string {
  const huid = tradeFields?.['huid'] ?? product?.tradeFields['huid']
  return typeof huid === 'string' ? huid : ''
}

/** One HUID on two pieces, or more off the making charge than staff may give. */
export const jewelProblem: BillCheck = ({ draft, shop, bill }) => {
  if (!bill.modes.jewellery) return null
  const { rows } = draft
  const capBps = shop.prefs?.jewelStaffMakingDiscMaxBps ?? null
  // Whoever sees the cost decides on the price.
  const isStaff = !shop.seesCost
  if (
    capBps !== null &&
    rows.some(({ tradeFields }) => makingDiscOver(capBps, tradeFields?.['makingDisc'], isStaff))
  ) {
    return trf('You may give at most {0}% off the making charge.', capText(capBps))
  }
  const clashes = huidClash(rows.map((row) => ({ key: row, huid: huidOf(row), qty: row.qty })))
  for (const [row, clash] of clashes) {
    return clash === 'twice'
      ? trf(
          'HUID {0} is on two lines - one HUID is one piece. Bill each piece on its own line.',
          huidOf(row).trim().toUpperCase(),
        )
      : tr('A line with a HUID is one piece: its quantity must be 1. Two pieces need two lines.')
  }
  return null
}
