interface Timer {
  at: number
  id: number
  work: () => void
}

/** Time that jumps from one event to the next, so that hours pass in milliseconds. */
export class Clock {
  now: number
  #timers: Timer[] = []
  #lastId = 0
  /** Work outside the simulation, such as the server's, that must end before time goes on. */
  #busy = 0

  constructor(start: number) {
    this.now = start
  }

  after(ms: number, work: () => void): number {
    const timer = { at: this.now + Math.max(0, ms), id: ++this.#lastId, work }
    let place = this.#timers.length
    while (place > 0 && this.#timers[place - 1]!.at > timer.at) place--
    this.#timers.splice(place, 0, timer)
    return timer.id
  }

  cancel(id: number | undefined): void {
    const place = this.#timers.findIndex((timer) => timer.id === id)
    if (place >= 0) this.#timers.splice(place, 1)
  }

  sleep(ms: number): Promise<void> {
    return new Promise((done) => void this.after(ms, done))
  }

  async during<R>(work: Promise<R>): Promise<R> {
    this.#busy++
    try {
      return await work
    } finally {
      this.#busy--
    }
  }

  /** Lets everything happen until the work is done; fails when nothing is left that could end it. */
  async until<R>(work: Promise<R>, limitMs: number): Promise<R> {
    const end = this.now + limitMs
    const state = { isDone: false }
    const watched = work.finally(() => {
      state.isDone = true
    })
    watched.catch(() => undefined)
    while (!state.isDone) {
      // A turn of the real event loop: every promise that can go on has gone on after it.
      await new Promise((done) => setImmediate(done))
      if (state.isDone || this.#busy > 0) continue
      const next = this.#timers.shift()
      if (!next) throw new Error('Nothing is left that could happen, and the work is not done')
      if (next.at > end) throw new Error(`Not done after ${limitMs / 1000} s`)
      this.now = Math.max(this.now, next.at)
      next.work()
    }
    return watched
  }
}

/** `Date` for whoever asks that clock for the time. */
export function dateOf(now: () => number): DateConstructor {
  return class extends Date {
    constructor(...given: unknown[]) {
      // Only the constructor without values asks for the time.
      super(...((given.length > 0 ? given : [now()]) as [number]))
    }
    static override now(): number {
      return now()
    }
  } as unknown as DateConstructor
}
