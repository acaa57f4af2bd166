import { tr, trf } from '../i18n/tr'
import { isSameOwner, ownerOf, type TokenOwner } from '../store/ownerOf'
import { API_BASE } from './address'
import { currentConfirmer } from './confirm'
import {
  ApiError,
  asNetworkError,
  codeOf,
  markOpenWrite,
  StrangeAnswer,
  TimeoutError,
} from './errors'
import { fetchWithTimeout, inTime } from './fetchWithTimeout'
import { gatewaySentence } from './gatewaySentence'
import { readRefusal, type Refusal } from './readRefusal'
import { refreshSession, sessionOver } from './refresh'
import { newIdempotencyKey, ownHeaders } from './requestHeaders'
import { readOnlyPost, retrySafe } from './requestPolicy'
import { createQueue } from './requestQueue'
import { serverSentence } from './serverSentence'
import { noteServerTime } from './serverTime'
import { getToken } from './session'
import { noteShopNews } from './shopNews'
import { noteAnswerTime } from './slowLine'

export type AnswerKind = 'json' | 'text' | 'bytes'

export interface RequestOptions extends Omit<RequestInit, 'headers'> {
  headers?: Record<string, string>
}

let queue = createQueue()

/** For a phone that begins anew: what was asked before holds up nothing. */
export const renewQueue = (): void => {
  queue = createQueue()
}

/** PIN checks are never paced, delayed or repeated: each one counts against the person's tries. */
const STAFF_PIN_CHECK = /^\/pos\/staff\/[^/]+\/verify$/
const LOCK_PIN_CHECK = '/auth/app-lock/verify'

/** A network that wants a sign-in of its own answers everything with its page, also a bill's PDF. */
const isPage = ({ headers }: Response): boolean =>
  /^text\/html/i.test(headers.get('Content-Type') ?? '')

const hasKey = (headers: Record<string, string> | undefined): boolean =>
  Boolean(headers?.['Idempotency-Key'])

interface Manner {
  kind?: AnswerKind
  form?: boolean
  /** It books nothing: a lost answer leaves nothing to find out. */
  isQuestion?: boolean
  /** Who must be signed in when the request goes out; without it, whoever is. */
  owner?: TokenOwner | undefined
  /** From this moment on nobody waits for it: what has not begun by then is not sent. */
  by?: number | undefined
}

/** Sends one request and gives its unwrapped answer; every failure has a sentence for the user. */
export async function request(
  path: string,
  init: RequestOptions = {},
  { kind = 'json', form = false, isQuestion = false, owner, by }: Manner = {},
): Promise<unknown> {
  const method = (init.method ?? 'GET').toUpperCase()
  const signedPost = method === 'POST' && !path.startsWith('/auth/') && !readOnlyPost(path)
  const keyed =
    signedPost && !hasKey(init.headers) && (await getToken())
      ? { ...init, headers: { ...init.headers, 'Idempotency-Key': await newIdempotencyKey() } }
      : init
  try {
    return await send(path, { ...keyed, method }, { kind, form, owner, by, renewed: false })
  } catch (error) {
    // A key that was drawn here is not known to whoever presses again.
    const isSafe = method !== 'POST' || hasKey(init.headers)
    const isRead = method === 'GET' || isQuestion || readOnlyPost(path)
    if (!isRead) markOpenWrite(error, isSafe ? 'safe' : 'unsafe')
    throw error
  }
}

interface Sending {
  kind: AnswerKind
  form: boolean
  owner: TokenOwner | undefined
  by: number | undefined
  /** Already repeated with a renewed session. */
  renewed: boolean
}

