import { milliOf } from '#/billing/typedFields'
import { plainAmount } from '#/billing/units'
import type { PlanKind } from '../client'

/** So much of a material, used or lost. */
export interface ActualLine {
  kind: PlanKind
  productId: string
  quantity: string
}

export const planKey = ({ kind, productId }: Omit<ActualLine, 'quantity'>): string =>
  `${kind}:${productId}`

/** Cleared, or typed as nothing: that material was not used, or nothing of it was lost. */
export const isNothing = (text: string): boolean => /^0*\.?0*$/.test(text.trim())

/**
 * What was really used and lost, where that is not what the recipe asks for. Null for the recipe's own plan:
 * the server works that out again.
 */
export function actualLines(
  plan: readonly ActualLine[],
  typed: readonly ActualLine[],
): ActualLine[] | null {
  const changes = new Map(typed.map((line) => [planKey(line), line]))
  const planned = new Set(plan.map(planKey))
  // A recipe without wastage has no line for it, and some may be lost all the same.
  const all = [...plan, ...typed.filter((line) => !planned.has(planKey(line)))]
  const actual = all.map(({ kind, productId, quantity }) => ({
    kind,
    productId,
    quantity: plainAmount(changes.get(planKey({ kind, productId }))?.quantity ?? quantity),
  }))
  const isAsPlanned = actual.every(({ quantity }, at) => {
    const asked = plan[at]?.quantity ?? ''
    return (milliOf(quantity) ?? 0) === (milliOf(asked) ?? 0)
  })
  return isAsPlanned ? null : actual.filter(({ quantity }) => !isNothing(quantity))
}
