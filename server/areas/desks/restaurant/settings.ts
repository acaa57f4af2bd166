import { posConfigFor } from '../../../core/posConfigs'
import { deviceNamed } from '../../../core/devices'
import { area } from '../../../frame/area'
import { may } from '../../../frame/rights'

export const answers = area({
  answers: {
    // What the counter asks a manager for, the tables do too.
    'GET /restaurant/settings': may('catalog.read', ({ shop }) => {
      const rules = posConfigFor(shop, '', deviceNamed(shop, shop.device)?.id).config?.rules
      const isLimited = rules?.managerPinFor.includes('discountOverCap') === true
      return { maxDiscountBps: rules && isLimited ? rules.discountCapBps : null }
    }),
  },
})
