import { withinMs } from '../withinMs'

const underWay = new Set<Promise<unknown>>()

/** A write that may wait is neither answered nor kept yet. */
export async function whileUnderWay<T>(work: Promise<T>): Promise<T> {
  underWay.add(work)
  try {
    return await work
  } finally {
    underWay.delete(work)
  }
}

/** So long somebody who signs out waits for an answer. */
const LONGEST_WAIT_MS = 10_000

/** How many are still without an answer after a while: nobody knows yet whether the server has them. */
export async function leftUnderWay(): Promise<number> {
  if (underWay.size > 0) await withinMs(Promise.allSettled(underWay), LONGEST_WAIT_MS)
  return underWay.size
}
