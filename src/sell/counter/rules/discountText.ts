/** What a brand's standing discount may be at most. */
const MOST_BPS = 5000

/** Up to 50 per cent; null for any other text. */
export function percentToBps(text: string): number | null {
  const found = /^(\d{1,2})(?:\.(\d{1,2}))?$/.exec(text.trim())
  if (!found) return null
  const bps = Number(found[1]) * 100 + Number((found[2] ?? '').padEnd(2, '0'))
  return bps > MOST_BPS ? null : bps
}

export function bpsToPercentText(bps: number): string {
  const rest = bps % 100
  const whole = String((bps - rest) / 100)
  return rest === 0 ? whole : `${whole}.${String(rest).padStart(2, '0').replace(/0$/, '')}`
}

/** The same for every way of typing a brand. */
export const brandKey = (brand: string | null | undefined): string =>
  (brand ?? '').trim().toLowerCase().replace(/\s+/g, ' ')

/** The discount that the shop always gets on a brand, as typed text; empty without one. */
export function standingDiscountText(
  brand: string | null | undefined,
  discounts: readonly { brandKey: string; discountBps: number }[] | null | undefined,
): string {
  const key = brandKey(brand)
  const found = key ? discounts?.find((one) => one.brandKey === key) : undefined
  return found && found.discountBps > 0 ? bpsToPercentText(found.discountBps) : ''
}

/** A typed discount on a bill, up to 100 per cent. */
export function discountBpsOf(text: string): number | null {
  const found = /^(\d{1,3})(?:\.(\d{1,2}))?$/.exec(text.trim())
  if (!found) return null
  const bps = Number(found[1]) * 100 + Number((found[2] ?? '').padEnd(2, '0'))
  return bps > 10_000 ? null : bps
}
