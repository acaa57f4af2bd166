import { TimeoutError } from './errors'

export const REQUEST_TIMEOUT_MS = 45_000

/** The answer's status and headers within the limit; its body has a limit of its own, see `inTime`. */
export async function fetchWithTimeout(
  url: string,
  init: RequestInit = {},
  ms: number = REQUEST_TIMEOUT_MS,
  fetchFn: typeof fetch = fetch,
): Promise<Response> {
  const controller = new AbortController()
  try {
    return await inTime(fetchFn(url, { ...init, signal: controller.signal }), ms, () =>
      controller.abort(),
    )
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
