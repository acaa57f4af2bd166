import { JEWEL_MAX_BPS } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import { purityBps } from '#/trade/rules/jewels/purity'

export interface OldMetal {
  weightInMg: number
  meltLossMg: number | null
  purity: string
  /** What a test has found: it counts before the mark. */
  testPurityBps: number | null
}

/** The pure metal in an old ornament; none is claimed where nobody knows how pure it is. */
export function fineWeightMg({ weightInMg, meltLossMg, purity, testPurityBps }: OldMetal): number {
  const left = Math.max(0, weightInMg - (meltLossMg ?? 0))
  return timesOver(left, testPurityBps ?? purityBps(purity) ?? 0, JEWEL_MAX_BPS)
}
