/** Keeps an answer out of the phone's own cache of requests: `fetch` has no setting for it there. */
export const notCached: { headers?: Record<string, string> } = {
  headers: { 'Cache-Control': 'no-store' },
}
