import { hundredthsOf } from '#/billing/units'

const MOST_BPS = 10_000

/** "none" lifts the cap; undefined is no percentage. */
export function capFromBox(text: string): number | 'none' | undefined {
  if (text.trim() === '') return 'none'
  const bps = hundredthsOf(text)
  return bps === null || bps > MOST_BPS ? undefined : bps
}
