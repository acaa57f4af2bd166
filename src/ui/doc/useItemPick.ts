import { useEffect, useRef } from 'react'
import { missingGstRate } from '../../billing/noGstRate'
import { tr, trf } from '../../i18n/tr'
import { alert } from '../../platform/alert'
import { pushed } from '../../sell/issued/pushed'
import type { Product } from '../../store/records/Product'
import type { DocLineRow } from './rules/docLine'

type Rows = readonly DocLineRow[]

/** Puts items and services on the lines of a document, each at most once. */
export function useItemPick(rows: Rows, onChange: (rows: Rows) => void) {
  // An item may have to wait for the server, while the rows are written on.
  const latest = useRef({ rows, onChange })
  useEffect(() => {
    latest.current = { rows, onChange }
  })

  function add(row: DocLineRow): void {
    const { rows, onChange } = latest.current
    if (!rows.some(({ productId }) => productId === row.productId)) onChange([...rows, row])
  }

  async function addItem(item: Product, price: Pick<DocLineRow, 'inclusive'>): Promise<void> {
    const { name, unit } = item
    const productId = item.serverId ?? (await pushed('item', item.id))
    if (!productId) {
      alert(
        tr('Not synced yet'),
        trf('{0} has not reached the server yet. Try again once it has synced.', name),
      )
      return
    }
    add({
      productId,
      name,
      unit,
      qty: '1',
      rate: '',
      ...price,
      ...(missingGstRate(item) && { noRate: true }),
    })
  }
  return { add, addItem }
}
