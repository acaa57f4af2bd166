/** A question that waits for the internet. */
export interface QueuedQuestion {
  readonly message: string
  /** What the application spoke when it was asked. */
  readonly lang: string
  /** The guide's row of the screen it was asked on. */
  readonly screen: string | null
  readonly at: number
}

export const sameQuestion = (a: string, b: string): boolean =>
  a.trim().toLowerCase() === b.trim().toLowerCase()

/** A question that is asked twice waits once, as the newer one; the oldest make room. */
export function enqueue<Entry extends { readonly message: string }>(
  queue: readonly Entry[],
  entry: Entry,
  atMost = 10,
): readonly Entry[] {
  const message = entry.message.trim()
  if (!message) return queue
  const others = queue.filter((one) => !sameQuestion(one.message, message))
  return [...others, { ...entry, message }].slice(-atMost)
}
