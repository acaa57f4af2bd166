const USUAL_BPS = 1800

/** The GST rate to propose for freight or packing: that of the goods, where they share one. */
export function chargeRateFor(
  lineRatesBps: readonly (number | null | undefined)[],
  fallbackBps: number = USUAL_BPS,
): { bps: number; mixed: boolean } {
  const rates = new Set(
    lineRatesBps.filter((rate) => Number.isInteger(rate) && Number(rate) >= 0).map(Number),
  )
  const [only] = rates
  return rates.size === 1 && only !== undefined
    ? { bps: only, mixed: false }
    : { bps: fallbackBps, mixed: rates.size > 1 }
}
