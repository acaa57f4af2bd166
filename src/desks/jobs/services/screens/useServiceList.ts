import { useState } from 'react'
import { refreshServices } from '#/billing/services'
import { tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { alert } from '#/platform/alert'
import {
  deleteServiceItem,
  listServiceItems,
  restoreServiceItem,
  type ServiceRecord,
} from '#/sell/bill/addons/services/client'
import { useSave } from '#/ui/compact/useSave'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { usePaused } from '#/ui/page/usePaused'

export type ServiceTab = 'active' | 'deleted'

const SEARCH_PAUSE_MS = 400

/** The list of services: which are on show, and how one is taken out of it or brought back. */
export function useServiceList() {
  const [tab, setTab] = useState<ServiceTab>('active')
  const [typed, setTyped] = useState('')
  const [working, setWorking] = useState<string | null>(null)
  const search = usePaused(typed.trim(), SEARCH_PAUSE_MS)
  const { data, error, reload, online } = useLoadOnline(
    () => listServiceItems(tab === 'active', search),
    [tab, search],
  )
  const remove = useSave(tr('delete services'))
  const restore = useSave(tr('restore services'))

  const changed = () => {
    // Bills offer the same list, also without a connection.
    void refreshServices()
    return reload()
  }
  const act = ({ save }: typeof remove, id: string, send: (id: string) => Promise<unknown>) => {
    remove.clear()
    restore.clear()
    setWorking(id)
    save(async () => {
      try {
        await send(id)
        await changed()
      } finally {
        setWorking(null)
      }
    })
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
    working,
    restore: ({ id }: ServiceRecord) => act(restore, id, restoreServiceItem),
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
            onPress: () => act(remove, id, deleteServiceItem),
          },
        ],
      ),
  }
}
