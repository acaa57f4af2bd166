import type { Shop } from '../../frame/shop'
import { billsOfDays, linesOf } from '../books/bills'
import { BILL } from '../books/heads'
import { inMonths } from '../books/keptMonths'
import type { Asked, Days, Sold } from '../books/voucher'
import { products, services } from '../items/items'
import { rateOfDay } from '../rates/rateChanges'

interface OfItem extends Pick<Sold, 'productId' | 'serviceItemId' | 'isExempt'> {
  netPaise: number
}

/** A line without an item is taxed, and an older one does not say what its item was. */
function isExemptOn(shop: Shop, day: string): (line: Omit<OfItem, 'netPaise'>) => boolean {
  return ({ isExempt, productId, serviceItemId }) => {
    if (isExempt !== undefined) return isExempt
    const item = productId
      ? products(shop).find(productId)
      : serviceItemId
        ? services(shop).find(serviceItemId)
        : null
    return item !== null && rateOfDay(shop, item, day) === 0
  }
}

/** What may have been exempt on some bills, in one row for all that say so and one for each item of the others. */
function maybeExempt(shop: Shop, asked: Asked): OfItem[] {
  const rows = new Map<string, OfItem>()
  for (const bill of billsOfDays(shop, asked)) {
    for (const { isExempt, productId, serviceItemId, netPaise } of linesOf(bill)) {
      const key = isExempt ? '' : (productId ?? serviceItemId)
      if (isExempt === false || key === null) continue
      const row = rows.get(key)
      if (row) row.netPaise += netPaise
      else if (isExempt) {
        rows.set(key, { isExempt, productId: null, serviceItemId: null, netPaise })
      } else rows.set(key, { productId, serviceItemId, netPaise })
    }
  }
  return [...rows.values()]
}

/**
 * What was sold on some days without GST would have borne none anywhere: milk, and not soap. Home asks for it, so that
 * whole months are kept.
 * @param notes what was credited and charged since
 */
export function exemptSales(shop: Shop, days: Days, notes: readonly Sold[]): number {
  const isExempt = isExemptOn(shop, days.to)
  const sold = inMonths(shop, { ...days, asDated: true }, 'all', {
    heads: BILL,
    name: 'exempt',
    read: (asked) => maybeExempt(shop, asked),
  })
  return [...sold, ...notes].reduce((sum, line) => sum + (isExempt(line) ? line.netPaise : 0), 0)
}
