import type { Shop } from '../../frame/shop'
import { fiscalYearOf } from '../documents/numbers'
import { enteredTypes, sumsOf } from './books'
import { ALL_DAYS } from './voucher'

/** The financial years in which something was entered, the earliest first. */
export function bookedYears(shop: Shop): string[] {
  const months = sumsOf(shop, ALL_DAYS, 'month', enteredTypes()).map(({ group }) => group)
  return [...new Set(months.map((month) => fiscalYearOf(`${month}-01`)))].toSorted()
}
