import { notEq, oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import type { PosConfig } from '../rules/posConfig'

/** An item that was made on this phone goes by the server's id everywhere else, once it has one. */
export async function withServerIds(config: PosConfig): Promise<PosConfig> {
  const { favourites, hidden } = config.layout
  const items = await products
    .query(oneOf('id', [...favourites, ...hidden]), notEq('server_id', null))
    .fetch()
  const serverIds = new Map(items.map(({ id, serverId }) => [id, serverId]))
  const known = (ids: readonly string[]) => ids.map((id) => serverIds.get(id) ?? id)
  const layout = { ...config.layout, favourites: known(favourites), hidden: known(hidden) }
  return { ...config, layout }
}
