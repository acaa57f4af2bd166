/*
 * Works out the contract's standing from the signed value and the figures on variations, work
 * listed and work billed.
 */
import type { ProjectFigures } from '../types/project'

/** What the contract has come to, and how much of it was billed. */
export function contractMoney(
  signedPaise: number,
  {
    variationPaise,
    boqTotalPaise,
    workBilledPaise,
  }: Pick<ProjectFigures, 'variationPaise' | 'boqTotalPaise' | 'workBilledPaise'>,
) {
  // Signed 100, varied by 20 and billed 130 gives 120 now, 0 left and 10 over.
  const nowPaise = signedPaise + variationPaise
  return {
    contractValuePaise: nowPaise,
    originalContractValuePaise: signedPaise,
    variationPaise,
    boqTotalPaise,
    boqOverContractPaise: Math.max(0, boqTotalPaise - nowPaise),
    workBilledPaise,
    workLeftPaise: Math.max(0, nowPaise - workBilledPaise),
    workOverContractPaise: Math.max(0, workBilledPaise - nowPaise),
  } satisfies Partial<ProjectFigures>
}
