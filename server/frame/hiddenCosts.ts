import type { Access } from './access'
import type { Right } from './rights'

/** Money that tells what the shop pays for its goods. */
const COST = /(purchasePrice|cost|stockValue)[a-z]*(Paise|Bps)$/i

/** What it earns on them. */
const EARNED = /(margin|profit)[a-z]*(Paise|Bps)$/i

/** Whoever sees purchase bills sees there what was paid. */
const seesPurchases = ({ boxes }: Access, right: Right): boolean =>
  right.to === 'boxes' &&
  right.boxes.some((box) => box.startsWith('purchases.') && boxes.includes(box))

type IsCost = (field: string) => boolean

/**
 * The fields that are kept from somebody in an answer; null for none.
 * @param others what else the area calls a cost
 */
export function costsHidden(
  access: Access,
  right: Right,
  others: readonly string[],
): IsCost | null {
  if (access.boxes.includes('reports.read')) return null
  if (seesPurchases(access, right)) return (field) => EARNED.test(field)
  return (field) => COST.test(field) || EARNED.test(field) || others.includes(field)
}

/** For `JSON.stringify`: a cost is null for those who may not see it, in whatever answer it stands. */
export const withoutCosts =
  (isCost: IsCost) =>
  (field: string, value: unknown): unknown =>
    isCost(field) ? null : value

/** A form that was not shown a cost sends it back empty: that must not empty it. */
export function withoutEmptyCosts(sent: unknown, isCost: IsCost): unknown {
  if (!sent || typeof sent !== 'object') return sent
  if (Array.isArray(sent)) return sent.map((one) => withoutEmptyCosts(one, isCost))
  return Object.fromEntries(
    Object.entries(sent)
      .filter(([field, value]) => value !== null || !isCost(field))
      .map(([field, value]) => [field, withoutEmptyCosts(value, isCost)]),
  )
}
