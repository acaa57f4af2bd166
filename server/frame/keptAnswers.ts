import type { Database } from './database'
import { refuse } from './refusal'

export interface AnswerKey {
  business: string
  user: string
  route: string
  key: string
}

/**
 * Answers by Idempotency-Key, kept for good: a phone may send a bill again months later, and it must
 * not be there twice. A refusal is never kept, since what it names can be put right.
 */
export class KeptAnswers {
  readonly #db: Database
  readonly #inFlight = new Set<string>()

  constructor(db: Database) {
    this.#db = db
  }

  /** Runs while the request is still arriving, so that a repeat cannot overtake the first try. */
  async alone<Result>(key: AnswerKey | null, work: () => Promise<Result>): Promise<Result> {
    if (!key) return work()
    const name = JSON.stringify(key)
    if (this.#inFlight.has(name)) {
      refuse(409, 'IN_FLIGHT', 'This is being saved right now. Try again in a moment.', {
        retryAfter: 1,
      })
    }
    this.#inFlight.add(name)
    try {
      return await work()
    } finally {
      this.#inFlight.delete(name)
    }
  }

  find(key: AnswerKey): string | null {
    return (
      this.#db.row<{ body: string }>(
        `SELECT body FROM kept_answers
         WHERE business_id = :business AND user_id = :user AND route = :route AND key = :key`,
        { ...key },
      )?.body ?? null
    )
  }

  keep(key: AnswerKey, body: string): void {
    this.#db.run(
      `INSERT INTO kept_answers (business_id, user_id, route, key, answered_at, body)
       VALUES (:business, :user, :route, :key, :at, :body)`,
      { ...key, at: new Date(this.#db.now()).toISOString(), body },
    )
  }
}
