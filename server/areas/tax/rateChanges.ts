/*
 * Shows the shop's notices about changed GST rates and records who has read them. A notice is
 * stored once for the shop, with the times of its readers by user id, and is worked out for the
 * asking user on each read. The bills that still bear the old rate are counted from the books at
 * that moment and not stored. New notices come from announceRates, which is run every minute.
 */
import { z } from 'zod'
import type { RateNotice } from '#/billing/rateNotices'
import { addDays } from '#/billing/lawDays'
import { indiaDay } from '#/billing/indiaDay'
import { billsOfDays } from '../../core/books/bills'
import { announceRate, announceRates, rateNotices } from '../../core/rates/rateChanges'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

export const answers = area({
  answers: {
    'GET /gst/rate-changes': may('catalog.read', ({ shop, user }) => ({
      items: notices(shop, user.id),
    })),
    'POST /gst/rate-changes/{id}/seen': may('catalog.read', ({ shop, user, params, body }) => {
      body(z.object({}))
      const { seenBy } = rateNotices(shop).get(params.id)
      // The first reading counts: a second call finds the user's time and answers the same one.
      // The times of other users are spread back in, or they would be lost.
      const seenAt = seenBy[user.id] ?? new Date(shop.db.now()).toISOString()
      rateNotices(shop).change(params.id, { seenBy: { ...seenBy, [user.id]: seenAt } })
      return { seenAt }
    }),
  },

  deeds: {
    'read about a change of GST rates': ['POST /gst/rate-changes/{id}/seen'],
  },

  everyMinute: announceRates,
  seed: (shop) => {
    announceRate(shop, {
      prefix: '3307',
      fromRateBps: 1800,
      toRateBps: 500,
      notification: null,
      from: addDays(indiaDay(shop.db.now()), 30) ?? '',
    })
  },
})

function notices(shop: Shop, userId: string): RateNotice[] {
  const today = indiaDay(shop.db.now())
  return rateNotices(shop)
    .list()
    .map(({ id, createdAt, items, seenBy, ...change }) => {
      const { from, fromRateBps, toRateBps, notification } = change
      // An item of a notice can be a service, whose id is also held in productId. Lines are
      // therefore matched by their product or else by their service; a line with neither gives
      // null.
      const ids = new Set<string | null>(items.map(({ productId }) => productId))
      // Before its first day a change has no late bills, and the books are not read. From then on
      // a bill counts once, however many of its lines have the old rate. A bill of supply charges
      // no GST and is left out.
      const late = (from > today ? [] : [...billsOfDays(shop.whole, { from, to: today })]).filter(
        ({ documentType, lines }) =>
          documentType !== 'BILL_OF_SUPPLY' &&
          lines.some(
            ({ productId, serviceItemId, gstRateBps }) =>
              ids.has(productId ?? serviceItemId) && gstRateBps === fromRateBps,
          ),
      )
      return {
        id,
        reason: 'change',
        effectiveFrom: from,
        notification,
        createdAt,
        seenAt: seenBy[userId] ?? null,
        items: items.map((item) => ({
          ...item,
          fromRateBps,
          fromExempt: fromRateBps === 0,
          toRateBps,
          toExempt: toRateBps === 0,
        })),
        billsAtOldRate: late.length,
      }
    })
}
