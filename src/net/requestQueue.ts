/*
 * Puts all requests of one queue in order and decides when each may start, how often it is tried
 * again and how long a route rests. A call to send adds an entry to the waiting list, and schedule
 * starts the entries for which a slot and their route's bucket are free. Once a try has ended,
 * release gives the slot back, writes what the answer's headers said into the bucket and runs
 * schedule again. The counters, the waiting list and the buckets live in the closure of
 * createQueue, so two queues know nothing of each other's limits.
 */
import { wait } from '#/platform/wait'
import { priorityOf, routeKey } from './requestPolicy'

/**
 * The retry numbers are compared with a counter that starts at 0, so serverErrorRetries of 3
 * allows four tries in all. That counter goes up with each try, whatever the reason for the
 * repeat: two tries lost to a 429 also count towards the other limits.
 */
export const LIMITS = {
  maxActive: 6,
  backgroundMax: 4,
  maxThrottledWaitMs: 60_000,
  serverErrorRetries: 3,
  networkRetries: 2,
  busyRetries: 10,
} as const

/**
 * Of a job, the queue reads method and url just to choose the route and the priority. The request
 * itself is made by run, so the two have to describe the same request.
 */
export interface Job {
  method: string
  url: string
  /** Safe to repeat. */
  idempotent: boolean
  /**
   * Called anew for each try, so it has to make a fresh request each time and not hand back an
   * earlier promise. An HTTP error status should come as a resolved Response, since a rejection is
   * treated as a failed connection.
   */
  run: () => Promise<Response>
}

/**
 * What is known of one route. Jobs with the same route key share one object, so a pause caused by
 * one of them holds the others back too.
 */
interface Bucket {
  /**
   * In milliseconds on the phone's clock, as now() gives them; 0 means no pause.
   */
  pausedUntil: number
  /** What the server still allows until `resetAt`; null while it has not said. */
  remaining: number | null
  /**
   * Also on the phone's clock. Once it has passed, remaining no longer counts, even though its old
   * number stays in place.
   */
  resetAt: number
  /** When the server answered last. */
  toldAt: number
  /**
   * Tries of this route that have started and not yet been released. A job that sleeps before its
   * next try is not among them.
   */
  active: number
}

/**
 * One try that has not started yet. A job that is repeated gets a new entry for each try.
 */
interface Waiting {
  /**
   * The lower number goes first. Entries of priority 2 also have a cap of their own,
   * LIMITS.backgroundMax.
   */
  priority: 0 | 1 | 2
  bucket: Bucket
  /**
   * Keeps the order of arrival among equal priorities. A repeated try takes a new number and so
   * goes behind those of its priority that already wait.
   */
  seq: number
  /**
   * Resolves the promise on which send waits. The counters must have been raised before it is
   * called.
   */
  start: () => void
}

/**
 * Lets a caller replace the clock and the pauses between tries. The wake-up timer in schedule
 * still uses the global setTimeout, so a replaced clock alone does not make it fire.
 */
interface QueueOptions {
  now?: () => number
  sleep?: (ms: number) => Promise<void>
}

export interface RequestQueue {
  /** Gives the final answer, whatever its status, or fails as the last try did. */
  send: (job: Job) => Promise<Response>
}

/**
 * Turns the Retry-After header into milliseconds. "5" gives 5000, and "600" is cut to 120 seconds
 * and gives 120000. A missing header, 0, a negative number or a date in words gives the fallback
 * instead.
 */
function retryAfterMs(answer: Response, fallbackMs: number): number {
  // A header that is no plain number, such as an HTTP date, becomes NaN here and fails the
  // isFinite test below.
  const seconds = Number(answer.headers.get('retry-after') ?? 0)
  return Number.isFinite(seconds) && seconds > 0 ? Math.min(seconds, 120) * 1000 : fallbackMs
}

/**
 * Errors after which no further try is made, even for a job that is safe to repeat: the request
 * was aborted or its time ran out.
 */
const isFinal = (error: unknown): boolean =>
  error instanceof Error && (error.name === 'AbortError' || error.name === 'TimeoutError')

/**
 * Writes go before reads and reads before background polling; each route keeps to the pace that the
 * server asks for, without holding up the others.
 */
