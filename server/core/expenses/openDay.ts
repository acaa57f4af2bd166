import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { upToToday } from '../documents/dayToCome'

/** A phone whose clock is ahead says tomorrow around midnight; nobody chose that day. */
export function openDay(shop: Shop, sent: string): string {
  const today = indiaDay(shop.madeAt())
  if (sent > (addDays(today, 1) ?? today)) {
    refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
  }
  const booked = upToToday(shop, sent)
  checkYearOpen(shop, booked)
  return booked
}
