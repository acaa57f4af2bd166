import type { Access } from './access'
import type { Right } from './rights'

/** Money that tells what the shop pays for its goods, or earns on them. */
const COST = /(purchasePrice|cost|stockValue|margin|profit)[a-z]*(Paise|Bps)$/i

/** Whoever sees purchase bills sees there what was paid. */
export const seesCosts = ({ boxes }: Access, right: Right): boolean =>
  boxes.includes('reports.read') ||
  (right.to === 'boxes' && right.boxes.some((box) => box.startsWith('purchases.')))

/** For `JSON.stringify`: a cost is null for those who may not see it, in whatever answer it stands. */
export const withoutCosts = (field: string, value: unknown): unknown =>
  COST.test(field) ? null : value

/** A form that was not shown a cost sends it back empty: that must not empty it. */
export function withoutEmptyCosts(sent: unknown): unknown {
  if (!sent || typeof sent !== 'object') return sent
  if (Array.isArray(sent)) return sent.map(withoutEmptyCosts)
  return Object.fromEntries(
    Object.entries(sent)
      .filter(([field, value]) => value !== null || !COST.test(field))
      .map(([field, value]) => [field, withoutEmptyCosts(value)]),
  )
}
