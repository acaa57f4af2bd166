import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'

/**
 * For what is put right once a day, when people have forgotten it: all days from the first on which this was asked until
 * yesterday, since a phone may bring a bill days later. Null where today was looked at, and on the first day: what a shop
 * had before is left as it was.
 */
export function daysToPutRight(shop: Shop, id: string): Days | null {
  const runs = shop.records<{ since: string; day: string }>('advanceRun')
  const day = indiaDay(shop.db.now())
  const last = runs.find(id)
  if (last?.day === day) return null
  const from = last?.since ?? day
  runs.put(id, { since: from, day }, { since: from, day })
  return from === day ? null : { from, to: addDays(day, -1) ?? day }
}
