/*
 * Keeps the weekly periods of classes, checks their times and lists them by weekday and start.
 */
import { z } from 'zod'
import type { ClassPeriod } from '#/desks/memberships/rules/classDesk'
import { text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/**
 * Hours need two digits, so times compare correctly as text: 09:30 sorts before 17:30, while 9:30
 * would not.
 */
const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, 'Type the time like 17:30.')

export const periodInput = z.object({
  className: text(60),
  weekday: z.int().min(0).max(6),
  startTime: time,
  endTime: time,
  subject: text(60),
  teacher: text(60).nullish(),
})

interface Period extends Omit<ClassPeriod, 'id'> {
  className: string
}

export const periods = (shop: Shop) => shop.records<Period>('classPeriod', 'Period')

export function addPeriod(
  shop: Shop,
  { teacher = null, ...period }: z.output<typeof periodInput>,
): Saved<Period> {
  // Equal times are refused too, and a period cannot run past midnight: 23:00 to 00:30 fails here.
  if (period.endTime <= period.startTime) {
    refuse(422, 'ENDS_EARLY', 'The period ends before it begins.')
  }
  // A teacher left out is stored as null.
  return periods(shop).add({ ...period, teacher })
}

/** As the week goes. */
export const periodsOf = (shop: Shop, className?: string): Saved<Period>[] =>
  periods(shop)
    .list({ where: { className } })
    .toSorted((a, b) => a.weekday - b.weekday || a.startTime.localeCompare(b.startTime))
