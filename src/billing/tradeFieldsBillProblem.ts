import { widestProfileFor } from '../trade/rules/profileFor'
import { tradeFieldsProblemIn } from '../trade/rules/tradeFieldsProblem'
import type { BillOptions } from './billOptions'

/** The first problem among the trade fields of a bill: its header first, then line by line. */
export function tradeFieldsBillProblem(
  trade: string | null | undefined,
  options: BillOptions,
  lines: readonly unknown[] = [],
): string | null {
  const profile = widestProfileFor(trade)
  const problem = (place: 'header' | 'line', values: unknown) =>
    tradeFieldsProblemIn(profile, place, 'invoice', values)
  const inHeader = problem('header', options.tradeFields)
  if (inHeader) return inHeader
  for (const values of lines) {
    const inLine = problem('line', values)
    if (inLine) return inLine
  }
  return null
}
