/** 1250 is "12.5%", and −75 is "−0.75%". */
export function percentOf(bps: number): string {
  const size = Math.abs(bps)
  const rest = size % 100
  // 1205 leaves 5, padded to '05'; 1250 leaves 50, trimmed to '5'.
  const decimals = rest === 0 ? '' : `.${String(rest).padStart(2, '0').replace(/0$/, '')}`
  return `${bps < 0 ? '−' : ''}${Math.floor(size / 100)}${decimals}%`
}
