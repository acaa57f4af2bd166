import { businessOf } from '../../../core/business'
import { seedJewellery } from '../../../demo/seedJewellery'
import { area } from '../../../frame/area'

export const answers = area({
  seed: (shop) => {
    if (businessOf(shop).industryType === 'jewellery') seedJewellery(shop)
  },
})
