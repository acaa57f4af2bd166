/*
 * Seeds the jewellery and then the jewellers' desk, but only in a shop whose industry type is
 * jewellery.
 */
import { businessOf } from '#server/core/business/business'
import { seedJewellersDesk } from '#server/demo/seedJewellersDesk'
import { seedJewellery } from '#server/demo/seedJewellery'
import { area } from '#server/frame/area'

export const answers = area({
  seed: (shop) => {
    if (businessOf(shop).industryType !== 'jewellery') return
    seedJewellery(shop)
    seedJewellersDesk(shop)
  },
})
