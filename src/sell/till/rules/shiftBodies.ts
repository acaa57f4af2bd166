import type { PosRules } from './posConfig'

const STATION_LENGTH = 60

export const openShiftBody = (
  counterName: string,
  openingFloatPaise: number | null,
): { stationName: string; openingFloatPaise?: number } => ({
  stationName: counterName.trim().slice(0, STATION_LENGTH) || 'Counter 1',
  ...(openingFloatPaise === null ? {} : { openingFloatPaise }),
})

export const closeShiftBody = (
  closingCashPaise: number,
  notes?: string | null,
): { closingCashPaise: number; notes?: string } => ({
  closingCashPaise,
  ...(notes?.trim() ? { notes: notes.trim() } : {}),
})

/** Whoever counts blind is told what should be there only afterwards. */
export const showExpected = ({ blindClose }: Pick<PosRules, 'blindClose'>): boolean => !blindClose

/** A digit too many or too few, rather than change that was given wrong. */
export const isMiscounted = (
  countedPaise: number,
  expectedPaise: number | null | undefined,
): boolean =>
  expectedPaise != null && (countedPaise * 2 < expectedPaise || countedPaise > expectedPaise * 2)
