import { z } from 'zod'
import { indiaDay } from '../../../src/billing/indiaDay'
import {
  bills,
  changeDraft,
  createDraft,
  issueBill,
  isWhole,
  stockChecks,
} from '../../core/bills/bills'
import { soldBy } from '../../core/bills/asPrinted'
import { editIssued } from '../../core/bills/edit'
import { billInput } from '../../core/bills/input'
import { priceBill } from '../../core/bills/price'
import { instalmentsOf } from '../../core/bills/instalments'
import { confirmedReason } from '../../core/confirmed'
import { noteVersion, versionsOf } from '../../core/history'
import { checkOffersLeft } from '../../core/offers'
import { area } from '../../frame/area'

const issueTerms = z.object({
  godownId: z.string().nullish(),
  roundOffPaise: z.int().nullish(),
  offline: z
    .object({ sequence: z.int().min(1), number: z.string(), soldBy: soldBy.nullish() })
    .nullish(),
})

export const answers = area({
  answers: {
    'POST /invoices': ({ shop, body }) => createDraft(shop, body(billInput)),
    'PATCH /invoices/{id}': (call) => {
      const { shop, params, body } = call
      const changes = body(billInput.partial())
      const before = bills(shop).get(params.id)
      // A phone that sends a whole bill takes it for a draft: it is told that the bill is issued.
      if (before.status !== 'ISSUED' || isWhole(changes)) {
        return changeDraft(shop, before.id, changes)
      }
      const reason = confirmedReason(call, 'edit')
      const after = editIssued(shop, before.id, changes)
      noteVersion(call, 'invoice', 'edit', after, { before, reason })
      return after
    },
    'POST /invoices/{id}/issue': (call) => {
      const bill = issueBill(call.shop, call.params.id, call.body(issueTerms))
      noteVersion(call, 'invoice', 'original', bill)
      return bill
    },

    'POST /invoices/preview': ({ shop, body }) => {
      const input = body(billInput)
      const priced = priceBill(shop, input)
      checkOffersLeft(shop, input)
      return {
        interState: priced.interState,
        placeOfSupplyStateCode: priced.placeOfSupplyStateCode,
        lines: priced.lines.map((line, index) => ({
          index,
          quantity: line.quantity,
          unitPricePaise: line.unitPricePaise,
          lineTotalPaise: line.lineTotalPaise,
        })),
        totals: priced.figures,
        checks: { stock: stockChecks(shop, priced) },
      }
    },

    // No desk of this server takes money before there is a bill.
    'GET /invoices/{id}/advance': ({ shop, params }) => {
      bills(shop).get(params.id)
      return { advance: null }
    },
    'GET /instalments/invoice/{id}': ({ shop, params }) =>
      instalmentsOf(bills(shop).get(params.id), indiaDay(shop.db.now())),
    'GET /trust/history/{kind}/{id}': ({ shop, params }) => ({
      versions: versionsOf(shop, params.kind, params.id),
    }),

    // No return is filed on this server, so that no day lies in a closed period.
    'GET /invoices/date-check': () => ({ warning: null }),
  },
})
