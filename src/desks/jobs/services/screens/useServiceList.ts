/*
 * Holds the tab, the search and the loaded services, and sends deletions and restorations. A
 * change of tab or of settled search loads the list again, and so does each booking that succeeds.
 */
import { useState } from 'react'
import { refreshServices } from '#/billing/services'
import { tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import {
  deleteServiceItem,
  listServiceItems,
  restoreServiceItem,
  type ServiceRecord,
} from '#/sell/bill/addons/services/client'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { usePaused } from '#/ui/page/usePaused'

export type ServiceTab = 'active' | 'deleted'

/**
 * Typing must rest this long before the server is asked, so a word does not cost a request per
 * letter.
 */
const SEARCH_PAUSE_MS = 400

/** The list of services: which are on show, and how one is taken out of it or brought back. */
export function useServiceList() {
  const [tab, setTab] = useState<ServiceTab>('active')
  const [typed, setTyped] = useState('')
  const search = usePaused(typed.trim(), SEARCH_PAUSE_MS)
  const { data, error, reload, online } = useLoadOnline(
    () => listServiceItems(tab === 'active', search),
    [tab, search],
  )
  const remove = useBooking({ form: 'delete services', doing: tr('delete services') })
  const restore = useBooking({ form: 'restore services', doing: tr('restore services') })

  const changed = () => {
    // Bills offer the same list, also without a connection.
    void refreshServices()
    // The reload is returned so that act can wait for it; the refresh for bills runs on its own.
    return reload()
  }
  const act = async (
    { book }: typeof remove,
    id: string,
    send: (id: string, keyed: Keyed) => Promise<unknown>,
  ) => {
    // Both are cleared, since problem shows the deletion's message first and an old one would hide
    // that of a failed restore.
    remove.clear()
    restore.clear()
    // The id serves as the step, which lets the list mark the row at work by comparing working
    // with its id.
    if (await book((keyed) => send(id, keyed), { step: id })) await changed()
  }
  return {
    tab,
    setTab,
    typed,
    setTyped,
    search,
    items: data?.items,
    error,
    isDenied: is403(error),
    online,
    changed,
    problem: remove.problem || restore.problem,
    working: remove.running ?? restore.running,
    restore: ({ id }: ServiceRecord) => void act(restore, id, restoreServiceItem),
    askToDelete: ({ id, name }: ServiceRecord) =>
      alert(
        tr('Delete this service?'),
        trf(
          '{0} will stop being offered on new bills. Bills already raised keep it. You can restore it from Deleted.',
          name,
        ),
        [
          { text: tr('Keep it'), style: 'cancel' },
          {
            text: tr('Delete'),
            style: 'destructive',
            // Nothing is sent before this button is pressed.
            onPress: () => void act(remove, id, deleteServiceItem),
          },
        ],
      ),
  }
}
