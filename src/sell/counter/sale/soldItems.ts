import { qtyToMillis } from '#/billing/units'
import type { CounterCart } from '#/sell/till/rules/cart'
import type { SoldItem } from '#/sell/till/shelf/shelfStock'
import type { ItemsById } from '#/sell/till/shelf/useShelf'

/** What a cart takes off the shelf; an item that is on this phone alone is on nobody's list yet. */
export const soldItems = ({ lines }: CounterCart, items: ItemsById): SoldItem[] =>
  lines.flatMap(({ productId, qty }) => {
    const serverId = items.get(productId)?.serverId
    const qtyMillis = qtyToMillis(qty)
    return serverId && qtyMillis ? [{ productId: serverId, qtyMillis }] : []
  })
