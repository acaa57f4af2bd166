/*
 * Gathers the H1 sales and purchases of a month and adds them up for each medicine. Both loops
 * write into the same map through `sumOf`, so a medicine that was bought but not sold still gets a
 * total, with no bills.
 */
import type { H1Total, SaleRow } from '#/desks/retail/pharmacy/rules/registerRows'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { signedQuantity } from '../stock/stock'
import { scheduledPurchases } from './scheduledPurchases'
import { scheduledSales, sentSale } from './scheduledSales'

interface Sum {
  drug: string
  soldMillis: number
  boughtMillis: number
  bills: Set<string>
}

/** The Schedule H1 medicines of a month: every sale, and what each medicine comes to. */
export function h1Return(shop: Shop, month: Days): { sales: SaleRow[]; totals: H1Total[] } {
  // Held in an array because the sales are gone through twice: for the sums and for the rows sent.
  const sales = [...scheduledSales(shop, month, ['H1'])]
  const sums = new Map<string, Sum>()
  // Lines without a product are summed under the drug's name. The name met first for a key is the
  // one shown.
  const sumOf = (productId: string | null, drug: string): Sum => {
    const key = productId ?? drug
    const sum = sums.get(key) ?? { drug, soldMillis: 0, boughtMillis: 0, bills: new Set() }
    sums.set(key, sum)
    return sum
  }
  for (const { productId, drug, millis, invoiceId } of sales) {
    const sum = sumOf(productId, drug)
    sum.soldMillis += millis
    // A set, so that two lines of one medicine on the same bill count as one bill.
    sum.bills.add(invoiceId)
  }
  for (const { productId, drug, millis } of scheduledPurchases(shop, month, ['H1'])) {
    sumOf(productId, drug).boughtMillis += millis
  }
  return {
    sales: sales.map(sentSale),
    totals: [...sums.values()]
      .map(({ drug, soldMillis, boughtMillis, bills }) => ({
        drug,
        sold: signedQuantity(soldMillis),
        bills: bills.size,
        purchased: signedQuantity(boughtMillis),
      }))
      .toSorted((a, b) => a.drug.localeCompare(b.drug, 'en')),
  }
}
