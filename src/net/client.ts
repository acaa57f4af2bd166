import { networkState } from '../platform/network'
import { ownerOf, type TokenOwner } from '../store/ownerOf'
import { tr, trf } from '../i18n/tr'
import { ApiError, NetworkError, TimeoutError } from './errors'
import { refusalLine } from './keep/about'
import { inTime } from './fetchWithTimeout'
import './keep/file'
import { namesNew } from './keep/model'
import { deskOf, isKeptRead, isQueuedWrite } from './keep/paths'
import type { DeskKeep } from './keep/rules/effects'
import {
  flushKept,
  hasKeptWrites,
  keepDone,
  keepGet,
  keepWrite,
  keptRefusals,
  withMadeIds,
} from './keep/store'
import { whileUnderWay } from './keep/underWay'
import { pastTheFront } from './pastTheFront'
import { request, type RequestOptions } from './request'
import { idempotencyKey, type Keyed, madeAt, newIdempotencyKey, recordedAt } from './requestHeaders'
import { getToken } from './session'

type Method = 'POST' | 'PUT' | 'PATCH'

/** What is done once, however often it arrives. */
type Pressed = RequestOptions & Keyed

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

async function get(
  asked: string,
  init: RequestOptions = {},
  manner?: Parameters<typeof request>[2],
): Promise<unknown> {
  const { businessId } = await currentOwner()
  const path = await withMadeIds(businessId, asked)
  const live = () => request(path, { ...init, method: 'GET' }, manner)
  if (!isKeptRead(path)) return live()
  const missing = () =>
    new Error(
      tr(
        'This has not been saved on this phone yet. Open it once with a connection and it will be here next time.',
      ),
    )
  return keepGet(businessId, path, live, await offlineNow(), missing)
}

const SOON_MS = 10_000

/** The time in the queue counts, too, and so does a session that has to be renewed first. */
const getSoon = (path: string): Promise<unknown> =>
  inTime(get(path, {}, { by: Date.now() + SOON_MS }), SOON_MS)

/** Changes of one desk go out one after the other: a newer one may not pass one that is tried again. */
const underWay = new Map<DeskKeep | undefined, Promise<unknown>>()

async function afterOlder<T>(desk: DeskKeep | undefined, work: () => Promise<T>): Promise<T> {
  const older = underWay.get(desk)
  const mine = (async () => {
    await older?.catch(() => undefined)
    return work()
  })()
  underWay.set(desk, mine)
  try {
    return await whileUnderWay(mine)
  } finally {
    if (underWay.get(desk) === mine) underWay.delete(desk)
  }
}

/** Sends what waits in the desk first; true while it still waits. */
async function mustWait(shop: string | null, path: string): Promise<boolean> {
  const hasOlder = () => hasKeptWrites(shop, path).catch(() => false)
  if (!(await hasOlder())) return false
  await sendKeptWrites().catch(() => undefined)
  return hasOlder()
}

/**
 * What cannot wait itself, such as a bill, comes after what does: the entries of an hour without a signal
 * belong on it. It stops where one of them did not get through.
 */
async function sendEntriesFirst(shop: string | null, path: string): Promise<void> {
  if (!shop || !deskOf(path) || (await offlineNow())) return
  const refusedBefore = new Set(await keptRefusals(shop, path))
  if (await mustWait(shop, path)) {
    throw new ApiError(
      409,
      tr(
        'Nothing was changed: what was saved on this phone has to reach the server first. Try again when the signal is steady.',
      ),
    )
  }
  const refused = (await keptRefusals(shop, path)).find((write) => !refusedBefore.has(write))
  if (refused) {
    throw new ApiError(
      409,
      trf(
        'Nothing was changed: the server did not take something that was saved on this phone. {0}',
        refusalLine(refused),
      ),
    )
  }
}

/** Sends what only the server can do. */
async function direct(
  path: string,
  init: RequestOptions,
  manner?: Parameters<typeof request>[2],
): Promise<unknown> {
  const { businessId: shop } = await currentOwner()
  await sendEntriesFirst(shop, path)
  const { body } = init
  return request(
    await withMadeIds(shop, path),
    typeof body === 'string' ? { ...init, body: await withMadeIds(shop, body) } : init,
    manner,
  )
}

