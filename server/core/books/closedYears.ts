import { indiaDay } from '../../../src/billing/indiaDay'
import { refuse } from '../../frame/refusal'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fiscalYearOf } from '../numbers'

/** A financial year that was closed at least once; every other year is open. */
export interface FinancialYear {
  /** "2026-27" */
  label: string
  status: 'CLOSED' | 'OPEN'
  closedAt: string
  reopenedAt?: string
  reopenReason?: string
}

export const financialYears = (shop: Shop): Records<FinancialYear> =>
  shop.records<FinancialYear>('financialYear', 'Financial year')

/** Whether the books of the year in which this day lies are closed. */
export const isYearClosed = (shop: Shop, day: string | number): boolean =>
  financialYears(shop).first({ label: fiscalYearOf(day), status: 'CLOSED' }) !== null

/** Every write that has a day asks this first. */
export function checkYearOpen(shop: Shop, day: string | number): void {
  if (!isYearClosed(shop, day)) return
  const label = fiscalYearOf(day)
  refuse(409, 'YEAR_CLOSED', `${indiaDay(day)} is in ${label}, and that year is closed.`, { label })
}
