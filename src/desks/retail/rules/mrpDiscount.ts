/** How many per cent of the MRP a customer is spared on medicines; 0 for none. */
export function mrpDiscountPct(customer: { mrpDiscountPct?: unknown } | null | undefined): number {
  const kept = customer?.mrpDiscountPct
  const pct = typeof kept === 'string' && /^\d{1,2}$/.test(kept) ? Number(kept) : kept
  return typeof pct === 'number' && Number.isInteger(pct) && pct >= 1 && pct <= 50 ? pct : 0
}

/** What is left of an MRP after so many per cent, to the nearest paisa. */
export const mrpAfterDiscountPaise = (mrpPaise: number, pct: number): number =>
  Number.isInteger(mrpPaise) && mrpPaise > 0 && mrpDiscountPct({ mrpDiscountPct: pct }) > 0
    ? Math.floor((mrpPaise * (100 - pct) + 50) / 100)
    : mrpPaise