export function createQueue({ now = Date.now, sleep = wait }: QueueOptions = {}): RequestQueue {
  // By route key. Entries are not removed, so the map grows with the number of different keys that
  // routeKey returns.
  const buckets = new Map<string, Bucket>()
  // Entries that have not started. At the end of each run, schedule replaces the array with those
  // that it held back.
  let waiting: Waiting[] = []
  // Tries under way over all routes. It goes up in schedule and down in release, one for one; a
  // start without its release would take a slot away for good.
  let running = 0
  // The part of running that has priority 2.
  let background = 0
  // Shared by all routes, so the order of arrival holds across them.
  let nextSeq = 0
  // The one timer for the nearest moment at which a paused route may go on; undefined while
  // nothing waits for a time.
  let wakeUp: ReturnType<typeof setTimeout> | undefined

  // Hands out the same object for the same key. send, the waiting entries and release all change
  // and read that object, so a copy would break the counting.
  function bucketOf(key: string): Bucket {
    let bucket = buckets.get(key)
    if (!bucket)
      buckets.set(
        key,
        (bucket = { pausedUntil: 0, remaining: null, resetAt: 0, toldAt: 0, active: 0 }),
      )
    return bucket
  }

  /** Where the phone's clock was set back, a pause would last until it has caught up. */
  function forgetAfterTurnBack(bucket: Bucket, time: number): void {
    // With an answer at 10:00, a pause until 10:01 and a clock set back to 09:00, the route would
    // stand still for 61 minutes. Clearing resetAt is enough to put remaining out of use as well.
    // The new toldAt is the mark from which the next turn back is noticed.
    if (time < bucket.toldAt) Object.assign(bucket, { pausedUntil: 0, resetAt: 0, toldAt: time })
  }

  // Asks the bucket alone: null means that the route has nothing against a start now, and a number
  // is the time before which it must not start. The limits over all routes are checked in
  // schedule.
  function earliestStart(bucket: Bucket): number | null {
    const time = now()
    // Has to come before the fields are read below, since it may reset them.
    forgetAfterTurnBack(bucket, time)
    const { pausedUntil, remaining, resetAt, active } = bucket
    // A pause after a 429 goes first, whatever the allowance says.
    if (time < pausedUntil) return pausedUntil
    // Tries under way are set against the number last reported, as they may still use it up. With
    // remaining 2, a second try may start beside one that is active; with two active, the third
    // waits for resetAt. With remaining 0 nothing starts until then.
    return remaining !== null && time < resetAt && active >= remaining ? resetAt : null
  }

  // Starts whatever may start and keeps the rest. It runs when an entry is added, when a try ends
  // and when the timer fires. There is no await in it, so the counters cannot change under it from
  // outside while it goes through the list.
  function schedule(): void {
    // The whole list is judged afresh, so an earlier timer has no more use; left alone, it would
    // run beside the new one.
    clearTimeout(wakeUp)
    wakeUp = undefined
    // Sorted on each run, because a new entry is pushed to the end whatever its priority.
    waiting.sort((a, b) => a.priority - b.priority || a.seq - b.seq)
    // Stays Infinity when no entry waits for a time, and then no timer is set.
    let next = Infinity
    const held: Waiting[] = []
    // Goes on past an entry that has to wait, so that a paused route does not block those behind
    // it.
    for (const entry of waiting) {
      // With all slots taken, the route's time does not matter: the next release runs schedule
      // again and asks then.
      const from = running < LIMITS.maxActive ? earliestStart(entry.bucket) : null
      // One timer is enough if it is set for the earliest time; the run that it starts works out
      // the next one.
      if (from !== null) next = Math.min(next, from)
      // An entry waits for its route, for a free slot or, with priority 2, for a background slot.
      // As background work gets at most 4 of the 6 slots, 2 are always left to the other
      // priorities.
      const mustWait =
        from !== null ||
        running >= LIMITS.maxActive ||
        (entry.priority === 2 && background >= LIMITS.backgroundMax)
      if (mustWait) {
        // Pushed in sorted order, so the entries held back keep their places.
        held.push(entry)
        continue
      }
      // Counted before the start, so that the next entry in this same loop already sees the slot
      // as taken.
      running++
      // Also within the loop: with remaining 1 and nothing active, the first entry of a route
      // starts and the second is held back.
      entry.bucket.active++
      if (entry.priority === 2) background++
      // Only resolves a promise. The code of send after its await runs once this function has
      // ended, so nothing is added to the waiting list during the loop.
      entry.start()
    }
    // Leaves out the entries just started; one that stayed in would be started and counted twice.
    waiting = held
    // With a start allowed at 5000 and the clock at 3200, the timer runs for 1800 ms. If the time
    // has passed meanwhile, it runs for 1 ms. Entries that wait just for a slot need no timer, as
    // release runs schedule for them.
    if (next !== Infinity) wakeUp = setTimeout(schedule, Math.max(1, next - now()))
  }

  // Ends one try and must be called once for each start, with the bucket and priority that were
  // counted there. Without an answer, as after a failed connection, what is known of the route
  // stays as it was.
  function release(bucket: Bucket, priority: 0 | 1 | 2, answer?: Response): void {
    running--
    bucket.active--
    // Must ask the same question as schedule did when it counted the entry, or the background
    // count drifts.
    if (priority === 2) background--
    if (answer) {
      // Before toldAt is overwritten: afterwards a clock that was set back could no longer be
      // noticed, and an old pause would stay.
      forgetAfterTurnBack(bucket, now())
      bucket.toldAt = now()
      // The pair is taken over as a whole or not at all: if one header is missing or is no number,
      // the allowance known so far stays. A remaining of "0" does count, since the test is on the
      // text and not on the number.
      const remaining = answer.headers.get('x-ratelimit-remaining')
      const reset = answer.headers.get('x-ratelimit-reset')
      if (
        remaining &&
        reset &&
        Number.isFinite(Number(remaining)) &&
        Number.isFinite(Number(reset))
      ) {
        // Replaces the old number instead of adding to it. When answers overlap, the one released
        // last decides.
        bucket.remaining = Number(remaining)
        // The header is read as seconds from now, so "30" puts resetAt 30000 ms ahead of the
        // phone's clock.
        bucket.resetAt = now() + Number(reset) * 1000
      }
      // Pauses the whole route and not just this job: for the time of Retry-After, or for one
      // second if there is none. It is measured from the moment of release.
      if (answer.status === 429) bucket.pausedUntil = now() + retryAfterMs(answer, 1000)
    }
    // Last, so that the next starts already see the freed slot and the new pause or allowance. It
    // also runs after a failure, or the entries that wait for a slot would stay where they are.
    schedule()
  }

  // Takes one job through its tries. Each try waits for its turn, runs and gives its slot back
  // before anything is decided about a repeat. The loop has no end condition of its own: it ends
  // with a returned answer or a thrown error.
  async function send({ method, url, idempotent, run }: Job): Promise<Response> {
    // Bucket and priority are settled once and hold for all tries of the job.
    const bucket = bucketOf(routeKey(method, url))
    const priority = priorityOf(method, url)
    // Adds up the pauses that 429 answers asked of this job, not the time that it really spent in
    // the queue.
    let throttledMs = 0
    // Counts all tries together, from 0, so attempt is also the number of repeats made so far.
    for (let attempt = 0; ; attempt++) {
      // Each try queues up again. During a pause between tries the job therefore holds no slot,
      // and others can go ahead.
      await new Promise<void>((start) => {
        // The function given to a Promise runs at once, so the entry is in the list before
        // schedule looks at it, and the try may be allowed to start in this same call.
        waiting.push({ priority, bucket, seq: nextSeq++, start })
        schedule()
      })
      let answer: Response
      try {
        // Awaited inside the try, as otherwise a rejected promise would get past the catch and the
        // slot would never be released.
        answer = await run()
      } catch (error) {
        // Before the error is thrown on and before the pause, so that neither keeps the slot.
        release(bucket, priority)
        // A connection that failed does not tell whether the server carried out the job, so one
        // that is not idempotent is not sent again. With networkRetries at 2, the third failure is
        // thrown.
        if (isFinal(error) || !idempotent || attempt >= LIMITS.networkRetries) throw error
        // 300 ms after the first failure and 900 ms after the second. The third never gets here.
        await sleep(300 * 3 ** attempt)
        continue
      }
      // Before the status is looked at, since the pause set for a 429 has to be in the bucket when
      // the next try queues up.
      release(bucket, priority, answer)
      // Repeated whatever idempotent says. There is no sleep in this branch: the next try goes
      // into the queue and is held there by the route's pause.
      if (answer.status === 429 && throttledMs < LIMITS.maxThrottledWaitMs) {
        // The sum is checked before it is added to, so it can pass the limit. With pauses of 40
        // seconds it goes 0, 40, 80, and the third 429 is returned to the caller.
        throttledMs += retryAfterMs(answer, 1000)
      } else if (
        answer.status === 409 &&
        answer.headers.has('retry-after') &&
        idempotent &&
        attempt < LIMITS.busyRetries
      ) {
        // A 409 is tried again if it carries Retry-After, at most ten times and just for
        // idempotent jobs; without the header it is returned at once. This pause belongs to the
        // job alone: others on the same route go on.
        await sleep(retryAfterMs(answer, 1000))
      } else if (answer.status >= 500 && idempotent && attempt < LIMITS.serverErrorRetries) {
        // Without a usable Retry-After the pauses are 500, 1000 and 2000 ms. A fourth try that
        // again ends with a 5xx is returned as it is.
        await sleep(retryAfterMs(answer, 500 * 2 ** attempt))
      } else {
        // Reached by successes and by errors for which no repeat is allowed or left, so a caller
        // has to check the status itself.
        return answer
      }
    }
  }

  return { send }
}
