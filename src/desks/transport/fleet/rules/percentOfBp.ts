/** Basis points as people read them: 3750 is "37.50%". */
export const percentOfBp = (bp: number): string =>
  `${Math.floor(bp / 100)}.${String(bp % 100).padStart(2, '0')}%`
