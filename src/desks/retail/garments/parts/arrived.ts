import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pushed } from '#/sell/issued/pushed'
import type { Product } from '#/store/records/Product'

/** The server's id of an item, which is sent there first if it has to be; null after it was said why there is none. */
export async function arrivedItem({ id, serverId }: Product): Promise<string | null> {
  const known = serverId ?? (await pushed('item', id))
  if (known) return known
  alert(
    tr('Not synced yet'),
    tr('This item has not reached the server yet. Try again once it has synced.'),
  )
  return null
}
