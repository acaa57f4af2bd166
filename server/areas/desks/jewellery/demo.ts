import { businessOf } from '../../../core/business'
import { seedJewellersDesk } from '../../../demo/seedJewellersDesk'
import { seedJewellery } from '../../../demo/seedJewellery'
import { area } from '../../../frame/area'

export const answers = area({
  seed: (shop) => {
    if (businessOf(shop).industryType !== 'jewellery') return
    seedJewellery(shop)
    seedJewellersDesk(shop)
  },
})
