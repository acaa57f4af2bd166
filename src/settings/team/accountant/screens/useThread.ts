import { useCallback, useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { isActive, onActiveChange } from '#/platform/appState'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  type CaChatMessage,
  caChatMessages,
  caChatRead,
  caChatResolve,
  caChatSend,
} from '../client'
import { canSend } from '../rules/chat'

const EVERY_MS = 20_000

/** Looks for new messages as long as somebody can see them. */
function usePolling(online: boolean, load: () => Promise<void>): void {
  useEffect(() => {
    if (!online) return undefined
    let timer: ReturnType<typeof setInterval> | undefined
    const watch = () => {
      clearInterval(timer)
      if (isActive()) timer = setInterval(() => void load(), EVERY_MS)
    }
    watch()
    const stop = onActiveChange((active) => {
      watch()
      if (active) void load()
    })
    return () => {
      clearInterval(timer)
      stop()
    }
  }, [online, load])
}

/** What the shop and one of its professionals write to each other. */
export function useThread(grantId: string, online: boolean) {
  const { data, error, reload } = useLoadOnline(() => caChatMessages(grantId), [grantId])
  const [draft, setDraft] = useState('')
  const { busy, problem, book } = useBooking<CaChatMessage>({
    form: `message on ${grantId}`,
    doing: tr('write to your accountant'),
    tell: ({ body }) => body,
  })
  const resolving = useBooking({
    form: `questions on ${grantId}`,
    doing: tr('write to your accountant'),
  })

  const load = useCallback(() => reload(), [reload])
  usePolling(online, load)

  const count = data?.length
  useEffect(() => {
    if (count === undefined || !online) return
    caChatRead(grantId).catch(() => {
      // They count as unread until the thread is opened again.
    })
  }, [count, online, grantId])

  return {
    messages: data,
    error,
    reload,
    draft,
    setDraft,
    busy,
    problem: problem || resolving.problem,
    send: async () => {
      if (!online || busy || !canSend(draft)) return
      resolving.clear()
      const sent = await book((keyed) => caChatSend(grantId, draft.trim(), keyed))
      if (!sent) return
      // What was typed while it was on its way is the next message.
      setDraft((now) => (now === draft ? '' : now))
      await reload()
    },
    resolve: async (id: string) => {
      if (await resolving.book((keyed) => caChatResolve(id, keyed), { step: id })) await reload()
    },
  }
}
