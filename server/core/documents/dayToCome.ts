import { indiaDay } from '#/billing/indiaDay'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** What is written down here has happened: a day to come is a mistyped one. */
export function refuseDayToCome(shop: Shop, day: string): void {
  if (day > indiaDay(shop.madeAt())) {
    refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
  }
}

/**
 * The same for what a phone has kept: where its clock is ahead nobody has chosen that day, and nothing that it kept
 * since may wait for another one.
 */
export function upToToday(shop: Shop, day: string): string {
  const today = indiaDay(shop.madeAt())
  return day > today ? today : day
}
