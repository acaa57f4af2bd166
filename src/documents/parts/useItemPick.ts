import { useCallback, useEffect, useRef } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pushed } from '#/sell/issued/pushed'
import type { Product } from '#/store/records/Product'
import { type DocLineRow, rowKeyOf } from '../rules/docLine'

type Rows = readonly DocLineRow[]

/** What a new row has besides its item. */
type RowStart = Pick<DocLineRow, 'inclusive' | 'tradeFields' | 'product' | 'noRate'>

/** Null, once it was said why, for an item that the server does not know. */
async function rowOf(item: Product, qty: string, more: RowStart): Promise<DocLineRow | null> {
  const { name, unit } = item
  const productId = item.serverId ?? (await pushed('item', item.id))
  if (!productId) {
    alert(
      tr('Not synced yet'),
      trf('{0} has not reached the server yet. Try again once it has synced.', name),
    )
    return null
  }
  return { productId, name, unit, qty, rate: '', ...more }
}

/** Puts items and services on the lines of a document, each at most once. */
export function useItemPick(rows: Rows, onChange: (rows: Rows) => void) {
  // An item may have to wait for the server, while the rows are written on.
  const latest = useRef({ rows, onChange })
  useEffect(() => {
    latest.current = { rows, onChange }
  })

  const change = useCallback((rows: Rows): void => {
    // Two items may arrive before the next drawing: the second must find the first.
    latest.current.rows = rows
    latest.current.onChange(rows)
  }, [])

  function add(row: DocLineRow): void {
    const { rows } = latest.current
    if (!rows.some(({ productId }) => productId === row.productId)) change([...rows, row])
  }

  /** What was typed in one row goes into that row as it is by now; null takes the row off. */
  const edit = useCallback(
    (row: DocLineRow, values: Partial<DocLineRow> | null): void => {
      const key = rowKeyOf(row)
      const { rows } = latest.current
      change(
        values === null
          ? rows.filter((one) => rowKeyOf(one) !== key)
          : rows.map((one) => (rowKeyOf(one) === key ? { ...one, ...values } : one)),
      )
    },
    [change],
  )

  async function addItem(item: Product, more: RowStart): Promise<void> {
    const row = await rowOf(item, '1', more)
    if (row) add(row)
  }

  /** Sizes and colours of an article; one that is there already gets the new quantity. */
  async function addVariants(
    lines: readonly { product: Product; qty: string }[],
    startOf: (item: Product) => RowStart,
  ): Promise<void> {
    const made: DocLineRow[] = []
    for (const { product, qty } of lines) {
      const row = await rowOf(product, qty, startOf(product))
      if (row) made.push(row)
    }
    const { rows } = latest.current
    const placeOf = ({ productId }: DocLineRow) =>
      rows.findIndex((row) => row.productId === productId)
    const qtyAt = new Map(made.map((row) => [placeOf(row), row.qty]))
    change([
      ...rows.map((row, at) => ({ ...row, qty: qtyAt.get(at) ?? row.qty })),
      ...made.filter((row) => placeOf(row) === -1),
    ])
  }
  return { add, addItem, addVariants, edit }
}
