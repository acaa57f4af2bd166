/*
 * Prints the loading list of one load as rows of label and value, with the hazard note at the top
 * and a cancel reason at the bottom. It reads the load twice, once as the finished detail and once
 * as stored.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import type { Shop } from '../../frame/shop'
import { threeDecimals } from '../factory/quantities'
import { deskSlip } from '../papers/deskSlip'
import { loads, packingOf } from './loads'
import { loadDetail } from './sentLoad'

/** The driver's list: what is on the truck, and what is dangerous about it. */
export function loadingList(shop: Shop, id: string, { tr }: PaperLanguage): Response {
  const load = loadDetail(shop, id)
  // The stored lines are needed because packingOf works on them, and the detail has already turned
  // millis into text.
  const { kind, lines } = loads(shop).get(id)
  // Null as soon as one line has no rate, so no partial value is printed.
  const { valuePaise } = load.totals
  // A line without any packing shows just the product name, as empty parts are dropped before
  // joining.
  return deskSlip(shop, `${tr('Loading list')} ${load.number}`, [
    [tr('Hazardous goods'), load.hazardNote],
    [tr('Customer'), load.customerName],
    [tr('Date'), dayDigits(load.loadedOn)],
    [tr('Truck'), load.truckNo],
    [tr('Driver'), load.driverName],
    [tr('Delivery challan'), load.challanNumber],
    [tr('E-way bill'), load.ewayBillNumber],
    [tr('Test certificate'), load.certificateNo],
    [tr('Safety sheet'), load.safetySheetRef],
    ...lines.map(
      (one) =>
        [
          [one.productName, packingOf(kind, one)].filter(Boolean).join(', '),
          `${threeDecimals(one.millis)} ${one.unit}`,
        ] as const,
    ),
    [tr('Value'), valuePaise === null ? null : formatPaise(valuePaise)],
    [tr('Note'), load.notes],
    [tr('Cancelled'), load.cancelReason],
  ])
}
