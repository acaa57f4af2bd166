import type { Database } from './database'
import { refuse } from './refusal'
import { openText, sealText } from './sealed'
import { fromJson } from './trusted'

export interface AnswerKey {
  business: string
  user: string
  route: string
  key: string
  /** What was sent with it, in short. */
  contents: string
}

interface KeptAnswer {
  body: string
  contents: string | null
}

/** As long as a phone still talks to the server, whatever it had left to ask again is asked by then. */
const TALKED_DAYS = 180
const DAY_MS = 86_400_000

/**
 * Answers by Idempotency-Key: a phone may send a bill again months later, and it must not be there twice. One
 * ends when the phone that got it has talked to the server for half a year since; that of a phone that fell
 * silent stays. A refusal is never kept, since what it names can be put right.
 *
 * Some answers hold a link that opens by itself, or a new code: all of them lie sealed.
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
   * @param leftOn the phone of an owner, who may send on what somebody left there who is out of the shop since
   */
  find({ contents, ...key }: AnswerKey, leftOn: string | null = null): string | null {
    const before =
      this.#db.row<KeptAnswer>(
        `SELECT body, contents FROM kept_answers
         WHERE business_id = :business AND user_id = :user AND route = :route AND key = :key`,
        key,
      ) ??
      (leftOn && this.#leftBehind(key, leftOn))
    if (!before) return null
    const body = openText(before.body)
    // Answers of an earlier version do not tell what had been sent.
    if (body !== null && (before.contents === null || before.contents === contents)) return body
    const booked = body === null ? null : fromJson<{ data: unknown }>(body).data
    return refuse(
      409,
      'ALREADY_BOOKED',
      'This was saved already, before you changed it. Look at what was saved first.',
      { booked },
    )
  }

  #leftBehind(
    { business, route, key }: Omit<AnswerKey, 'contents'>,
    device: string,
  ): KeptAnswer | undefined {
    return this.#db.row(
      `SELECT body, contents FROM kept_answers
       WHERE business_id = :business AND route = :route AND key = :key AND device = :device
         AND user_id IN (
           SELECT id FROM records WHERE business_id = :business AND kind = 'pastMember')`,
      { business, route, key, device },
    )
  }

  keep(key: AnswerKey, device: string | null, body: string): void {
    this.#db.run(
      `INSERT INTO kept_answers
         (business_id, user_id, route, key, contents, answered_at, device, body)
       VALUES (:business, :user, :route, :key, :contents, :at, :device, :body)`,
      { ...key, device, at: new Date(this.#db.now()).toISOString(), body: sealText(body) },
    )
  }
}

/** For a form whose key is made of what it holds: once that was undone, the same may be booked again. */
export function forgetAnswer(db: Database, business: string, key: string): void {
  db.run('DELETE FROM kept_answers WHERE business_id = :business AND key = :key', { business, key })
}

/** Ends the answers that no phone of the shop can ask for again. */
export function endAnswers(db: Database, business: string): void {
  db.run(
    `DELETE FROM kept_answers WHERE business_id = :business AND answered_at < :before
       AND device IN (
         SELECT json_extract(data, '$.deviceId') FROM records
         WHERE business_id = :business AND kind = 'device'
           AND julianday(json_extract(data, '$.lastSeenAt')) - julianday(answered_at) > :days)`,
    {
      business,
      days: TALKED_DAYS,
      before: new Date(db.now() - TALKED_DAYS * DAY_MS).toISOString(),
    },
  )
}
