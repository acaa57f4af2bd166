import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** A drug inspector may take a register with half of the sales for all that there were. */
export const wholeBook = (shop: Shop): Shop =>
  shop.isLimited
    ? refuse(
        403,
        'OWN_BILLS_ONLY',
        'A register needs all bills of the shop, and you see only your own. Ask the shop owner.',
      )
    : shop
