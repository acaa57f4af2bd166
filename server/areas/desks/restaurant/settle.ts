/*
 * Two routes close a restaurant order: one settles it, the other puts it on a stay. Both need
 * billing.write and pass the caller's role on to the core function that does the work.
 */
import { z } from 'zod'
import { chargeToRoom } from '#server/core/restaurant/chargeToRoom'
import { settleInput, settleOrder } from '#server/core/restaurant/settleOrder'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'

export const answers = area({
  answers: {
    'POST /restaurant/orders/{id}/settle': may('billing.write', (call) => {
      const sent = call.body(settleInput)
      // Any non-empty reason narrows the call to the owner, before settleOrder is reached.
      if (sent.creditOverrideReason) call.only('owner')
      return settleOrder(call.shop, call.params.id, sent, call.user.role)
    }),
    'POST /restaurant/orders/{id}/charge-to-room': may(
      'billing.write',
      ({ shop, user, params, body }) => {
        const { stayId } = body(z.object({ stayId: z.string() }))
        return { stayNumber: chargeToRoom(shop, params.id, stayId, user.role) }
      },
    ),
  },

  deeds: {
    'settled a table': ['POST /restaurant/orders/{id}/settle'],
    'put a meal on a room': ['POST /restaurant/orders/{id}/charge-to-room'],
  },
})
