import { useRef, useState } from 'react'
import { useLoad } from '../../../ui/page/useLoad'
import {
  listNotifications,
  markAllNotificationsRead,
  markNotificationRead,
  type NotificationPage,
  type ShopNotification,
} from './client'

export type AlertFilter = 'all' | 'unread' | 'upcoming'

const PAGE = 30

const asRead = (page: NotificationPage, id: string): NotificationPage => ({
  ...page,
  unreadCount: Math.max(0, page.unreadCount - 1),
  notifications: page.notifications.map((one) => (one.id === id ? { ...one, isRead: true } : one)),
})

/** The alerts of the shop, by what is chosen of them. */
export function useAlerts(online: boolean) {
  const [filter, setFilter] = useState<AlertFilter>('all')
  const [category, setCategory] = useState<string | null>(null)
  const most = useRef(PAGE)
  const choose = (change: () => void): void => {
    most.current = PAGE
    change()
  }
  // The list is asked for as a whole each time: of new ones, each that is opened would move the next page up.
  const load = useLoad<NotificationPage>(
    online
      ? () =>
          listNotifications({
            category: category ?? undefined,
            unreadOnly: filter === 'unread',
            upcoming: filter === 'upcoming',
            ...{ page: 1, limit: most.current },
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
      setData((now) => (now ? asRead(now, id) : EMPTY))
      markNotificationRead(id).catch(() => reload())
    },
    readAll: () => void markAllNotificationsRead().then(reload, reload),
  }
}

const EMPTY: NotificationPage = {
  notifications: [],
  unreadCount: 0,
  meta: { total: 0 },
  groups: {},
}
