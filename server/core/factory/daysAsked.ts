import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { day, readInput } from '../../frame/input'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'

/** The days of a report; the last 30 where none are named. */
export function daysAsked(shop: Shop, { from, to }: Record<string, string | undefined>): Days {
  const last = readInput(day, to ?? indiaDay(shop.db.now()))
  return { from: readInput(day, from ?? addDays(last, -29)), to: last }
}
