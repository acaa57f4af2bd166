import { cleanRegNo } from '#/billing/marginScheme'
import { indiaDay } from '#/billing/indiaDay'
import type { Shop } from '../../frame/shop'
import { takenBackOf } from '../bills/takenBack'
import { mayBeCredited } from '../bills/worthOf'
import { billsHaving, EVER_SOLD, fieldOf, type TradeBill } from '../reports/trade/billFacts'

/** A bill that names the vehicle that it is for. */
export interface Visit {
  regNo: string
  bill: TradeBill
  day: string
  km: number | null
  nextOn: string | null
  nextKm: number | null
}

export const numberOf = (bill: TradeBill, field: string): number | null => {
  const value = Number(fieldOf(bill, field).replace(/\D/g, ''))
  return value > 0 ? value : null
}

/** Every visit of every vehicle, the earliest first; a draft is one that is not over yet. */
export function visits(shop: Shop, withDrafts = false): Visit[] {
  return billsHaving(shop, 'vehicleRegNo', [], [...EVER_SOLD, ...(withDrafts ? ['DRAFT'] : [])])
    .toReversed()
    .flatMap((bill) => {
      const regNo = cleanRegNo(fieldOf(bill, 'vehicleRegNo'))
      // One that was credited in full was written for the wrong vehicle, or its work was never done.
      if (!regNo || (mayBeCredited(bill) && takenBackOf(shop, bill)().isAll)) return []
      return {
        regNo,
        bill,
        day: indiaDay(bill.invoiceDate),
        km: numberOf(bill, 'kmReading'),
        nextOn: fieldOf(bill, 'nextServiceDate').slice(0, 10) || null,
        nextKm: numberOf(bill, 'nextServiceKm'),
      }
    })
    .toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
}