async function send(
  path: string,
  init: RequestOptions & { method: string },
  sending: Sending,
): Promise<unknown> {
  const { method } = init
  const token = await getToken()
  const owner = token ? ownerOf(token) : sending.owner
  // What was written in one shop must never reach the books of the next.
  if (sending.owner && !isSameOwner(ownerOf(token), sending.owner)) throw sessionOver()
  const url = API_BASE + path
  const headers = {
    ...(sending.form ? {} : { 'Content-Type': 'application/json' }),
    ...(token ? { Authorization: `Bearer ${token}` } : {}),
    ...(await ownHeaders(method, path)),
    ...init.headers,
  }
  let text = ''
  const run = async () => {
    const askedAt = Date.now()
    const leftMs = () => sending.by && Math.max(0, sending.by - Date.now())
    if (leftMs() === 0) throw new TimeoutError(0)
    const answer = await fetchWithTimeout(url, { ...init, headers }, leftMs())
    // The clock of whatever sends a page may be years off, and no till may stop by it.
    if (answer.ok && !isPage(answer)) {
      noteServerTime(answer, askedAt)
      noteShopNews(answer)
    }
    // Read here: an answer that breaks off half-way is asked for again like one that never came.
    if (sending.kind !== 'bytes' || !answer.ok) text = await inTime(answer.text(), leftMs())
    if (answer.status < 500) noteAnswerTime(Date.now() - askedAt)
    return answer
  }
  const atOnce = method === 'POST' && (STAFF_PIN_CHECK.test(path) || path === LOCK_PIN_CHECK)
  let answer: Response
  try {
    answer = atOnce
      ? await run()
      : await queue.send({
          method,
          url,
          idempotent: retrySafe(method, url, hasKey(init.headers)),
          run,
        })
  } catch (error) {
    throw asNetworkError(error)
  }
  if (answer.ok) {
    if (answer.status === 204) return undefined
    if (isPage(answer)) throw new StrangeAnswer()
    return sending.kind === 'bytes' ? bytesOf(answer) : readAnswer(text, sending.kind)
  }

  const refusal = readRefusal(answer, text)
  const code = codeOf(refusal.details)
  // Whoever brought a token of their own does not speak for the stored session.
  const isStored = !init.headers?.['Authorization']
  if (answer.status === 401 && isStored && !sending.renewed && sessionMayBeOver(path, code)) {
    // Another request may have renewed the session while this one was on its way.
    const current = await getToken()
    if (!current || current === token) await refreshSession()
    return send(path, init, { ...sending, owner, renewed: true })
  }
  if (answer.status === 428 && code === 'CONFIRM_REQUIRED') {
    const confirmed = await confirmedHeaders(refusal)
    if (confirmed) {
      const headers = { ...init.headers, ...confirmed }
      return send(path, { ...init, headers }, { ...sending, owner })
    }
  }
  const throttled = answer.status === 429 && code !== 'PIN_LOCKED'
  const message = throttled ? gatewaySentence(429) : refusal.message
  throw new ApiError(answer.status, serverSentence(message, tr, trf), refusal.details, message)
}

function sessionMayBeOver(path: string, code: unknown): boolean {
  if (STAFF_PIN_CHECK.test(path)) return code !== 'PIN_WRONG'
  // On a phone that lay locked for an hour, the right PIN would be refused until something else renews it.
  return !path.startsWith('/auth/') || path.startsWith('/auth/app-lock')
}

/** The headers that let the change through; null when nobody can be asked. */
async function confirmedHeaders({
  message,
  details,
}: Refusal): Promise<Record<string, string> | null> {
  const confirmer = currentConfirmer()
  if (!confirmer) return null
  const answer = await confirmer({
    needReason: Boolean(details?.['needReason']),
    needPin: Boolean(details?.['needPin']),
    message,
  })
  if (!answer) throw new ApiError(428, tr('Nothing was changed.'))
  return {
    ...(answer.reason ? { 'X-Edit-Reason': encodeURIComponent(answer.reason) } : {}),
    ...(answer.stepUpToken ? { 'X-Step-Up': answer.stepUpToken } : {}),
  }
}

async function bytesOf(answer: Response): Promise<Uint8Array> {
  try {
    return new Uint8Array(await answer.arrayBuffer())
  } catch (error) {
    throw asNetworkError(error)
  }
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch (error) {
    throw asNetworkError(error)
  }
}

function readAnswer(text: string, kind: AnswerKind): unknown {
  if (kind === 'text') return text
  const body = parsed(text)
  const wrapped = typeof body === 'object' && body !== null && 'success' in body && 'data' in body
  return wrapped && body.success === true ? body.data : body
}
