interface Waiting {
  start: () => void
  refuse: ((error: Error) => void) | null
  asked: number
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

  /** Patient work is never refused: it is known to stand outside whatever runs. */
  take<R>(work: () => Promise<R>, patient = false): Promise<R> {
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
      if (this.#busy)
        this.#waiting.push({ start, refuse: patient ? null : reject, asked: this.#turn })
      else start()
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
