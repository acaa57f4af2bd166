import { tr } from '../i18n/tr'

/** The server's refusal, with a sentence for the user; `details.code` names the case. */
export class ApiError extends Error {
  readonly status: number
  readonly details: Readonly<Record<string, unknown>> | undefined
  /** The server's own sentence, in English: by it the cases are told apart that have no code. */
  readonly said: string

  constructor(status: number, message: string, details?: Record<string, unknown>, said = message) {
    super(message)
    this.status = status
    this.details = details
    this.said = said
  }
}

/** Whoever was asked what they mean has answered “Not now”: nothing was done, and nothing has failed. */
export class PutOff extends ApiError {}

export const saidByServer = (error: unknown): string | undefined =>
  error instanceof ApiError ? error.said : undefined

/** Nothing came back from the server, which may never have been reached. */
export class NetworkError extends Error {
  override readonly name = 'NetworkError'

  constructor(
    cause?: unknown,
    sentence = tr(
      'No internet right now. Anything you saved is kept on this phone and will sync when the internet is back.',
    ),
  ) {
    super(sentence, { cause })
  }
}

/**
 * Something else answered in the server's place, as a gateway does while that restarts. It knows nothing of
 * our records: taken for the server's word, its "not found" would have a sale that is booked sent once more.
 */
export class StrangeAnswer extends NetworkError {}

/** The server itself answers, but what stands before it never lets this one through, such as a large photo. */
export class HeldUp extends StrangeAnswer {}

/** No answer in time: whether the server did the work is not known. */
export class TimeoutError extends Error {
  override readonly name = 'TimeoutError'
  readonly ms: number

  constructor(ms: number) {
    super(tr('The network is too slow to finish that right now. It will be retried.'))
    this.ms = ms
  }
}

const isCancelled = (error: unknown): boolean =>
  error instanceof Error && (error.name === 'AbortError' || error.name === 'TimeoutError')

/** Whether a write without an answer may be pressed again, by its failure. A read changes nothing. */
const openWrites = new WeakMap<object, 'safe' | 'unsafe'>()

export const markOpenWrite = (failure: unknown, again: 'safe' | 'unsafe'): void => {
  if (typeof failure === 'object' && failure !== null) openWrites.set(failure, again)
}

export const openWrite = (failure: unknown): 'safe' | 'unsafe' | undefined =>
  typeof failure === 'object' && failure !== null ? openWrites.get(failure) : undefined

/** Whatever the platform threw for a lost connection, as the one kind that callers know. */
export const asNetworkError = (error: unknown): unknown =>
  error instanceof ApiError || error instanceof NetworkError || isCancelled(error)
    ? error
    : new NetworkError(error)

export const codeOf = (details: unknown): unknown =>
  typeof details === 'object' && details !== null && 'code' in details ? details.code : undefined

/** An older server refuses a request with a field that it does not know. */
export const isUnknownField = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 400 && /should not exist/i.test(error.said)
