import type { Access } from './access'
import type { Right } from './rights'

/** Money that tells what the shop pays for its goods, or earns on them. */
const COST = /(purchasePrice|cost|stockValue|margin|profit)[a-z]*(Paise|Bps)$/i

/** Whoever sees purchase bills sees there what was paid. */
export const seesCosts = ({ boxes }: Access, right: Right): boolean =>
  boxes.includes('reports.read') ||
  (right.to === 'boxes' &&
    right.boxes.some((box) => box.startsWith('purchases.') && boxes.includes(box)))

type IsCost = (field: string) => boolean

/** @param others what else the area calls so */
export const isCostIn =
  (others: readonly string[]): IsCost =>
  (field) =>
    COST.test(field) || others.includes(field)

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
