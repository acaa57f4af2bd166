import type { Group, Groups } from './LiveTotals'

/** The number of records and the sum of each column asked for. */
export type Total<Column extends string> = { readonly count: number } & {
  readonly [C in Column]: number
}

export interface TotalsRunner {
  fetch: () => Promise<Groups>
  observe: (listener: (groups: Groups) => void) => () => void
}

/** A question for sums, which SQLite answers many times faster than all the records would. */
export class Totals<Answer> {
  /** Equal for equal questions. */
  readonly key: string
  readonly #runner: TotalsRunner
  readonly #answer: (groups: Groups) => Answer

  constructor(key: string, runner: TotalsRunner, answer: (groups: Groups) => Answer) {
    this.key = key
    this.#runner = runner
    this.#answer = answer
  }

  async fetch(): Promise<Answer> {
    return this.#answer(await this.#runner.fetch())
  }

  /** Tells the totals soon, and again when a saved change makes them others. Gives back what ends it. */
  observe(listener: (answer: Answer) => void): () => void {
    return this.#runner.observe((groups) => listener(this.#answer(groups)))
  }
}

const NONE: Group = { count: 0, sums: [] }

export function totalOf<C extends string>(
  columns: readonly C[],
  { count, sums }: Group = NONE,
): Total<C> {
  // A list of entries for each of 60,000 groups would be felt.
  if (columns.length === 0) return { count } as Total<C>
  const entries = columns.map((column, i) => [column, sums[i] ?? 0] as const)
  // Each column asked for has its sum.
  return { count, ...Object.fromEntries(entries) } as Total<C>
}
