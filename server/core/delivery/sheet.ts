/*
 * Puts together what is read about deliveries and stores nothing itself: the sheet of a day, the
 * cans still out and the month of one subscription. Subscriptions give the plan and the marks say
 * what happened; the two are joined by subscription id for a day, and by day for a month. The
 * sheet reads the whole shop and leaves it to the caller's `walks` to choose the doors, while the
 * cans come from the subscriptions the member sees.
 */
import { dayPlus } from '#/billing/lawDays'
import { monthOf } from '#/desks/delivery/rules/days'
import * as days from '#/desks/delivery/rules/days'
import type { DeliveryCans, DeliverySheet, SheetRow } from '#/desks/delivery/types/round'
import type { DeliveryMonthSummary } from '#/desks/delivery/types/subscriptions'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { cansWith, marksOfMonth, marksOn } from './markRecords'
import { billedOn, billOfMonth, monthId } from './monthBills'
import {
  goodsOf,
  inRoundOrder,
  isPlannedOn,
  nameOf,
  type Subscription,
  subscriptions,
  subscriptionsSeen,
  usualOn,
} from './subscriptions'

const plain = (route: string | null | undefined): string => (route ?? '').trim().toLowerCase()

/**
 * A blank or missing question lets every row through, also those without a route. Case and outer
 * spaces do not count: " North" finds "north".
 */
export const isOnRoute = (asked: string | undefined) => (route: string | null) =>
  plain(asked) === '' || plain(route) === plain(asked)

/** Who gets something on a day, or got something unplanned, in the order of the round. */
export function sheetOf(
  shop: Shop,
  day: string,
  walks: (subscription: Saved<Subscription>) => boolean,
  route?: string,
): DeliverySheet {
  // A boy who sees only his own customers still has to know whose doors he walks to.
  const { whole } = shop
  // The order is set once here; the filters and maps below keep it for both days.
  const round = inRoundOrder(subscriptions(whole).list()).filter(walks)
  const cans = cansWith(whole)
  const rowsOn = (on: string): SheetRow[] => {
    const marked = marksOn(whole, on)
    const billed = billedOn(whole, on)
    // A mark keeps its row even when the plan has nothing for that day, so an unplanned delivery
    // still shows, with `planned` false.
    return round
      .map((subscription) => ({ subscription, planned: isPlannedOn(subscription, on) }))
      .filter(({ subscription, planned }) => planned || marked.has(subscription.id))
      .map(({ subscription, planned }) => {
        const { id, contactId, note, tracksCans } = subscription
        const mark = marked.get(id)
        // The quantity is the one usual on that day: changed from 1 to 2 on the 10th, the sheet of
        // the 9th still says 1.
        return {
          subscriptionId: id,
          customerName: nameOf(whole, contactId),
          customerPhone: contacts(whole).find(contactId)?.phone ?? null,
          ...goodsOf(whole, { ...subscription, quantity: usualOn(subscription, on) }),
          route: subscription.route,
          note,
          tracksCans,
          cansOut: cans(subscription),
          planned,
          monthBilled: billed.has(id),
          mark: mark ? { status: mark.status, quantity: mark.quantity } : null,
        }
      })
  }
  const isAsked = isOnRoute(route)
  const rows = rowsOn(day)
  const next = dayPlus(day, 1)
  // Routes are gathered before the route filter, so asking for one leaves the others to choose
  // from.
  return {
    items: rows.filter((row) => isAsked(row.route)),
    routes: [...new Set(rows.flatMap((row) => row.route ?? []))],
    tomorrow: {
      day: next,
      items: rowsOn(next).filter((row) => row.planned && isAsked(row.route)),
    },
  }
}

/** Who has left still has the shop's cans. */
export function cansOf(shop: Shop): DeliveryCans {
  const cans = cansWith(shop)
  const items = inRoundOrder(subscriptionsSeen(shop)).flatMap((subscription) => {
    const out = cans(subscription)
    // Null drops the row, but zero drops it only for a stopped subscription.
    if (out === null || (out === 0 && subscription.status === 'STOPPED')) return []
    const { id, contactId, route } = subscription
    return { subscriptionId: id, customerName: nameOf(shop, contactId), route, cansOut: out }
  })
  return { totalCansOut: items.reduce((sum, { cansOut }) => sum + cansOut, 0), items }
}

export function monthSummary(
  shop: Shop,
  subscription: Saved<Subscription>,
  month: string,
): DeliveryMonthSummary {
  const marked = marksOfMonth(shop, subscription.id, month)
  // Days without a mark count as neither: 20 marks with 3 skipped give 17 delivered and 3 skipped.
  const delivered = marked.filter(({ status }) => status !== 'SKIPPED')
  const byDay = new Map(marked.map((mark) => [mark.day, mark]))
  return {
    deliveredQuantity: days.sumQty(delivered.map(({ quantity }) => quantity)),
    deliveredDays: delivered.length,
    skippedDays: marked.length - delivered.length,
    monthBilled: billOfMonth(shop, monthId(subscription.id, monthOf(month)))?.status === 'ISSUED',
    calendar: days.monthDays(month).map((day) => {
      const mark = byDay.get(day)
      return {
        day,
        weekday: days.weekdayOf(day),
        planned: isPlannedOn(subscription, day),
        mark: mark ? { status: mark.status, quantity: mark.quantity } : null,
      }
    }),
  }
}
