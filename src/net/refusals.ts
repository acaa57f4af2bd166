import { ApiError, codeOf } from './errors'

/** The role may not do it, or the module is switched off for the shop. */
export const is403 = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.status === 403

/** The server is still at work on the same request: that says nothing of what was sent. */
export const isUnderWay = ({ status, details }: ApiError): boolean =>
  status === 409 && typeof details?.['retryAfter'] === 'number'

/** The server has looked at what was sent and will not take it, however often it is sent. */
export function isFinalRefusal(error: unknown): error is ApiError {
  if (!(error instanceof ApiError) || error.status < 400 || error.status > 499) return false
  if (error.status === 428 && codeOf(error.details) === 'CONFIRM_REQUIRED') return false
  return ![401, 408, 429].includes(error.status) && !isUnderWay(error)
}

/** Whether the server did what was sent is not known; with the same key it may be sent again. */
export const isUnanswered = (error: unknown): boolean =>
  !(error instanceof ApiError) || error.status >= 500 || error.status === 408 || isUnderWay(error)

const NO_ANSWER = ['NetworkError', 'TimeoutError', 'AbortError']

/** The same, but for failures of this phone, which have a sentence of their own. */
export const isLost = (error: unknown): boolean =>
  error instanceof ApiError
    ? isUnanswered(error)
    : error instanceof Error && NO_ANSWER.includes(error.name)

/** The record that was asked for, or changed, is not there any more. */
export const isNotFound = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 404

/** What the server had booked under the same key, before the contents were changed. */
export const bookedBefore = (error: unknown): { booked: unknown } | null =>
  error instanceof ApiError && codeOf(error.details) === 'ALREADY_BOOKED'
    ? { booked: error.details?.['booked'] }
    : null

/** An older server tells the two apart by its sentence alone. */
export const isModuleOff = (error: unknown): boolean =>
  is403(error) &&
  (codeOf(error.details) === 'MODULE_DISABLED' || /module is disabled/i.test(error.said))
