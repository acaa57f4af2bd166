/*
 * Lists and saves the settings of delivery apps and records their payouts. Reading needs the right
 * to read the catalogue, saving needs an owner or admin, and a payout needs the right to write
 * payments. The core functions do the work; the answers here check rights, read the input and note
 * versions.
 */
import { z } from 'zod'
import { APP_PLATFORMS } from '#/desks/restaurant/rules/deliveryApps'
import { noteVersion } from '#server/core/changes/history'
import { payoutInput, recordPayout } from '#server/core/restaurant/payouts'
import { appInput, saveDeliveryApp, sentApps } from '#server/core/restaurant/saveDeliveryApp'
import { area } from '#server/frame/area'
import { readInput } from '#server/frame/input'
import { may, only } from '#server/frame/rights'

/** The food apps that bring orders, and what they pay out. */
export const answers = area({
  answers: {
    'GET /restaurant/aggregators': may('catalog.read', ({ shop }) => ({ items: sentApps(shop) })),
    'PUT /restaurant/aggregators/{platform}': only(['owner', 'admin'], ({ shop, params, body }) =>
      saveDeliveryApp(shop, readInput(z.enum(APP_PLATFORMS), params.platform), body(appInput)),
    ),
    'POST /restaurant/aggregator-payouts': may('payments.write', (call) => {
      const payout = call.body(payoutInput)
      // Asked before anything is recorded. A payout whose commission is 0 or left out needs no
      // right beyond payments.write.
      if (payout.commissionPaise) call.may('finance.write')
      const { payments, settlement } = recordPayout(call.shop, payout)
      // One payout can give several payments, and each gets its own first version in the history.
      for (const payment of payments) noteVersion(call, 'payment', 'original', payment)
      return settlement
    }),
  },

  deeds: {
    'changed a delivery app': ['PUT /restaurant/aggregators/{platform}'],
    'wrote down the payout of a delivery app': ['POST /restaurant/aggregator-payouts'],
  },
})
