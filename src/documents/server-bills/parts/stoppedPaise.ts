import { ApiError, codeOf } from '#/net/errors'

/** What a customer would leave unpaid whom the shop lends no more; null for any other refusal. */
export function stoppedPaise(error: unknown): number | null {
  if (!(error instanceof ApiError) || codeOf(error.details) !== 'CREDIT_STOP') return null
  const unpaidPaise = error.details?.['unpaidPaise']
  return typeof unpaidPaise === 'number' ? unpaidPaise : null
}
