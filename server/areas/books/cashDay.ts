/*
 * Keeps the cash counted at opening as one record per day, with the day as its key, so GET finds
 * by day what PUT wrote. A day without a count gives no counted amount, which is not the same as
 * zero.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { area } from '../../frame/area'
import { day, paise } from '../../frame/input'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

interface Opening {
  countedPaise: number
}

/** What lay in the drawer when the shop opened, by day. It is told and books nothing. */
const openings = (shop: Shop) => shop.records<Opening>('cashOpening')

export const answers = area({
  answers: {
    'GET /cash-day': may('billing.write', ({ shop, query }) => {
      // A day that is missing or malformed falls back to today in India and is not refused; the
      // answer names the day used.
      const asked = day.safeParse(query.day).data ?? indiaDay(shop.db.now())
      const opening = openings(shop).find(asked)
      return {
        day: asked,
        counted: opening && { day: asked, countedPaise: opening.countedPaise },
      }
    }),
    'PUT /cash-day/opening': may('billing.write', ({ shop, body }) => {
      const { countedPaise, day: counted } = body(z.object({ countedPaise: paise, day }))
      openings(shop).put(counted, { countedPaise }, { countedPaise })
    }),
  },

  deeds: {
    'set the opening cash': ['PUT /cash-day/opening'],
  },
})
