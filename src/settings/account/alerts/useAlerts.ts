/*
 * Loads the shop's alerts for the chosen filter and category, and keeps the local copy in step as
 * they are read. Paging grows one request from the top instead of adding pages to the end. Opening
 * an alert changes the copy first and tells the server after, with a reload if that fails.
 */
import { useRef, useState } from 'react'
import { useLoad } from '#/ui/page/useLoad'
import {
  listNotifications,
  markAllNotificationsRead,
  markNotificationRead,
  type NotificationPage,
  type NotificationQuery,
  type ShopNotification,
} from './client'

export type AlertFilter = 'all' | 'unread' | 'upcoming'

const PAGE = 30
/** The server gives no more in one answer. */
const MOST_AT_ONCE = 480

const EMPTY: NotificationPage = {
  notifications: [],
  unreadCount: 0,
  meta: { total: 0 },
  groups: {},
}

/**
 * The row stays in the list even under "unread", so it does not vanish beneath the finger; the
 * next load drops it. The count stops at 0.
 */
const asRead = (page: NotificationPage, id: string): NotificationPage => ({
  ...page,
  unreadCount: Math.max(0, page.unreadCount - 1),
  notifications: page.notifications.map((one) => (one.id === id ? { ...one, isRead: true } : one)),
})

/** The newest of them, asked for as a whole: of new ones, each that is opened would move the next page up. */
async function listNewest(most: number, chosen: NotificationQuery): Promise<NotificationPage> {
  // For 60 alerts this is one request of 60. For 510 it is two of 480, which may bring more than
  // was asked for.
  const limit = Math.min(most, MOST_AT_ONCE)
  const pages = await Promise.all(
    Array.from({ length: Math.ceil(most / limit) }, (_, at) =>
      listNotifications({ ...chosen, page: at + 1, limit }),
    ),
  )
  // An alert that arrives between the requests can push another onto two pages; the map keeps it
  // once.
  const byId = new Map(pages.flatMap((page) => page.notifications).map((one) => [one.id, one]))
  return { ...(pages[0] ?? EMPTY), notifications: [...byId.values()] }
}

/** The alerts of the shop, by what is chosen of them. */
export function useAlerts(online: boolean) {
  const [filter, setFilter] = useState<AlertFilter>('all')
  const [category, setCategory] = useState<string | null>(null)
  // A ref, so that reload sees the raised number at once; state would still hold the old one in
  // that call.
  const most = useRef(PAGE)
  // Each new choice starts again at 30.
  const choose = (change: () => void): void => {
    most.current = PAGE
    change()
  }
  const load = useLoad<NotificationPage>(
    online
      ? () =>
          listNewest(most.current, {
            category: category ?? undefined,
            unreadOnly: filter === 'unread',
            upcoming: filter === 'upcoming',
          })
      : null,
    [filter, category, online],
  )
  const { setData, reload } = load
  return {
    ...load,
    filter,
    category,
    setFilter: (next: AlertFilter) => choose(() => setFilter(next)),
    setCategory: (next: string | null) => choose(() => setCategory(next)),
    showOlder: () => {
      most.current += PAGE
      return reload()
    },
    read: ({ id, isRead }: ShopNotification) => {
      if (isRead || !online) return
      // Done before the request, so the row changes without waiting.
      setData((now) => (now ? asRead(now, id) : EMPTY))
      markNotificationRead(id).catch(() => reload())
    },
    // Reloads after a failure too, as the server may have marked them all the same.
    readAll: () => void markAllNotificationsRead().then(reload, reload),
  }
}
