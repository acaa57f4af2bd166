/*
 * Carries a phone's requests to the server on simulated time and lets mishaps strike on the way,
 * each by its share in `mishaps`. A request first waits, may then fail or be answered by something
 * in between, and only after that reaches the server; its answer can still be lost or cut on the
 * way back. So a failure seen by the phone doesn't tell whether the server did the work. Chances
 * and delays come from the one `Random`, so the order in which it is asked decides how a run goes.
 */
import type { Clock } from './Clock'
import type { Random } from './random'

type Server = (request: Request) => Response | Promise<Response>

/** How often each mishap strikes, out of 1. */
export interface Mishaps {
  lost: number
  answerLost: number
  answerCut: number
  twice: number
  late: number
  refused: number
  /** Something before the server answers in its place. */
  strange: number
  /** The server restarts: for a while nobody but what stands before it answers. */
  restarts: number
  /** What stands before the server never lets these records through. */
  blocked: number
  expired: number
}

export const CALM: Mishaps = {
  lost: 0,
  answerLost: 0,
  answerCut: 0,
  twice: 0,
  late: 0,
  refused: 0,
  strange: 0,
  restarts: 0,
  blocked: 0,
  expired: 0,
}

const failed = () => new TypeError('Network request failed')

/** The way from one phone to the server. */
export class Network {
  mishaps: Mishaps = CALM
  isConnected = true
  /**
   * The time on the simulated clock until which a restart lasts.
   */
  #isBackAt = 0
  readonly #clock: Clock
  readonly #random: Random
  readonly #server: Server

  constructor(clock: Clock, random: Random, server: Server) {
    this.#clock = clock
    this.#random = random
    this.#server = server
  }

  fetch = (url: string, init: RequestInit = {}): Promise<Response> => {
    // The signal stays behind: giving up rejects the phone's promise, but the request travels on
    // and may still change things on the server.
    const { signal, ...sent } = init
    return new Promise((answer, fail) => {
      signal?.addEventListener('abort', () => fail(new DOMException('Aborted', 'AbortError')))
      this.#send(url, sent).then(answer, fail)
    })
  }

  async #send(url: string, init: RequestInit): Promise<Response> {
    const random = this.#random
    const {
      lost,
      answerLost,
      answerCut,
      twice,
      late,
      refused,
      strange,
      restarts,
      blocked,
      expired,
    } = this.mishaps
    await this.#clock.sleep(random.whole(5, 400))
    if (!this.isConnected || random.chance(lost)) throw failed()
    if (random.chance(refused)) return this.#gateway()
    if (random.chance(restarts)) this.#isBackAt = this.#clock.now + random.whole(2000, 60_000)
    // A restart also strikes the request that set it off. Going back to `CALM` itself ends it at
    // once; a copy with the same zeros would not.
    if (this.mishaps !== CALM && this.#clock.now < this.#isBackAt) return this.#stranger()
    if (isAmong(blocked, init.body)) return this.#stranger()
    if (random.chance(strange)) return this.#stranger()
    if (!url.includes('/auth/') && random.chance(expired)) return problem(401, { code: 'SIGN_IN' })

    // Held up on its way, it arrives when the phone has long given up on it.
    if (random.chance(late)) {
      this.#deliverLater(url, init, random.whole(46_000, 200_000))
      // The phone hears nothing more, so only its own abort can end this wait.
      return new Promise(() => undefined)
    }
    // The second copy comes in addition to the delivery below, and nobody gets its answer.
    if (random.chance(twice)) this.#deliverLater(url, init, random.whole(0, 90_000))
    const answer = await this.#deliver(url, init)
    await this.#clock.sleep(random.whole(5, 400))
    // The server has done its work by now, whatever the phone is told from here on.
    if (!this.isConnected || random.chance(answerLost)) {
      if (random.chance(0.3)) return problem(random.pick([504, 500]) ?? 504, {})
      if (random.chance(strange)) return this.#stranger()
      throw failed()
    }
    if (!random.chance(answerCut)) return answer
    const text = await answer.text()
    // At least the last character is missing, though the status still reports what the server
    // said.
    return new Response(text.slice(0, random.whole(0, text.length - 1)), { status: answer.status })
  }

  #deliver(url: string, init: RequestInit): Promise<Response> {
    // Simulated time stands still until the server has answered, so its real working time never
    // counts as delay.
    return this.#clock.during(Promise.resolve(this.#server(new Request(url, init))))
  }

  #deliverLater(url: string, init: RequestInit, ms: number): void {
    this.#clock.after(ms, () => void this.#deliver(url, init))
  }

  #gateway(): Response {
    const status = this.#random.pick([429, 503, 502, 504, 500]) ?? 503
    return problem(status, {}, status === 429 ? { 'Retry-After': '2' } : {})
  }

  /** It says the same words as the server, and knows nothing of what was asked. */
  #stranger(): Response {
    const status = this.#random.pick([400, 401, 403, 404, 409, 410, 413, 422, 200]) ?? 404
    const headers = { 'Content-Type': 'text/html' }
    const page = new Response('<html><h1>Not here</h1></html>', { status, headers })
    // With 200 it is always the HTML page, so a good status alone doesn't prove that the server
    // answered.
    if (status === 200) return page
    const plain = new Response(`default backend - ${status}`, { status })
    const json = Response.json({ code: 5, message: 'not found' }, { status })
    return this.#random.pick([page, plain, json, new Response(null, { status })]) ?? page
  }
}

const problem = (status: number, details: object, headers: Record<string, string> = {}) =>
  new Response(JSON.stringify({ success: false, error: 'Try again', details }), {
    status,
    headers,
  })

/** The same ones each time. */
function isAmong(share: number, body: unknown): boolean {
  if (typeof body !== 'string' || body.length < 3) return false
  // The sum depends on the body alone, so a blocked record stays blocked however often it is sent.
  // "abc" goes 7, 314, 751, 173: a share of 0.2 blocks it, as 173 is below 201.8, and a share of
  // 0.1 lets it through.
  let sum = 7
  for (let at = 0; at < body.length; at++) sum = (sum * 31 + body.charCodeAt(at)) % 1009
  return sum < share * 1009
}
