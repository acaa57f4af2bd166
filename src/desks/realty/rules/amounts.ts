import { timesOver } from '#/billing/rounding'

/** Parts of an amount by their shares, which add up to it to the paisa. */
export function partsOf(paise: number, shares: readonly number[]): number[] {
  const whole = shares.reduce((sum, share) => sum + share, 0)
  let before = 0
  let given = 0
  return shares.map((share) => {
    before += share
    const upTo = timesOver(paise, before, whole)
    const part = upTo - given
    given = upTo
    return part
  })
}
