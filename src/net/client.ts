import { networkState } from '../platform/network'
import { ownerOf, type TokenOwner } from '../store/ownerOf'
import { tr } from '../i18n/tr'
import { NetworkError, TimeoutError } from './errors'
import './keep/file'
import { isKeptRead, isQueuedWrite } from './keep/paths'
import { recordPathOf } from './keep/model'
import { flushKept, hasKeptWrites, keepGet, keepWrite } from './keep/store'
import { request, type RequestOptions } from './request'
import { idempotencyKey, madeAt, newIdempotencyKey } from './requestHeaders'
import { getToken } from './session'

type Method = 'POST' | 'PUT' | 'PATCH'

const textOf = (body: unknown): string | undefined =>
  body === undefined ? undefined : JSON.stringify(body)

const withBody = (method: Method, body: unknown, init: RequestOptions): RequestOptions => {
  const text = textOf(body)
  return { ...init, method, ...(text === undefined ? {} : { body: text }) }
}

const currentOwner = async (): Promise<TokenOwner> => ownerOf(await getToken())

async function offlineNow(): Promise<boolean> {
  try {
    return (await networkState()).connected === false
  } catch {
    return false
  }
}

async function get(path: string, init: RequestOptions = {}): Promise<unknown> {
  const live = () => request(path, { ...init, method: 'GET' })
  if (!isKeptRead(path)) return live()
  const missing = () =>
    new Error(
      tr(
        'This has not been saved on this phone yet. Open it once with a connection and it will be here next time.',
      ),
    )
  const { businessId } = await currentOwner()
  return keepGet(businessId, path, live, await offlineNow(), missing)
}

/** Changes of one record go out one after the other: a newer one may not pass one that is tried again. */
const underWay = new Map<string, Promise<unknown>>()

async function afterOlder<T>(record: string, work: () => Promise<T>): Promise<T> {
  const older = underWay.get(record)
  const mine = (async () => {
    await older?.catch(() => undefined)
    return work()
  })()
  underWay.set(record, mine)
  try {
    return await mine
  } finally {
    if (underWay.get(record) === mine) underWay.delete(record)
  }
}

/** Sends what waits for the record first; true while it still waits. */
async function mustWait(shop: string | null, path: string): Promise<boolean> {
  const hasOlder = () => hasKeptWrites(shop, path).catch(() => false)
  if (!(await hasOlder())) return false
  await sendKeptWrites().catch(() => undefined)
  return hasOlder()
}

async function write(
  method: Method,
  path: string,
  body: unknown,
  init: RequestOptions = {},
): Promise<unknown> {
  if (!isQueuedWrite(method, path)) return request(path, withBody(method, body, init))
  const at = Date.now()
  // Asked for now: another shop may have signed in by the time the line has failed.
  const { businessId: shop } = await currentOwner()
  const headers = { ...init.headers }
  const key = (headers['Idempotency-Key'] ??= await newIdempotencyKey())
  const keep = () => keepWrite(shop, method, path, textOf(body) ?? null, key, at)
  return afterOlder(`${shop} ${recordPathOf(path)}`, async () => {
    if ((await offlineNow()) || (await mustWait(shop, path))) {
      const queued = await keep()
      if (queued) return queued
    }
    try {
      return await request(path, withBody(method, body, { ...init, headers }))
    } catch (error) {
      // Whether a slow server has done it is not known: under the same key it is done once.
      if (!(error instanceof NetworkError || error instanceof TimeoutError)) throw error
      const queued = await keep()
      if (!queued) throw error
      return queued
    }
  })
}

/**
 * The business's server. The caller names the answer's type: the server is the one that keeps to it.
 * Paths begin with "/" and come after the base address.
 */
export const api = {
  get: <T = unknown>(path: string, init?: RequestOptions) => get(path, init) as Promise<T>,
  getText: (path: string) => request(path, {}, { kind: 'text' }) as Promise<string>,
  getBytes: (path: string) => request(path, {}, { kind: 'bytes' }) as Promise<Uint8Array>,
  postBytes: (path: string, body?: unknown) =>
    request(path, withBody('POST', body, {}), { kind: 'bytes' }) as Promise<Uint8Array>,
  post: <T = unknown>(path: string, body?: unknown, init?: RequestOptions) =>
    write('POST', path, body, init) as Promise<T>,
  put: <T = unknown>(path: string, body?: unknown, init?: RequestOptions) =>
    write('PUT', path, body, init) as Promise<T>,
  patch: <T = unknown>(path: string, body?: unknown, init?: RequestOptions) =>
    write('PATCH', path, body, init) as Promise<T>,
  del: <T = unknown>(path: string, init?: RequestOptions) =>
    request(path, { ...init, method: 'DELETE' }) as Promise<T>,
  postForm: <T = unknown>(path: string, form: FormData) =>
    request(path, { method: 'POST', body: form }, { form: true }) as Promise<T>,
  putForm: <T = unknown>(path: string, form: FormData) =>
    request(path, { method: 'PUT', body: form }, { form: true }) as Promise<T>,
}

/** For downloads that do not go through `api`. */
export async function authHeader(): Promise<Record<string, string>> {
  const token = await getToken()
  return token ? { Authorization: `Bearer ${token}` } : {}
}

/** The path with a query of the values that are there. */
export function withQuery(
  path: string,
  params: Readonly<Record<string, string | number | boolean | null | undefined>>,
): string {
  const pairs = Object.entries(params).flatMap(([name, value]) =>
    value === undefined || value === null || value === ''
      ? []
      : [`${name}=${encodeURIComponent(value)}`],
  )
  return pairs.length ? `${path}?${pairs.join('&')}` : path
}

/** Sends what waited for a connection; a write that arrives twice carries the same key both times. */
export async function sendKeptWrites(): Promise<{ sent: number; left: number }> {
  const owner = await currentOwner()
  return flushKept(owner.businessId, ({ method, path, body, key, at }) => {
    const headers = { ...madeAt(at), ...(key ? idempotencyKey(key) : {}) }
    return request(path, { method, ...(body ? { body } : {}), headers }, { owner })
  })
}
