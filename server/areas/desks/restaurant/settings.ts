import { staffDiscountBps } from '../../../core/restaurant/staffDiscount'
import { area } from '../../../frame/area'
import { may } from '../../../frame/rights'

export const answers = area({
  answers: {
    'GET /restaurant/settings': may('catalog.read', ({ shop }) => ({
      maxDiscountBps: staffDiscountBps(shop),
    })),
  },
})