async function write(
  method: Method,
  asked: string,
  body: unknown,
  init: RequestOptions = {},
): Promise<unknown> {
  if (!isQueuedWrite(method, asked)) return direct(asked, withBody(method, body, init))
  const at = Date.now()
  // Asked for now: another shop may have signed in by the time the line has failed.
  const { businessId: shop } = await currentOwner()
  const headers = { ...init.headers }
  const key = (headers['Idempotency-Key'] ??= await newIdempotencyKey())
  const base = headers['X-Base-Version']
  return afterOlder(deskOf(asked), async () => {
    const path = await withMadeIds(shop, asked)
    const text = textOf(body)
    const sent = text === undefined ? null : await withMadeIds(shop, text)
    const kept = { method, path, body: sent, key, at, base }
    if ((await offlineNow()) || namesNew(path + sent) || (await mustWait(shop, path))) {
      const queued = await keepWrite(shop, kept)
      if (queued) return queued
    }
    const triedAt = Date.now()
    try {
      const answer = await request(path, {
        ...init,
        method,
        headers,
        ...(sent !== null && { body: sent }),
      })
      await keepDone(shop, { ...kept, triedAt }, answer).catch(() => undefined)
      return answer
    } catch (error) {
      // Whether a slow server has done it is not known: under the same key it is done once.
      if (!(error instanceof NetworkError || error instanceof TimeoutError)) throw error
      const queued = await keepWrite(shop, { ...kept, triedAt })
      if (!queued) throw error
      return queued
    }
  })
}

/** The two ways to read, for what is read in both. */
export type Read = <T>(path: string) => Promise<T>

/**
 * The business's server. The caller names the answer's type: the server is the one that keeps to it.
 * Paths begin with "/" and come after the base address.
 */
export const api = {
  get: <T = unknown>(path: string, init?: RequestOptions) => get(path, init) as Promise<T>,
  /**
   * For whoever stands there with a customer: no answer in ten seconds is none. Lists and reports would be cut off by it
   * on a slow line that lives.
   */
  getSoon: <T = unknown>(path: string) => getSoon(path) as Promise<T>,
  getText: (path: string) => request(path, {}, { kind: 'text' }) as Promise<string>,
  getBytes: (path: string) => request(path, {}, { kind: 'bytes' }) as Promise<Uint8Array>,
  postBytes: (path: string, body?: unknown) =>
    direct(path, withBody('POST', body, {}), { kind: 'bytes' }) as Promise<Uint8Array>,
  post: <T = unknown>(path: string, body: unknown, init: Pressed) =>
    write('POST', path, body, init) as Promise<T>,
  /** A POST that books nothing: a preview, a sign-in, a mark as read. Sent again, it does no more. */
  ask: <T = unknown>(path: string, body?: unknown, init?: RequestOptions) =>
    direct(path, withBody('POST', body, init ?? {}), { isQuestion: true }) as Promise<T>,
  // These two say how something is to stand, and sent again they leave it so. A form that began with a
  // version sends its key with it: see `beganWith`.
  put: <T = unknown>(path: string, body?: unknown, init?: RequestOptions) =>
    write('PUT', path, body, init) as Promise<T>,
  patch: <T = unknown>(path: string, body?: unknown, init?: RequestOptions) =>
    write('PATCH', path, body, init) as Promise<T>,
  del: <T = unknown>(path: string, init: Pressed) =>
    direct(path, { ...init, method: 'DELETE' }) as Promise<T>,
  postForm: <T = unknown>(path: string, form: FormData, init: Pressed) =>
    request(path, { ...init, method: 'POST', body: form }, { form: true }) as Promise<T>,
  askForm: <T = unknown>(path: string, form: FormData) =>
    request(path, { method: 'POST', body: form }, { form: true, isQuestion: true }) as Promise<T>,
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
  return flushKept(owner.businessId, ({ method, path, body, key, at, base }) => {
    const headers = {
      ...madeAt(at),
      ...recordedAt(at),
      ...(key && idempotencyKey(key)),
      ...(base && { 'X-Base-Version': base }),
    }
    const init = { method, ...(body ? { body } : {}), headers }
    return pastTheFront(() => request(path, init, { owner }))
  })
}
