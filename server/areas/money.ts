import { z } from 'zod'
import {
  allocate,
  allocationInput,
  cancelPayment,
  paymentInput,
  payments,
  takePayment,
} from '../core/payments'
import { area } from '../frame/area'
import { pageOf } from '../frame/pages'

export const answers = area({
  answers: {
    'GET /payments': ({ shop, query }) =>
      pageOf(
        query,
        payments(shop).list({
          where: { status: query.status, contactId: query.contactId },
          newestFirst: true,
        }),
      ),
    'GET /payments/{id}': ({ shop, params }) => payments(shop).get(params.id),
    'POST /payments': ({ shop, body }) => takePayment(shop, body(paymentInput)),
    'POST /payments/{id}/allocate': ({ shop, params, body }) =>
      allocate(
        shop,
        params.id,
        body(z.object({ allocations: z.array(allocationInput).min(1) })).allocations,
      ),
    'POST /payments/{id}/cancel': ({ shop, params, body }) =>
      cancelPayment(
        shop,
        params.id,
        body(z.object({ reason: z.string().max(500).nullish() })).reason ?? null,
      ),

    // This server sends no messages; it remembers the wish, so that whoever adds them keeps to it.
    'POST /messaging/skip': ({ shop, body }) => {
      const { what, documentId } = body(z.object({ what: z.string(), documentId: z.string() }))
      shop.records<{ what: string }>('heldBackMessage').put(documentId, { what }, { what })
    },
  },
})
