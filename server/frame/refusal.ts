export type Status = 400 | 401 | 403 | 404 | 409 | 410 | 413 | 422 | 428 | 429 | 503

export const MAY_NOT = 'Your role does not allow this. Ask the shop owner.'

/** An answer that says no: thrown by an answer, it also takes back all that the answer had written. */
export class Refusal extends Error {
  override name = 'Refusal'
  readonly status: Status
  readonly code: string
  readonly details: Record<string, unknown>

  constructor(status: Status, code: string, sentence: string, details = {}) {
    super(sentence)
    this.status = status
    this.code = code
    this.details = details
  }
}

export function refuse(status: Status, code: string, sentence: string, details = {}): never {
  throw new Refusal(status, code, sentence, details)
}
