import { ApiError, codeOf } from '#/net/errors'
import { isUnderWay } from '#/net/refusals'

const REFUSED = [400, 404, 409, 422]
/** This person may not do it, it is too large, or nobody was there to confirm it. */
const LEFT = [403, 413, 428]
const OUT_OF_REACH = [408, 502, 503, 504]

/** The server has looked at the record and will not take it as it is. */
export const isRefusal = (error: unknown): error is ApiError =>
  error instanceof ApiError && REFUSED.includes(error.status) && !isUnderWay(error)

/** Nothing is wrong with the record: it waits, and those after it go on. */
export const isLeftWaiting = (error: unknown): error is ApiError =>
  error instanceof ApiError && LEFT.includes(error.status)

/**
 * The role of whoever is signed in does not allow it. It waits until somebody gives them the right, which nobody
 * does who has not heard of it.
 */
export const isNotAllowed = (error: unknown): error is ApiError =>
  error instanceof ApiError &&
  error.status === 403 &&
  ['NOT_ALLOWED', 'LOOK_ONLY'].includes(String(codeOf(error.details)))

export const serverUnreachable = (error: unknown): boolean =>
  !(error instanceof ApiError) || OUT_OF_REACH.includes(error.status)
