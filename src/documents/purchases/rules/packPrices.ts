/** What a retailer earns on a piece sold at its printed price; null where the prices make no margin. */
export function mrpMargin(
  mrpPaise: number | null,
  ptrPaise: number | null,
): { marginPaise: number; marginBps: number } | null {
  if (!mrpPaise || mrpPaise < 0 || ptrPaise === null || ptrPaise < 0 || ptrPaise > mrpPaise) {
    return null
  }
  const marginPaise = mrpPaise - ptrPaise
  return { marginPaise, marginBps: Math.round((marginPaise * 10_000) / mrpPaise) }
}
