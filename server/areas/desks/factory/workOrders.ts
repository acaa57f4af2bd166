/*
 * Routes for work orders: each one checks a billing right, hands the shop, the path ids and the
 * parsed body to the core functions, and answers with what they give. Reading asks for
 * billing.read and changing for billing.write. Most changes write first and then read the order
 * again through orderDetail, so the caller sees it as it stands after the change. The rules of an
 * order itself are left to the core.
 */
import { daysAsked } from '#server/core/factory/daysAsked'
import { cancelInput } from '#server/core/factory/inputs'
import {
  addCost,
  cancelDispatch,
  cancelOrder,
  closeOrder,
  costInput,
  createOrder,
  dispatchInput,
  dispatchOrder,
  orderDetail,
  orderInput,
  orderReport,
  removeCost,
  sentOrder,
  workOrders,
} from '#server/core/factory/workOrders'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'

/**
 * The list takes an optional status: a missing or empty one gives all orders, newest first, and
 * one that no order has gives an empty list. Each route that writes also has its line under deeds,
 * so the two have to be kept in step by hand.
 */
export const answers = area({
  answers: {
    'GET /manufacturing/work-orders': may('billing.read', ({ shop, query }) => ({
      items: workOrders(shop)
        .list({ newestFirst: true })
        .filter(({ status }) => !query.status || status === query.status)
        .map((order) => sentOrder(shop, order)),
    })),

    'GET /manufacturing/work-orders/report': may('billing.read', ({ shop, query }) =>
      orderReport(shop, daysAsked(shop, query)),
    ),

    'GET /manufacturing/work-orders/{id}': may('billing.read', ({ shop, params }) =>
      orderDetail(shop, params.id),
    ),

    'POST /manufacturing/work-orders': may('billing.write', ({ shop, body }) =>
      sentOrder(shop, createOrder(shop, body(orderInput))),
    ),

    'POST /manufacturing/work-orders/{id}/costs': may('billing.write', ({ shop, params, body }) =>
      addCost(shop, params.id, body(costInput)),
    ),

    'DELETE /manufacturing/work-orders/{id}/costs/{costId}': may(
      'billing.write',
      ({ shop, params }) => {
        removeCost(shop, params.id, params.costId)
        // Read only after the removal, so that the answer no longer counts the cost.
        return orderDetail(shop, params.id)
      },
    ),

    'POST /manufacturing/work-orders/{id}/dispatch': may(
      'billing.write',
      ({ shop, params, body }) => {
        const dispatchId = dispatchOrder(shop, params.id, body(dispatchInput))
        // dispatchOrder gives back only an id, so the new dispatch is picked out of the fresh
        // order. This route answers with that one dispatch, not with the whole order.
        return orderDetail(shop, params.id).dispatches.find(({ id }) => id === dispatchId)
      },
    ),

    'POST /manufacturing/work-orders/{id}/dispatches/{dispatchId}/cancel': may(
      'billing.write',
      ({ shop, params, body }) => {
        cancelDispatch(shop, params.id, params.dispatchId, body(cancelInput).reason)
        return orderDetail(shop, params.id)
      },
    ),

    'POST /manufacturing/work-orders/{id}/close': may('billing.write', ({ shop, params }) => {
      closeOrder(shop, params.id)
      return orderDetail(shop, params.id)
    }),

    'POST /manufacturing/work-orders/{id}/cancel': may(
      'billing.write',
      ({ shop, params, body }) => {
        // The body is parsed while the arguments are worked out, so one that does not fit the
        // schema stops the route before the order is touched.
        cancelOrder(shop, params.id, body(cancelInput).reason)
        return orderDetail(shop, params.id)
      },
    ),
  },

  costs: [
    'materialPaise',
    'wastagePaise',
    'scrapCreditPaise',
    'labourPaise',
    'otherPaise',
    'totalPaise',
    'perUnitPaise',
    'amountPaise',
  ],

  deeds: {
    'took a work order': ['POST /manufacturing/work-orders'],
    'added a cost to a work order': ['POST /manufacturing/work-orders/{id}/costs'],
    'removed a cost from a work order': ['DELETE /manufacturing/work-orders/{id}/costs/{costId}'],
    'sent goods of a work order': ['POST /manufacturing/work-orders/{id}/dispatch'],
    'took back goods of a work order': [
      'POST /manufacturing/work-orders/{id}/dispatches/{dispatchId}/cancel',
    ],
    'closed a work order': ['POST /manufacturing/work-orders/{id}/close'],
    'cancelled a work order': ['POST /manufacturing/work-orders/{id}/cancel'],
  },
})
