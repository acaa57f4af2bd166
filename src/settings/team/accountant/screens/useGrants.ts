import { useState } from 'react'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type CaGrant, caChatThreads, listCaGrants, listCaLevels } from '../client'
import { keptGrants, keptLevels } from '../keptAnswers'
import { unreadOf } from '../rules/chat'
import { useKeptAnswer } from './useKeptAnswer'

export type GrantsState = ReturnType<typeof useGrants>

/** Who from outside may see the shop's books, how far each may go, and who has written. */
export function useGrants() {
  const { data, error, isRefused, reload, setData, online } = useKeptAnswer(
    keptGrants,
    listCaGrants,
  )
  const levels = useKeptAnswer(keptLevels, listCaLevels).data ?? null
  const { data: threads = [], reload: reloadUnread } = useLoadOnline(caChatThreads, [])
  const [notice, setNotice] = useState('')

  /** What the server made of it stands first, where the eye is. */
  const put = (grant: CaGrant) => {
    setData((now) => {
      const before = now ?? data ?? []
      const old = before.find(({ id }) => id === grant.id)
      // An answer to a change may leave out who it is about.
      const whole = {
        ...grant,
        caName: grant.caName ?? old?.caName ?? null,
        icaiMembershipNo: grant.icaiMembershipNo ?? old?.icaiMembershipNo ?? null,
      }
      const next = [whole, ...before.filter(({ id }) => id !== grant.id)]
      void keptGrants.take(async () => next)
      return next
    })
  }

  return {
    grants: data,
    levels,
    error,
    isRefused,
    reload,
    online,
    notice,
    setNotice,
    put,
    threads,
    unreadOf: (grantId: string) =>
      unreadOf(threads.find((thread) => thread.grantId === grantId)?.unread),
    reloadUnread,
  }
}
