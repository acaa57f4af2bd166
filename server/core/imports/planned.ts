import type { RateReview } from '#/settings/data/tools/rules/rateReview'
import { Refusal } from '../../frame/refusal'

/** A row that cannot come in, and why. */
export interface RowProblem {
  row: number
  error: string
}

/** What a file would bring into the shop. */
export interface Planned<Ready> {
  ready: Ready[]
  errors: RowProblem[]
  rateReview: RateReview | null
}

/** What a row gives, or the sentence that says why it stays out. */
export function readOr<Value>(read: () => Value, onFault: (sentence: string) => void): Value[] {
  try {
    return [read()]
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure
    onFault(failure.message)
    return []
  }
}
