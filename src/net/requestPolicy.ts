const ID_SEGMENT = /^(\d+|[0-9a-f-]{16,}|(desk|mob|pos)-.*)$/i
const BACKGROUND =
  /\/sync\/changes|\/devices\/status\/|\/devices\/[^/]+\/offline-line|\/notifications/
const READ_ONLY_POST = /\/(preview|search)(\?|$)/

/** How long a list waits after the last key before it asks the server. */
export const SEARCH_DEBOUNCE_MS = 300

/** Requests that the server counts together: the method and the path, without ids and query. */
export function routeKey(method: string, url: string): string {
  const path = url.replace(/^[a-z]+:\/\/[^/]*/i, '').split('?')[0] ?? ''
  const segments = path.split('/').map((part) => (ID_SEGMENT.test(part) ? ':id' : part))
  return `${method.toUpperCase()} ${segments.join('/')}`
}

/** A POST that changes nothing on the server. */
export const readOnlyPost = (path: string): boolean => READ_ONLY_POST.test(path)

const isRead = (method: string): boolean => /^(GET|HEAD)$/i.test(method)

/** 0 for writes, 1 for what a person waits to see, 2 for background reads. */
export function priorityOf(method: string, url: string): 0 | 1 | 2 {
  if (isRead(method)) return BACKGROUND.test(url) ? 2 : 1
  return readOnlyPost(url) ? 1 : 0
}

/** Whether sending the request twice does the work once. */
export const retrySafe = (method: string, url: string, hasKey: boolean): boolean =>
  isRead(method) || hasKey || (method.toUpperCase() === 'POST' && readOnlyPost(url))

function fnv1a(text: string): number {
  let hash = 2_166_136_261
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16_777_619)
  return hash >>> 0
}

/** An idempotency key made from what is sent: the same record with the same content has the same key. */
export const contentKey = (kind: string, id: string, body: unknown): string =>
  `${kind}:${id}:${fnv1a(JSON.stringify(body ?? null)).toString(16)}`

/** When a searched list asks the server: at once, after a pause in typing, or not at all. */
export function serverAsk(
  wantsAll: boolean,
  hasLocal: boolean,
  localMatches: number,
): 'now' | 'later' | 'skip' {
  if (wantsAll) return 'now'
  return hasLocal && localMatches > 0 ? 'skip' : 'later'
}
