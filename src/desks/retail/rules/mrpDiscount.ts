/** How many per cent of the MRP a customer is spared on medicines; 0 for none. */
export function mrpDiscountPct(customer: { mrpDiscountPct?: unknown } | null | undefined): number {
  const kept = customer?.mrpDiscountPct
  const pct = typeof kept === 'string' && /^\d{1,2}$/.test(kept) ? Number(kept) : kept
  return typeof pct === 'number' && Number.isInteger(pct) && pct >= 1 && pct <= 50 ? pct : 0
}
