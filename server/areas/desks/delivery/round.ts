/*
 * Answers requests about the daily round: subscriptions, the day's sheet, marks, cans and who has
 * which route. Handlers check a right or a role, parse the input and leave the rules to the core
 * functions. Writes to a single subscription are followed by a fresh read of it, so callers get
 * its state after the change. The sheet and the marks also depend on who asks, through `roundOf`
 * and `marksOf`. The area also carries its mark tables' indexes, demo seed and nameable list.
 */
import { z } from 'zod'
import { isMonth } from '#/billing/calendarDay'
import { monthOf, statusOn } from '#/desks/delivery/rules/days'
import { MARK_INDEXES } from '#server/core/delivery/markRecords'
import { assign, assignments, marksOf, roundOf } from '#server/core/delivery/rounds'
import { cansOf, monthSummary, sheetOf } from '#server/core/delivery/sheet'
import {
  addSubscription,
  cansBack,
  changeSubscription,
  listSubscriptions,
  newSubscription,
  pause,
  pauseSubscription,
  resumeSubscription,
  sentSubscription,
  stopSubscription,
  subscriptionChange,
  subscriptions,
  subscriptionSeen,
  takeCansBack,
  todayIn,
} from '#server/core/delivery/subscriptions'
import { marksInput, takeMarks } from '#server/core/delivery/takeMarks'
import { products } from '#server/core/items/items'
import { seedDelivery } from '#server/demo/seedDelivery'
import { area } from '#server/frame/area'
import { day, readInput, text } from '#server/frame/input'
import { evenLater, may, only } from '#server/frame/rights'

/**
 * A null `userId` is accepted, so a route can be handed to `assign` with nobody on it.
 */
const assignment = z.object({ route: text(60), userId: text(100).nullable() })

/**
 * As each write route has its sentence under `deeds`, keyed by the same method and path, a new or
 * renamed write needs its entry changed there too.
 */
export const answers = area({
  answers: {
    'GET /delivery/subscriptions': may('billing.read', ({ shop, query }) =>
      listSubscriptions(shop, query),
    ),

    'POST /delivery/subscriptions': may('billing.write', ({ shop, body }) =>
      sentSubscription(shop, addSubscription(shop, body(newSubscription)).id),
    ),

    'GET /delivery/subscriptions/{id}': may('billing.read', ({ shop, params }) =>
      sentSubscription(shop, params.id),
    ),

    'PATCH /delivery/subscriptions/{id}': may('billing.write', ({ shop, params, body }) => {
      // The change comes first and its result is not used. The answer is read again by id, and the
      // pause, resume, stop and cans routes below keep the same order.
      changeSubscription(shop, params.id, body(subscriptionChange))
      return sentSubscription(shop, params.id)
    }),

    'POST /delivery/subscriptions/{id}/pause': may('billing.write', ({ shop, params, body }) => {
      pauseSubscription(shop, params.id, body(pause))
      return sentSubscription(shop, params.id)
    }),

    'POST /delivery/subscriptions/{id}/resume': may('billing.write', ({ shop, params }) => {
      resumeSubscription(shop, params.id)
      return sentSubscription(shop, params.id)
    }),

    'POST /delivery/subscriptions/{id}/stop': may('billing.write', ({ shop, params }) => {
      stopSubscription(shop, params.id)
      return sentSubscription(shop, params.id)
    }),

    'POST /delivery/subscriptions/{id}/cans': may('billing.write', ({ shop, params, body }) => {
      // Cans come back against one subscription, and the answer is that subscription, not the list
      // that `GET /delivery/cans` gives.
      takeCansBack(shop, params.id, body(cansBack))
      return sentSubscription(shop, params.id)
    }),

    'GET /delivery/subscriptions/{id}/month': may('billing.read', ({ shop, params, query }) => {
      // Falls back to the current month when none or a malformed one is asked. With today at
      // 2027-07-30 that is 2027-07, whereas the month bills list falls back to the month before.
      const month = isMonth(query.month) ? query.month : monthOf(todayIn(shop))
      // `monthSummary` takes the subscription itself, not its id, so it is looked up first.
      return monthSummary(shop, subscriptionSeen(shop, params.id), month)
    }),

    'GET /delivery/sheet': may('billing.read', ({ shop, user, query }) => {
      // Only an absent day means today. One that is present, even if empty, goes through
      // `readInput` and is not quietly swapped for today, unlike the month above.
      const asked = query.day === undefined ? todayIn(shop) : readInput(day, query.day)
      // The asker's own round and the route in the query are passed separately, so `sheetOf`
      // decides how the two combine.
      return sheetOf(shop, asked, roundOf(shop, user), query.route)
    }),

    'PUT /delivery/marks': evenLater('billing.write', ({ shop, user, body }) =>
      takeMarks(shop, body(marksInput).marks, marksOf(shop, user)),
    ),

    'GET /delivery/cans': may('billing.read', ({ shop }) => cansOf(shop)),

    'GET /delivery/assignments': only(['owner', 'admin'], ({ shop }) => assignments(shop)),

    'PUT /delivery/assignments': only(['owner', 'admin'], ({ shop, body }) => {
      // Answers with the whole list of assignments after the change, not just the route that was
      // set.
      assign(shop, body(assignment))
      return assignments(shop)
    }),
  },

  deeds: {
    'added a delivery customer': ['POST /delivery/subscriptions'],
    'changed a delivery': ['PATCH /delivery/subscriptions/{id}'],
    'paused a delivery': ['POST /delivery/subscriptions/{id}/pause'],
    'resumed a delivery': ['POST /delivery/subscriptions/{id}/resume'],
    'stopped a delivery': ['POST /delivery/subscriptions/{id}/stop'],
    'took back empty cans': ['POST /delivery/subscriptions/{id}/cans'],
    'marked deliveries': ['PUT /delivery/marks'],
    'gave a route to somebody': ['PUT /delivery/assignments'],
  },

  nameables: {
    // Offers only subscriptions whose status is ACTIVE today. It is worked out from the date on
    // each call, so an entry can drop out without anything being written.
    delivery_customer_new: (shop) =>
      subscriptions(shop)
        .list()
        .filter((one) => statusOn(one, todayIn(shop)) === 'ACTIVE')
        .map(({ id, contactId, productId }) => {
          // For a product named Milk the label is "Delivery · Milk". The `?.` keeps a product that
          // can't be found from breaking the whole list.
          const label = ['Delivery', products(shop).find(productId)?.name].join(' · ')
          return { id, label, contactId, productId }
        }),
  },

  tables: MARK_INDEXES,
  seed: seedDelivery,
})
