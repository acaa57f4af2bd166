import { z } from 'zod'
import { bills } from '../../core/bills/bills'
import { cancelBill } from '../../core/bills/cancel'
import { confirmedReason } from '../../core/confirmed'
import { area } from '../../frame/area'
import { found, pageOf } from '../../frame/pages'

const cancelInput = z.object({
  reason: z.string().trim().max(300).nullish(),
  sentOverrideReason: z.string().trim().max(300).nullish(),
})

export const answers = area({
  answers: {
    'GET /invoices': ({ shop, query }) =>
      pageOf(
        query,
        bills(shop)
          .list({
            where: { contactId: query.contactId, status: query.status },
            newestFirst: true,
          })
          .filter((bill) =>
            found(query.search, bill.invoiceNumber, String(bill.buyerSnapshot.displayName)),
          ),
      ),
    'GET /invoices/{id}': ({ shop, params }) => bills(shop).get(params.id),
    'POST /invoices/{id}/cancel': (call) => {
      call.only('owner', 'admin')
      const reason = confirmedReason(call, 'cancel', call.body(cancelInput).reason)
      return cancelBill(call.shop, call.params.id, reason)
    },
  },
})
