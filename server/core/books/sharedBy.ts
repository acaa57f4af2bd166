import { timesOver } from '#/billing/rounding'

/** Shares an amount by weight, to the last paisa. */
export function sharedBy(weights: readonly number[], paise: number): number[] {
  let [weightLeft, left] = [weights.reduce((sum, weight) => sum + weight, 0), paise]
  return weights.map((weight) => {
    const share = weightLeft === 0 ? 0 : timesOver(left, weight, weightLeft)
    weightLeft -= weight
    left -= share
    return share
  })
}
