import type { DistributorTerms } from '#/documents/purchases/suppliers/client'
import { openPurchases } from '../../core/purchases/bills'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/** Of the newest bill on which this distributor sent this item. */
function lastTerms(shop: Shop, contactId: string, productId: string): DistributorTerms | null {
  for (const bill of openPurchases(shop)) {
    const line =
      bill.contactId === contactId && bill.lines.find((one) => one.productId === productId)
    if (!line) continue
    const { schemeText, discountBps, ptrPaise, ptsPaise } = line
    const { billDate: fromDate, cashDiscountBps } = bill
    return { fromDate, schemeText, discountBps, ptrPaise, ptsPaise, cashDiscountBps }
  }
  return null
}

export const answers = area({
  module: 'purchases',
  answers: {
    'GET /pharmacy/distributor-terms': may('purchases.read', ({ shop, query }) => ({
      terms: lastTerms(shop, query.contactId ?? '', query.productId ?? ''),
    })),
  },
})
