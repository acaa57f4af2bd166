import { type HasScreen, isOffered } from './offered'
import type { Weights } from './weights'

export interface Weighed {
  key: string
  /** Of all that speaks for any answer; together they are 1. */
  share: number
}

/** Every answer that the shop can be given, the likeliest first. */
export function weigh(
  said: ReadonlyMap<string, number>,
  { keys, signs }: Weights,
  hasScreen: HasScreen,
): Weighed[] {
  const sums = new Float64Array(keys.length)
  let length = 0
  for (const [sign, count] of said) {
    const weights = signs.get(sign)
    if (!weights) continue
    length += count * count
    for (const [key, weight] of weights) sums[key]! += weight * count
  }
  const scale = 1 / Math.sqrt(length || 1)
  const offered = keys.flatMap((key, at) =>
    isOffered(key, hasScreen) ? [{ key, share: Math.exp(sums[at]! * scale) }] : [],
  )
  const all = offered.reduce((sum, { share }) => sum + share, 0)
  return offered
    .map(({ key, share }) => ({ key, share: share / all }))
    .toSorted((a, b) => b.share - a.share)
}
