export type PinVerdict =
  | { kind: 'locked'; seconds: number }
  | { kind: 'wrong'; triesLeft?: number }
  | { kind: 'notApprover' }
  /** The server could not say: the phone checks the PIN itself. */
  | { kind: 'device' }

const USUAL_WAIT_SECONDS = 60

const fieldsOf = (value: unknown): Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null ? { ...value } : {}

/**
 * What a refused approval means. Only a server that cannot say leaves it to the phone, whose copy of the
 * PINs and roles may be old: whoever was refused for any other reason stays refused.
 */
export function pinAnswer(error: unknown): PinVerdict {
  const { status, details } = fieldsOf(error)
  const { code, retryAfterSeconds, triesLeft } = fieldsOf(details)
  if (status === 429 || code === 'PIN_LOCKED') {
    const given = typeof retryAfterSeconds === 'number' && retryAfterSeconds > 0
    return { kind: 'locked', seconds: given ? retryAfterSeconds : USUAL_WAIT_SECONDS }
  }
  if (code === 'PIN_WRONG') {
    return { kind: 'wrong', ...(typeof triesLeft === 'number' ? { triesLeft } : {}) }
  }
  if (code === 'NOT_AN_APPROVER') return { kind: 'notApprover' }
  const refused =
    typeof status === 'number' && status >= 400 && status < 500 && status !== 404 && status !== 408
  return { kind: refused ? 'notApprover' : 'device' }
}
