import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { threeDecimals } from '../factory/quantities'
import { deskSlip } from '../papers/deskSlip'
import { loads, packingOf } from './loads'
import { loadDetail } from './sentLoad'

/** The driver's list: what is on the truck, and what is dangerous about it. */
export function loadingList(shop: Shop, id: string): Response {
  const load = loadDetail(shop, id)
  const { kind, lines } = loads(shop).get(id)
  const { valuePaise } = load.totals
  return deskSlip(shop, `Loading list ${load.number}`, [
    ['Hazardous goods', load.hazardNote],
    ['Customer', load.customerName],
    ['Date', dayDigits(load.loadedOn)],
    ['Truck', load.truckNo],
    ['Driver', load.driverName],
    ['Delivery challan', load.challanNumber],
    ['E-way bill', load.ewayBillNumber],
    ['Test certificate', load.certificateNo],
    ['Safety sheet', load.safetySheetRef],
    ...lines.map(
      (one) =>
        [
          [one.productName, packingOf(kind, one)].filter(Boolean).join(', '),
          `${threeDecimals(one.millis)} ${one.unit}`,
        ] as const,
    ),
    ['Value', valuePaise === null ? null : formatPaise(valuePaise)],
    ['Note', load.notes],
    ['Cancelled', load.cancelReason],
  ])
}
