import { useMemo } from 'react'
import { type DocLineRow } from '#/documents/rules/docLine'
import { rowsFromLines } from '#/documents/rules/savedLine'
import { useProductNames } from '#/documents/parts/useProductNames'
import type { RecurringPlan } from '#/documents/orders/client'

const NONE: readonly DocLineRow[] = []

/** The items of a plan by the names that they have on this phone; undefined until those are read. */
export function usePlanRows(plan: RecurringPlan | undefined): readonly DocLineRow[] | undefined {
  const names = useProductNames()
  return useMemo(() => {
    if (!plan) return NONE
    if (!names) return undefined
    const lines = plan.invoiceTemplate.lines.map((line, at) => ({
      ...line,
      id: `line ${at}`,
      sourceName: '',
      gstRateBps: 0,
      lineTotalPaise: 0,
      // The template keeps a price as it was typed.
      inclusivePricePaise: line.unitPricePaise ?? null,
      tradeFields: null,
    }))
    return rowsFromLines(lines, (key) => names.get(key))
  }, [plan, names])
}
