import { tradeFieldsProblem } from '#/trade/rules/tradeFieldsProblem'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { DocLineRow } from './docLine'

/** The first thing that is wrong with what the trade asks of the lines. */
export function lineFieldsProblem(
  trade: string | null,
  sections: readonly string[] | null,
  doc: DocKind,
  rows: readonly DocLineRow[],
): string | null {
  for (const { tradeFields } of rows) {
    if (!tradeFields) continue
    const problem = tradeFieldsProblem(trade ?? 'other', sections, 'line', doc, tradeFields)
    if (problem) return problem
  }
  return null
}
