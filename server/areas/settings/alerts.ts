/*
 * Lists a member's alerts and remembers which of them were read. The alerts are worked out afresh
 * for each request; only the ids that were read are stored, per member. Both ways of marking go
 * through the same list as the reading does, so a mark can only be kept for an alert the member is
 * shown. Sending alerts runs apart from this, every minute.
 */
import type { NotificationPage } from '#/settings/account/alerts/client'
import { type Alert, alertsOf } from '../../core/alerts/alerts'
import { keepRead, readIds } from '../../core/alerts/alertsRead'
import { preferencesOf } from '../../core/messages/preferences'
import { sendAlerts } from '../../core/alerts/sendAlerts'
import { area, type Call, type Member } from '../../frame/area'
import { pageOf } from '../../frame/pages'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/** What the member's list in the application shows. */
const listed = (shop: Shop, can: Call['can'], user: Member): Alert[] => {
  const all = alertsOf(shop, can, user)
  if (preferencesOf(shop).channels.includes('in_app')) return all
  // What others changed has a switch of its own, and this is where it is read.
  return all.filter(({ change }) => change)
}

/** Whoever has none of these is alerted to nothing. */
const BOXES = ['payments.read', 'purchases.read', 'inventory.read', 'gst.read'] as const

export const answers = area({
  everyMinute: sendAlerts,

  answers: {
    'GET /notifications': may(BOXES, ({ shop, user, can, query }): NotificationPage => {
      const { category, unreadOnly, upcoming } = query
      const known = new Set(readIds(shop, user.id))
      // Times are compared as text, which follows the order of time as long as both are in the
      // same ISO form. An alert without a time counts as '' and is thus not upcoming.
      const now = new Date(shop.db.now()).toISOString()
      const all = listed(shop, can, user).map((alert) => ({
        ...alert,
        isRead: known.has(alert.id),
      }))
      const fitting = all.filter(
        ({ isRead, scheduledFor }) =>
          (unreadOnly !== 'true' || !isRead) && (upcoming !== 'true' || (scheduledFor ?? '') > now),
      )
      // Counted before the category is applied, so the other groups keep their numbers when one is
      // chosen. With one alert each in PAYMENT, INVENTORY and GST, asking for GST gives a total of
      // 1 but still three groups. The unread count goes further and ignores all the filters.
      const groups: Record<string, number> = {}
      for (const alert of fitting) groups[alert.category] = (groups[alert.category] ?? 0) + 1
      const { items, pagination } = pageOf(
        query,
        fitting.filter((alert) => !category || alert.category === category),
      )
      return {
        notifications: items,
        meta: { total: pagination.total },
        groups,
        unreadCount: all.filter(({ isRead }) => !isRead).length,
      }
    }),
    'POST /notifications/{id}/read': may(BOXES, ({ shop, user, can, params }) => {
      // What is over is forgotten: the list never grows beyond what is there.
      const there = new Set(listed(shop, can, user).map(({ id }) => id))
      // The set makes a second reading harmless, and the filter below drops an id that is not in
      // the list, be it unknown or over.
      const ids = new Set([...readIds(shop, user.id), params.id])
      keepRead(
        shop,
        user.id,
        [...ids].filter((id) => there.has(id)),
      )
    }),
    'POST /notifications/read-all': may(BOXES, ({ shop, user, can }) =>
      keepRead(
        shop,
        user.id,
        listed(shop, can, user).map(({ id }) => id),
      ),
    ),
  },
})
