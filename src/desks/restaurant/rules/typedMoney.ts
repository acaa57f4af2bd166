import { plainAmount } from '#/billing/units'

const scaled = (text: string, pattern: RegExp): number | null => {
  const typed = text.trim()
  if (typed === '') return 0
  const found = pattern.exec(typed)
  return found ? Number(found[1]) * 100 + Number((found[2] ?? '').padEnd(2, '0')) : null
}

/** What stands in a box for rupees; an empty one is 0, and null is what cannot be read. */
export const paiseFromText = (text: string): number | null =>
  scaled(plainAmount(text), /^(\d{1,9})(?:\.(\d{1,2}))?$/)

/** The same for a percentage, in basis points. */
export function bpsFromText(text: string): number | null {
  const bps = scaled(text, /^(\d{1,3})(?:\.(\d{1,2}))?$/)
  return bps !== null && bps <= 10_000 ? bps : null
}

export const changeDue = (tenderedPaise: number, payablePaise: number): number =>
  Math.max(0, tenderedPaise - payablePaise)
