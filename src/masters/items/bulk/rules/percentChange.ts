/** The least that a price keeps, and the most that it grows to, in one change. */
const [MOST_CUT, MOST_RISE] = [-9500, 100_000]

/** A typed change such as "-30" or "+5 %" in signed basis points; null for anything else. */
export function percentChangeBps(text: string): number | null {
  const typed = text.trim().replace(/[−–]/g, '-').replace(/\s*%$/, '').trim()
  const [, sign, whole, part = ''] = /^([+-]?)(\d{1,4})(?:\.(\d{1,2}))?$/.exec(typed) ?? []
  if (whole === undefined) return null
  const size = Number(whole) * 100 + Number(part.padEnd(2, '0'))
  const bps = sign === '-' && size > 0 ? -size : size
  return bps < MOST_CUT || bps > MOST_RISE ? null : bps
}
