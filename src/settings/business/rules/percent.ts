const PERCENT = /^(\d{1,3})(?:\.(\d{1,2}))?$/
const WHOLE = 10_000

/** Whole basis points of a typed percentage: "12.5" is 1250. Null for anything else. */
export function percentToBps(typed: string): number | null {
  const [, whole, decimals = ''] = PERCENT.exec(typed.trim()) ?? []
  if (whole === undefined) return null
  const bps = Number(whole) * 100 + Number(decimals.padEnd(2, '0'))
  return bps <= WHOLE ? bps : null
}

/** A rate as it is shown: 1250 is "12.5%". */
export const pct = (bps: number | null | undefined): string => (bps == null ? '—' : `${bps / 100}%`)
