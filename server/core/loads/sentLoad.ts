/*
 * Shapes stored loads for the screens: a short form for lists, a detail for one load, and a
 * summary by truck and day. Totals, status and commission are worked out at reading, so they
 * follow later changes to the challan or returns. The detail extends the short form, and the truck
 * summary uses the same totals over the lines of several loads.
 */
import { lineSubtotalPaise } from '#/billing/units'
import type {
  LoadDetail,
  LoadKind,
  LoadTotals,
  MfgLoad,
  MfgLoadLine,
  PackKind,
  TruckDay,
} from '#/desks/loads/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { sentChallan } from '../challans/challans'
import { threeDecimals } from '../factory/quantities'
import { commissionOf } from './brokers'
import { challanOf, type Load, type LoadLine, loads, nameOf, statusOf, sumIfKnown } from './loads'

/**
 * Quantity times rate as it stands, with no GST taken out, so it can differ from the base of the
 * commission.
 */
const valueOf = ({ ratePaise, millis }: LoadLine): number | null =>
  ratePaise === null ? null : lineSubtotalPaise(millis, ratePaise)

function totalsOf(lines: readonly LoadLine[]): LoadTotals {
  const packs = (kind: PackKind) =>
    lines.reduce((sum, one) => sum + (one.packKind === kind ? (one.packCount ?? 0) : 0), 0)
  // Pallets come from two places: goods packed as pallets and pallets under other packs. A line of
  // 4 pallets and one of 40 cartons on 2 pallets make 6. A single missing rate leaves the value
  // null.
  return {
    cartons: packs('CARTON'),
    pallets: lines.reduce((sum, one) => sum + (one.palletCount ?? 0), packs('PALLET')),
    drums: packs('DRUM'),
    bags: packs('BAG'),
    boxes: packs('BOX'),
    valuePaise: sumIfKnown(lines.map(valueOf)),
  }
}

export const sentLoad = (shop: Shop, load: Saved<Load>): MfgLoad => ({
  id: load.id,
  number: load.number,
  kind: load.kind,
  customerName: nameOf(shop, load.contactId),
  loadedOn: load.loadedOn,
  truckNo: load.truckNo,
  totals: totalsOf(load.lines),
  status: statusOf(shop, load),
  certificateNo: load.certificateNo,
  hazardNote: load.hazardNote,
})

export function loadDetail(shop: Shop, id: string): LoadDetail {
  const load = loads(shop).get(id)
  const { brokerContactId } = load
  const challan = challanOf(shop, load)
  // Challan and bill are null while no challan stands, also after it was cancelled. Commission is
  // worked out just for a load with a broker.
  return {
    ...sentLoad(shop, load),
    driverName: load.driverName,
    challanId: challan?.id ?? null,
    challanNumber: challan?.challanNumber ?? null,
    invoiceId: challan && (sentChallan(shop.whole, challan).invoice?.id ?? null),
    ewayBillNumber: load.ewayBillNumber,
    safetySheetRef: load.safetySheetRef,
    notes: load.notes,
    brokerName: brokerContactId && nameOf(shop, brokerContactId),
    brokerBps: load.brokerBps,
    commissionPaise: brokerContactId ? commissionOf(shop, load).commissionPaise : null,
    brokerPaidOn: load.brokerPaidOn,
    cancelReason: load.cancelReason,
    lines: load.lines.map((line): MfgLoadLine => {
      // Product id and rate are taken out of the line, and its worth is sent instead.
      const { productId: _product, ratePaise: _rate, millis, ...packed } = line
      return { ...packed, quantity: threeDecimals(millis), valuePaise: valueOf(line) }
    }),
  }
}

/** What each truck took on each day, the newest first. */
export function truckDays(shop: Shop, kind: LoadKind, { from, to }: Days): TruckDay[] {
  // Both ends of the period count. Loads that are open as well as dispatched stay in; cancelled
  // ones do not.
  const standing = loads(shop)
    .list({ where: { kind }, newestFirst: true })
    .filter(
      ({ loadedOn, cancelReason }) => cancelReason === null && loadedOn >= from && loadedOn <= to,
    )
  // Loads of one day without a truck number share one entry.
  const trucks = Map.groupBy(standing, (load) => `${load.loadedOn} ${load.truckNo ?? ''}`)
  // The driver is the first one named, starting from the newest load. The sort keeps the order of
  // equal days, so trucks of one day stay newest first.
  return [...trucks.values()]
    .map((all): TruckDay => ({
      day: all[0]?.loadedOn ?? '',
      truckNo: all[0]?.truckNo ?? '',
      driverName: all.find(({ driverName }) => driverName)?.driverName ?? null,
      totals: totalsOf(all.flatMap(({ lines }) => lines)),
      loads: all.map(({ id, number, contactId }) => ({
        id,
        number,
        customerName: nameOf(shop, contactId),
      })),
    }))
    .toSorted((a, b) => b.day.localeCompare(a.day))
}
