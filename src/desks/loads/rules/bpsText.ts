/** A share with two decimals: "75.25%". */
export const bpsText = (bps: number | null | undefined): string =>
  bps === null || bps === undefined ? '—' : `${(bps / 100).toFixed(2)}%`

/** A rate as short as it is said: "1.5" */
export const bpsToPct = (bps: number): string => String(bps / 100)
