import { JEWEL_MAX_BPS } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import { purityAlias } from '#/trade/rules/jewels/jewelLine'

const KARATS = 24

/** How much of a metal is pure, as its mark says: "22K", "916" and "91.6" are the same gold. */
export function purityBps(mark: string): number | null {
  const [, karat] = /^(\d{1,2})\s*(?:K|KT|CT)$/i.exec(mark.trim()) ?? []
  if (karat) {
    // What a hallmark says counts, not the karats by the book: 22 of 24 would be 916.7.
    const hallmark = purityAlias('GOLD', `${Number(karat)}K`)
    if (hallmark) return purityBps(hallmark)
    const bps = timesOver(Number(karat), JEWEL_MAX_BPS, KARATS)
    return bps > 0 && bps <= JEWEL_MAX_BPS ? bps : null
  }
  const [, thousandths] = /^(\d{3})$/.exec(mark.trim()) ?? []
  if (thousandths) return Number(thousandths) * 10
  const [, whole, part = ''] = /^(\d{2})(?:\.(\d{1,2}))?$/.exec(mark.trim()) ?? []
  return whole ? Number(whole) * 100 + Number(part.padEnd(2, '0')) : null
}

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
