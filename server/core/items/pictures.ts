import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'

interface Picture {
  imageDataUrl: string
}

/** By the item's id. Beside the item, not in it: pictures would make every pull of the items slow. */
export const pictures = (shop: Shop): Records<Picture> => shop.records<Picture>('productImage')
