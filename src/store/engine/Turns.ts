interface Waiting {
  start: () => void
  refuse: ((error: Error) => void) | null
  asked: number
  urgent: boolean
}

interface Manners {
  /** Never refused: it is known to stand outside whatever runs. */
  patient?: boolean
  /** Goes before all that waits and is not urgent. */
  urgent?: boolean
}

/** Runs one piece of work at a time, in the order asked. */
export class Turns {
  readonly #waiting: Waiting[] = []
  #busy = false
  /** Counts the pieces of work that were started. */
  #turn = 0

  get isWaitedFor(): boolean {
    return this.#waiting.length > 0
  }

  take<R>(work: () => Promise<R>, { patient, urgent = false }: Manners = {}): Promise<R> {
    return new Promise<R>((resolve, reject) => {
      const start = () => {
        this.#busy = true
        this.#turn++
        work()
          .then(resolve, reject)
          .finally(() => {
            this.#busy = false
            this.#waiting.shift()?.start()
          })
      }
      if (!this.#busy) return start()
      const refuse = patient ? null : reject
      const before = urgent ? this.#waiting.findIndex((each) => !each.urgent) : -1
      const at = before < 0 ? this.#waiting.length : before
      this.#waiting.splice(at, 0, { start, refuse, asked: this.#turn, urgent })
    })
  }

  /** Refuses what was asked for since the present work began. */
  refuseNewcomers(error: Error): void {
    for (const each of this.#waiting.splice(0)) {
      if (each.refuse && each.asked === this.#turn) each.refuse(error)
      else this.#waiting.push(each)
    }
  }
}
