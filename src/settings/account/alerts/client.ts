import type { FieldChange } from '#/auth/client'
import { api, withQuery } from '#/net/client'

export interface ShopNotification {
  id: string
  title: string
  body: string
  category: string
  isRead: boolean
  /** The day that it is about, if it is about one. */
  scheduledFor?: string | null
  createdAt: string
  /** Null when it is for the whole shop. */
  userId?: string | null
  /**
   * "invoice", "draft_invoice", "fee_drafts", "fee_instalments", "recurring_run", "store_order", "gst_rate_change",
   * "agent_draft", or what opens nothing.
   */
  resourceType?: string | null
  resourceId?: string | null
  /** What somebody changed of a bill or payment: its body, in the words of this application. */
  change?: {
    /** Whose it is, and which bill. */
    about: string
    changes: readonly FieldChange[]
    reason: string | null
  }
}

export interface NotificationPage {
  notifications: readonly ShopNotification[]
  unreadCount: number
  /** On all pages. */
  meta: { total: number }
  /** How many there are of each category. */
  groups: Readonly<Record<string, number>>
}

export interface NotificationQuery {
  category?: string | undefined
  unreadOnly?: boolean | undefined
  upcoming?: boolean | undefined
  page?: number | undefined
  limit?: number | undefined
}

export const listNotifications = ({
  unreadOnly,
  upcoming,
  ...query
}: NotificationQuery = {}): Promise<NotificationPage> =>
  api.get(
    withQuery('/notifications', {
      ...query,
      unreadOnly: unreadOnly || undefined,
      upcoming: upcoming || undefined,
    }),
  )

export const markNotificationRead = (id: string): Promise<unknown> =>
  api.ask(`/notifications/${id}/read`, {})

export const markAllNotificationsRead = (): Promise<unknown> =>
  api.ask('/notifications/read-all', {})
