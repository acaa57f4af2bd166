import type { Database } from './database'
import { refuse } from './refusal'
import { fromJson } from './trusted'

export interface AnswerKey {
  business: string
  user: string
  route: string
  key: string
  /** What was sent with it, in short. */
  contents: string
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
  async alone<Result>(
    key: Omit<AnswerKey, 'contents'> | null,
    work: () => Promise<Result>,
  ): Promise<Result> {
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

  /**
   * The answer that this request got before. The same key with other contents is a form that was changed
   * after its answer got lost: it is told what was booked, and books nothing more under this key.
   */
  find({ contents, ...key }: AnswerKey): string | null {
    const before = this.#db.row<{ body: string; contents: string | null }>(
      `SELECT body, contents FROM kept_answers
       WHERE business_id = :business AND user_id = :user AND route = :route AND key = :key`,
      key,
    )
    if (!before) return null
    // Answers of an earlier version do not tell what had been sent.
    if (before.contents === null || before.contents === contents) return before.body
    const { data: booked } = fromJson<{ data: unknown }>(before.body)
    return refuse(
      409,
      'ALREADY_BOOKED',
      'This was saved already, before you changed it. Look at what was saved first.',
      { booked },
    )
  }

  keep(key: AnswerKey, body: string): void {
    this.#db.run(
      `INSERT INTO kept_answers (business_id, user_id, route, key, contents, answered_at, body)
       VALUES (:business, :user, :route, :key, :contents, :at, :body)`,
      { ...key, at: new Date(this.#db.now()).toISOString(), body },
    )
  }
}
