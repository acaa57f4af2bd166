import type { Shop } from '../../frame/shop'
import { fiscalYearOf } from '../documents/numbers'

/** "AM/2026-27/0012", for the papers of the jeweller's registers. No number is given twice. */
export function registerNumber({ whole: shop }: Shop, series: string, day: string): string {
  const year = fiscalYearOf(day)
  const counters = shop.records<{ last: number }>('ornamentCounter')
  const id = `${shop.id} ${series} ${year}`
  const last = (counters.find(id)?.last ?? 0) + 1
  counters.put(id, { last }, { last })
  return `${series}/${year}/${String(last).padStart(4, '0')}`
}
