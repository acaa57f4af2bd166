import { billedAlready, beforeIssue } from '../../core/bills/billedAlready'
import { bills } from '../../core/bills/bills'
import { challans } from '../../core/challans/challans'
import { orders } from '../../core/orders/salesOrders'
import { quotations } from '../../core/quotations/quotations'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'

/** Asked right before something is billed: it tells whether that has reached a bill on another way. */
export const answers = area({
  answers: {
    'GET /estimates/{id}/billed-already': may('billing.read', ({ shop, params }) => {
      const { estimateDate: since, ...offer } = quotations(shop).get(params.id)
      return billedAlready(shop, { ...offer, since, origin: 'QUOTATION' })
    }),
    'GET /sales-orders/{id}/billed-already': may('billing.read', ({ shop, params }) => {
      const { orderDate: since, ...order } = orders(shop).get(params.id)
      return billedAlready(shop, { ...order, since, origin: 'SALES_ORDER' })
    }),
    'GET /delivery-challans/{id}/billed-already': may('billing.read', ({ shop, params }) => {
      const { dispatchedAt, createdAt, ...challan } = challans(shop).get(params.id)
      const since = dispatchedAt ?? createdAt
      return billedAlready(shop, { ...challan, since, origin: 'CHALLAN' })
    }),
    'GET /invoices/{id}/billed-already': may('billing.read', ({ shop, params }) =>
      beforeIssue(shop, bills(shop).get(params.id)),
    ),
  },
})
