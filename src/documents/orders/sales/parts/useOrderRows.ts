import { useMemo } from 'react'
import type { DocLineRow } from '#/documents/rules/docLine'
import { rowsFromLines } from '#/documents/rules/savedLine'
import { useProductNames } from '#/documents/parts/useProductNames'
import type { SalesOrder } from '#/documents/orders/client'

/**
 * The lines of an order by the names that its items have on this phone; undefined until those are read. An item
 * that was deleted since is still to be made.
 */
export function useOrderRows(order: SalesOrder | undefined): readonly DocLineRow[] | undefined {
  const names = useProductNames()
  return useMemo(() => {
    if (!order || !names) return undefined
    const lines = order.lines.map((line, at) => ({
      ...line,
      id: line.id ?? `line ${at}`,
      sourceName: '',
      gstRateBps: 0,
      lineTotalPaise: 0,
    }))
    const ordered = new Map(
      order.lines.flatMap(({ productId }, at) => {
        const { sourceName: name, unit } = order.pricedLines?.[at] ?? {}
        return productId && name ? [[productId, { name, unit: unit ?? '' }] as const] : []
      }),
    )
    return rowsFromLines(lines, (key) => names.get(key) ?? ordered.get(key))
  }, [order, names])
}
