import { useCallback, useEffect, useRef, useState } from 'react'
import { forgetText, keepText, peekText } from '#/net/cache/deviceCache'
import { TTL } from '#/net/cache/keys'
import { noteShown } from '#/net/cache/shownAnswers'
import { NetworkError } from '#/net/errors'
import { type Example, fits } from '#/net/fits'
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

export interface SnapshotOptions<T> {
  online: boolean
  /** What does not fit it is neither shown nor kept. */
  example: NonNullable<Example<T>>
  /** Lets what is more urgent go first. */
  delayMs?: number
  freshMs?: number
}

const NOTHING = { data: undefined, asOf: null, reading: true, error: null, refreshing: false }

/** A damaged copy counts as none, and so does one of an earlier version that held other fields. */
function readCopy<T>(text: string, example: Example<T>): { data: T } | null {
  try {
    const data: unknown = JSON.parse(text)
    return fits<T>(example, data) ? { data } : null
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
  { online, example, delayMs = 0, freshMs = TTL.card }: SnapshotOptions<T>,
): Snapshot<T> {
  const [shown, setShown] = useState<Shown<T>>(NOTHING)
  const [reloads, setReloads] = useState(0)
  const [asked, setAsked] = useState(key)
  // Another period's figures must not stand under the new one, not even while the phone looks.
  if (asked !== key) {
    setAsked(key)
    setShown(NOTHING)
  }

  const latest = useRef({ load, example })
  useEffect(() => {
    latest.current = { load, example }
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
        const data = await latest.current.load()
        if (!(await isWanted())) return
        if (!fits<T>(latest.current.example, data)) throw new NetworkError()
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
      const copy = kept && readCopy<T>(kept.text, latest.current.example)
      if (key !== null) noteShown(key, () => forgetText(key))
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
