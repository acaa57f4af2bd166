import type { SaleBills } from '#/books/reports/client'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '#server/frame/shop'
import { billsOfDays, textOf } from '../../books/bills'
import { vouchersOfTypes } from '../../books/books'
import type { Days } from '../../books/voucher'
import { figuresOf } from '../../figures/figures'
import { leftOnBills } from '../../figures/leftOnBills'

/** More rows than this nobody reads on a phone, and a year's would take it half a minute to draw. */
const MOST = 1000

/** Every bill and return of some days, the oldest first; the total is the sales of these days. */
export function saleBills(shop: Shop, days: Days): SaleBills {
  const notes = vouchersOfTypes(shop, days, ['credit-note', 'sales-debit-note']).map(
    ({ type, day, number, partyName, amountPaise }) => ({
      date: day,
      number,
      customer: partyName,
      balancePaise: null,
      kind: type === 'credit-note' ? ('return' as const) : ('bill' as const),
      totalPaise: type === 'credit-note' ? 0 - amountPaise : amountPaise,
    }),
  )
  const sold = [...billsOfDays(shop, days).take(MOST + 1)]
  const leftOn = leftOnBills(shop, sold)
  const bills = sold.map((bill) => ({
    date: indiaDay(bill.invoiceDate),
    kind: 'bill' as const,
    number: bill.invoiceNumber,
    customer: textOf(bill.buyerSnapshot['displayName']),
    totalPaise: bill.totalPaise,
    balancePaise: leftOn(bill),
  }))
  const rows = [...bills, ...notes].toSorted((a, b) =>
    a.date === b.date ? 0 : a.date < b.date ? -1 : 1,
  )
  return {
    rows: rows.slice(0, MOST),
    truncated: rows.length > MOST,
    totalPaise: figuresOf(shop, days).salesPaise,
  }
}
