/** Tax that is kept back of what a contractor gets, under section 194C. A Budget changes it here. */
export const CONTRACT_TDS = {
  personBps: 100,
  othersBps: 200,
  /** Of whoever names no PAN, under every section. */
  noPanBps: 2000,
  /** A bill up to this bears none, while the year stays below its own limit. */
  smallBillPaise: 30_000_00,
  smallYearPaise: 1_00_000_00,
} as const
