import { useEffect, useState } from 'react'
import { listNotifications } from '#/settings/account/alerts/client'

/** Whether an alert waits to be read, as the server last said. */
export function useUnreadAlerts(isAsking: boolean): boolean {
  const [hasUnread, setUnread] = useState(false)
  useEffect(() => {
    if (!isAsking) return undefined
    let isCurrent = true
    listNotifications({ limit: 1 })
      .then(({ unreadCount }) => {
        if (isCurrent) setUnread(unreadCount > 0)
      })
      .catch(() => {
        // What was known stays.
      })
    return () => {
      isCurrent = false
    }
  }, [isAsking])
  return hasUnread
}
