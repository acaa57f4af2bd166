import { notCached } from '../platform/notCached'
import { TimeoutError } from './errors'

export const REQUEST_TIMEOUT_MS = 45_000

interface PlainRequest extends Omit<RequestInit, 'headers'> {
  headers?: Readonly<Record<string, string>>
}

/** The answer's status and headers within the limit; its body has a limit of its own, see `inTime`. */
export async function fetchWithTimeout(
  url: string,
  init: PlainRequest = {},
  ms: number = REQUEST_TIMEOUT_MS,
  fetchFn: typeof fetch = fetch,
): Promise<Response> {
  const controller = new AbortController()
  const headers = { ...notCached.headers, ...init.headers }
  const request = { ...notCached, ...init, headers, signal: controller.signal }
  try {
    return await inTime(fetchFn(url, request), ms, () => controller.abort())
  } catch (error) {
    throw controller.signal.aborted ? new TimeoutError(ms) : error
  }
}

/** Fails with a `TimeoutError` when the work takes longer than the limit. */
export async function inTime<T>(
  work: Promise<T>,
  ms: number = REQUEST_TIMEOUT_MS,
  onTimeout?: () => void,
): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const limit = new Promise<never>((_, fail) => {
    timer = setTimeout(() => {
      fail(new TimeoutError(ms))
      onTimeout?.()
    }, ms)
  })
  try {
    return await Promise.race([work, limit])
  } finally {
    clearTimeout(timer)
  }
}
