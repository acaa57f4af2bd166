import { eq, oneOf } from '#/store/clauses'
import { products } from '#/store/database'

interface Wanted {
  /** The server's id of an item. */
  productId: string
  quantity: number | string
}

/** Items by their ids on this phone, as a new bill begins with them; null when one of them is not here. */
export async function itemsOnPhone(wanted: readonly Wanted[]) {
  const ids = wanted.map(({ productId }) => productId)
  const here = await products.query(oneOf('server_id', ids), eq('deleted_at', null)).fetch()
  const idOf = new Map(here.map(({ id, serverId }) => [serverId, id]))
  const found = wanted.flatMap(({ productId, quantity }) => {
    const id = idOf.get(productId)
    return id ? { productId: id, qty: String(quantity) } : []
  })
  return found.length === wanted.length ? found : null
}
