/*
 * Answers with the highest discount, in basis points, that this shop's staff may give.
 */
import { staffDiscountBps } from '#server/core/restaurant/staffDiscount'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'

export const answers = area({
  answers: {
    'GET /restaurant/settings': may('catalog.read', ({ shop }) => ({
      maxDiscountBps: staffDiscountBps(shop),
    })),
  },
})
