/*
 * Decides from a shop's trade and a job's kind which groups of fields the job has.
 */
import type { JobKind } from './kindsFor'

/** Which of the trades' own fields a job has. */
export interface JobBoxes {
  isGarage: boolean
  isRepair: boolean
  isTailoring: boolean
  isEvent: boolean
  isPrint: boolean
  usesMaterials: boolean
}

/**
 * The flags are independent: 'services' with PRINT sets both `isPrint` and `usesMaterials`, and
 * 'automobile' without a kind sets `isGarage` alone.
 */
export const jobBoxesOf = (trade: string | null, kind: JobKind | null | undefined): JobBoxes => ({
  isGarage: trade === 'automobile',
  isRepair: trade === 'retail',
  isTailoring: trade === 'garments' || kind === 'TAILOR',
  isEvent: kind === 'EVENT',
  isPrint: kind === 'PRINT',
  usesMaterials: trade === 'other' || kind === 'PRINT',
})
