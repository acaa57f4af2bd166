import { percentToBps } from '#/billing/typedFields'

const MOST_BPS = 1000

/** A typed rate of up to 10 %; undefined when it is none. */
export function tcsRateOf<Blank>(typed: string, blank: Blank): number | Blank | undefined {
  if (typed.trim() === '') return blank
  const rate = percentToBps(typed)
  return rate === null || rate > MOST_BPS ? undefined : rate
}
