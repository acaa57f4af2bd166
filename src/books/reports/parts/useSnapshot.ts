import { useCallback, useEffect, useRef, useState } from 'react'
import { forgetText, keepText, peekText } from '#/net/cache/deviceCache'
import { TTL } from '#/net/cache/keys'
import { is403 } from '#/net/refusals'
import { signedInShop } from '#/net/session'

interface Shown<T> {
  data: T | undefined
  /** When the copy that is shown was kept; null once the server has answered. */
  asOf: number | null
  /** The phone looks for its copy. */
  reading: boolean
  /** Why the server gave nothing. */
  error: unknown
  refreshing: boolean
}

export interface Snapshot<T> extends Shown<T> {
  /** Asks the server again, also while the copy is young. */
  reload: () => void
}

interface Options {
  online: boolean
  /** Lets what is more urgent go first. */
  delayMs?: number
  freshMs?: number
}

const NOTHING = { data: undefined, asOf: null, reading: true, error: null, refreshing: false }

/** A damaged copy counts as none. */
function readCopy<T>(text: string): { data: T } | null {
  try {
    // It was written below, from an answer to the same question.
    return { data: JSON.parse(text) as T }
  } catch {
    return null
  }
}

/**
 * The last answer to a question at once, also offline, and the server's when it comes. The key names the
 * question with all that the answer depends on; null keeps nothing.
 */
export function useSnapshot<T>(
  key: string | null,
  load: () => Promise<T>,
  { online, delayMs = 0, freshMs = TTL.card }: Options,
): Snapshot<T> {
  const [shown, setShown] = useState<Shown<T>>(NOTHING)
  const [reloads, setReloads] = useState(0)
  const [asked, setAsked] = useState(key)
  // Another period's figures must not stand under the new one, not even while the phone looks.
  if (asked !== key) {
    setAsked(key)
    setShown(NOTHING)
  }

  const latest = useRef(load)
  useEffect(() => {
    latest.current = load
  })

  useEffect(() => {
    let isCurrent = true
    let timer: ReturnType<typeof setTimeout> | undefined
    const show = (next: Partial<Shown<T>>) => {
      if (isCurrent) setShown((now) => ({ ...now, ...next }))
    }

    async function ask() {
      const shop = await signedInShop().catch(() => null)
      const isWanted = async () =>
        isCurrent && shop === (await signedInShop().catch(() => null)) && isCurrent
      try {
        const data = await latest.current()
        if (!(await isWanted())) return
        show({ data, asOf: null, error: null, refreshing: false })
        if (key !== null) await keepText(key, JSON.stringify(data))
      } catch (error) {
        if (!(await isWanted())) return
        const isRefused = is403(error)
        // Whoever may not see the figures any more would have them back offline.
        if (isRefused && key !== null) await forgetText(key)
        show({ error, refreshing: false, ...(isRefused && { data: undefined, asOf: null }) })
      }
    }

    async function run() {
      // A refusal holds until the server says otherwise, also where there is no connection.
      setShown((now) => ({ ...now, reading: true, error: is403(now.error) ? now.error : null }))
      const kept = key === null ? null : await peekText(key, freshMs)
      if (!isCurrent) return
      const copy = kept && readCopy<T>(kept.text)
      if (kept && copy) show({ data: copy.data, asOf: kept.at })
      const isEnough = copy !== null && kept?.fresh === true && reloads === 0
      const asks = online && !isEnough
      show({ reading: false, refreshing: asks })
      if (asks) timer = setTimeout(() => void ask(), delayMs)
    }
    void run()

    return () => {
      isCurrent = false
      clearTimeout(timer)
    }
  }, [key, online, reloads, delayMs, freshMs])

  const reload = useCallback(() => setReloads((count) => count + 1), [])
  return { ...shown, reload }
}
