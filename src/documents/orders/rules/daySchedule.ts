/*
 * Sorts open orders into days of delivery and fitting, and sets aside those that still have to be
 * delivered but have no day. Days are compared as text, so `today` must be written YYYY-MM-DD too.
 * One order can appear twice, once to deliver and once to fit.
 */
import type { SalesOrder } from '../client'
import { isOpenOrder } from '../sales/rules/orderFilter'

export interface ScheduleEntry {
  kind: 'DELIVER' | 'FIT'
  order: SalesOrder
}

export interface ScheduleDay {
  day: string
  /** Before today. */
  late: boolean
  /** What is delivered stands before what is fitted. */
  entries: readonly ScheduleEntry[]
}

/**
 * Takes the first ten characters of a date text, so "2027-03-05T00:00:00Z" gives "2027-03-05".
 * Anything else, including a missing trade field, gives null.
 */
const dayOf = (value: unknown): string | null =>
  typeof value === 'string' ? (/^\d{4}-\d{2}-\d{2}/.exec(value)?.[0] ?? null) : null

/** The open orders by the days on which they are delivered or fitted, and those without one. */
export function daySchedule(
  orders: readonly SalesOrder[],
  today: string,
): { days: readonly ScheduleDay[]; undated: readonly SalesOrder[] } {
  const entries = new Map<string, ScheduleEntry[]>()
  const undated: SalesOrder[] = []
  const add = (day: string, entry: ScheduleEntry) =>
    entries.set(day, [...(entries.get(day) ?? []), entry])
  for (const order of orders.filter(isOpenOrder)) {
    const isDelivered = order.workStep === 'DELIVERED'
    const deliverOn = dayOf(order.deliveryDueDate)
    const fitOn = dayOf(order.tradeFields?.['fittingOn'])
    if (!isDelivered && deliverOn) add(deliverOn, { kind: 'DELIVER', order })
    if (!isDelivered && !deliverOn && !fitOn) undated.push(order)
    // Before delivery a missed fitting stays and shows as late. After delivery it stays only from
    // today on: with today 2027-03-05, a delivered order to be fitted on 2027-03-04 drops out.
    if (fitOn && (!isDelivered || fitOn >= today)) add(fitOn, { kind: 'FIT', order })
  }
  const ofKind = (all: readonly ScheduleEntry[], kind: ScheduleEntry['kind']) =>
    all.filter((entry) => entry.kind === kind)
  const days = Array.from(entries, ([day, all]) => ({
    day,
    late: day < today,
    entries: [...ofKind(all, 'DELIVER'), ...ofKind(all, 'FIT')],
  }))
  // No tie needs handling, as each day is a key of the map and occurs once.
  return { days: days.sort((a, b) => (a.day < b.day ? -1 : 1)), undated }
}
