/** Keeps an answer out of the browser's cache, which whoever signs in next could read. */
export const notCached: { cache?: RequestCache; headers?: Record<string, string> } = {
  cache: 'no-store',
}
