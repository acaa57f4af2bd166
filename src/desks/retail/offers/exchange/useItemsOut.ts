import { useState } from 'react'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import type { TypedGoods } from './fields'

const SHOWN = [
  'name',
  'server_id',
  'selling_price_paise',
  'gst_rate_bps',
  'gst_rate_slabs',
  'gst_rate_changes',
  'cess_rate_bps',
  'price_includes_tax',
] as const

export interface ItemsOut {
  itemOf: (id: string) => Product | undefined
  /** The form needs the items before it can tell which they are. */
  follow: (rows: readonly TypedGoods[]) => void
}

/** The items that go out, as this phone has them now: a rate that is set meanwhile counts. */
export function useItemsOut(): ItemsOut {
  const [ids, setIds] = useState('')
  const items = useQuery(() => products.query(oneOf('id', ids.split(' '))), [ids], SHOWN) ?? []
  return {
    itemOf: (id) => items.find((item) => item.id === id),
    follow(rows) {
      const next = [...new Set(rows.map(({ id }) => id))].join(' ')
      if (next !== ids) setIds(next)
    },
  }
}
