import { useState } from 'react'
import { oneOf, or } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import type { ServerBill } from './client'
import type { TypedGoods } from './fields'

const SHOWN = [
  'name',
  'server_id',
  'parent_product_id',
  'selling_price_paise',
  'gst_rate_bps',
  'gst_rate_slabs',
  'gst_rate_changes',
  'cess_rate_bps',
  'price_includes_tax',
] as const

export interface ItemsOut {
  /** By its id here or on the server. */
  itemOf: (id: string) => Product | undefined
  /** The form needs the items before it can tell which they are. */
  follow: (rows: readonly TypedGoods[]) => void
}

/** The items that go out, and those of the bill, as this phone has them now: a rate that is set meanwhile counts. */
export function useItemsOut({ lines }: ServerBill): ItemsOut {
  const [ids, setIds] = useState('')
  const billed = lines.flatMap(({ productId }) => productId ?? [])
  const items =
    useQuery(
      () => products.query(or(oneOf('id', ids.split(' ')), oneOf('server_id', billed))),
      [ids, billed.join()],
      SHOWN,
    ) ?? []
  return {
    itemOf: (id) => items.find((item) => item.id === id || item.serverId === id),
    follow(rows) {
      const next = [...new Set(rows.map(({ id }) => id))].join(' ')
      if (next !== ids) setIds(next)
    },
  }
}
