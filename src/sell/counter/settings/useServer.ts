import { useCallback, useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { ApiError, NetworkError } from '#/net/errors'
import { type Example, fits } from '#/net/fits'
import { useConnection } from '#/store/useConnection'
import { hydrate, kv } from '#/sell/till/kv'

export type ServerRead<Data> =
  | { s: 'loading' | 'older' | 'offline' }
  /** `kept` is a copy from before: the server could not be reached. */
  | { s: 'ok'; data: Data; kept: boolean }
  | { s: 'error'; msg: string }

export interface Keep<Data> {
  key: string | null
  /** What does not fit it is neither shown nor kept. */
  example: Example<Data>
}

function keptCopy<Data>({ key, example }: Keep<Data>): ServerRead<Data> | null {
  try {
    const data: unknown = JSON.parse((key && kv.getItem(key)) || 'null')
    return data !== null && fits(example, data) ? { s: 'ok', data, kept: true } : null
  } catch {
    return null
  }
}

function failed<Data>(error: unknown, kept: ServerRead<Data> | null): ServerRead<Data> {
  const status = error instanceof ApiError ? error.status : 0
  if (status === 404) return { s: 'older' }
  if (kept && (status === 0 || status >= 500)) return kept
  return { s: 'error', msg: (error instanceof Error && error.message) || tr('Could not load this') }
}

const NOT_KEPT = { key: null, example: null }

/**
 * Reads something of the server's, and again when the connection comes or goes. `load` and the example must
 * stay the same. With a key the last good answer is kept on the phone.
 */
export function useServer<Data>(
  load: () => Promise<Data>,
  { key, example }: Keep<Data> = NOT_KEPT as Keep<Data>,
): [read: ServerRead<Data>, again: () => void] {
  const { online } = useConnection()
  const [read, setRead] = useState<ServerRead<Data>>({ s: 'loading' })
  const [asked, setAsked] = useState(0)

  useEffect(() => {
    let gone = false
    const run = async (): Promise<ServerRead<Data> | null> => {
      if (key) await hydrate([key])
      const kept = keptCopy<Data>({ key, example })
      if (gone) return null
      if (!online) return kept ?? { s: 'offline' }
      try {
        const data = await load()
        if (!fits<Data>(example, data)) throw new NetworkError()
        if (key) kv.setCopy(key, JSON.stringify(data))
        return { s: 'ok', data, kept: false }
      } catch (error) {
        return failed(error, kept)
      }
    }
    const follow = async () => {
      const answer = await run()
      if (!gone && answer) setRead(answer)
    }
    void follow()
    return () => {
      gone = true
    }
  }, [load, key, example, online, asked])

  return [read, useCallback(() => setAsked((count) => count + 1), [])]
}
