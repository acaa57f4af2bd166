import { z } from 'zod'
import { creditNotes } from '../../core/notes/creditNotes'
import { keepCredit, spendCredit, storeCreditOf } from '../../core/notes/storeCredit'
import { area } from '../../frame/area'
import { paise } from '../../frame/input'
import { may } from '../../frame/rights'

/** Store credit: what credit notes owe, held for the customer's next bills. */
export const answers = area({
  answers: {
    'GET /store-credit/customers/{contactId}': may('payments.read', ({ shop, params, query }) =>
      storeCreditOf(shop, params.contactId, query.invoiceId),
    ),
    // No cash leaves: whoever may take the goods back may keep their worth for the next bill.
    'POST /store-credit/credit-notes/{id}/keep': may(
      ['billing.refund', 'billing.adjust'],
      ({ shop, params, body }) => {
        const { amountPaise } = body(z.object({ amountPaise: paise.min(1).nullish() }))
        keepCredit(shop, creditNotes(shop).get(params.id), amountPaise)
      },
    ),
    'POST /store-credit/apply': may('payments.write', ({ shop, body }) => {
      const { invoiceId, amountPaise } = body(
        z.object({ invoiceId: z.string(), amountPaise: paise.min(1).nullish() }),
      )
      spendCredit(shop, invoiceId, amountPaise)
    }),
  },

  deeds: {
    'kept money as store credit': ['POST /store-credit/credit-notes/{id}/keep'],
    'used store credit on a bill': ['POST /store-credit/apply'],
  },
})
