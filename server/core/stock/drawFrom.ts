/** So much of an item in a batch; null for goods of which nobody knows the batch. */
export interface Held {
  batchId: string | null
  millis: number
}

/** Takes goods from where there are some, in this order, and off what is held. What is nowhere is of no batch. */
export function drawFrom(held: readonly Held[], wanted: number): Held[] {
  const drawn: Held[] = []
  let left = wanted
  for (const one of held) {
    const millis = Math.min(left, one.millis)
    if (millis <= 0) continue
    one.millis -= millis
    left -= millis
    drawn.push({ batchId: one.batchId, millis })
  }
  return left > 0 ? [...drawn, { batchId: null, millis: left }] : drawn
}
