import { z } from 'zod'
import { changeDraft, createDraft, issueBill, stockChecks } from '../../core/bills/bills'
import { billInput } from '../../core/bills/input'
import { priceBill } from '../../core/bills/price'
import { area } from '../../frame/area'

const issueTerms = z.object({
  godownId: z.string().nullish(),
  roundOffPaise: z.int().nullish(),
  offline: z.object({ sequence: z.int().min(1), number: z.string() }).nullish(),
})

export const answers = area({
  answers: {
    'POST /invoices': ({ shop, body }) => createDraft(shop, body(billInput)),
    'PATCH /invoices/{id}': ({ shop, params, body }) =>
      changeDraft(shop, params.id, body(billInput.partial())),
    'POST /invoices/{id}/issue': ({ shop, params, body }) =>
      issueBill(shop, params.id, body(issueTerms)),

    'POST /invoices/preview': ({ shop, body }) => {
      const priced = priceBill(shop, body(billInput))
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

    // No return is filed on this server, so that no day lies in a closed period.
    'GET /invoices/date-check': () => ({ warning: null }),
  },
})
