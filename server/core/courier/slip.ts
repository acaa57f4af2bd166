/*
 * Prints one parcel's consignment slip. The parcel record gives the freight and the cash on
 * delivery fee, the shop's settings say how GST and rounding apply to them, and deskSlip turns the
 * labelled rows into the response. Nothing is stored here.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { codFeeOf, payWithGst } from '#/desks/transport/courier/rules/parcel'
import { weightWords } from '#/trade/rules/typedUnits'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { preferencesOf } from '../settings/preferences'
import { deskSlip } from '../papers/deskSlip'
import { parcels } from './parcels'

/**
 * Empty strings drop out along with null and undefined, so a missing phone leaves no stray comma:
 * 'Asha', null, '560001' gives 'Asha, 560001'.
 */
const joined = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(', ')

/** Travels with the parcel, and stays with its sender. */
export function courierSlip(shop: Shop, id: string, { tr }: PaperLanguage): Response {
  const parcel = parcels(shop).get(id)
  const { codPaise, consigneePhone, consigneeAddress, consigneePincode } = parcel
  const codFeePaise = codFeeOf(parcel)
  const { priceIncludesTaxDefault, invoiceRoundOffEnabled } = preferencesOf(shop)
  // An unset preference falls to a different side for each: prices count as without GST unless the
  // setting is exactly true, and the total is rounded unless it is exactly false.
  const toPay = payWithGst([parcel.freightPaise, codFeePaise], {
    chargesGst: chargesGst(shop),
    includesGst: priceIncludesTaxDefault === true,
    roundsOff: invoiceRoundOffEnabled !== false,
  })
  // The GST row shows the whole total, not the tax.
  return deskSlip(shop, tr('Consignment slip'), [
    [tr('Number'), parcel.number],
    [tr('Date'), dayDigits(parcel.bookedOn)],
    [tr('Company AWB'), parcel.partnerAwb],
    [tr('Sender'), joined(parcel.consignorName, parcel.consignorPhone)],
    [
      tr('Receiver'),
      joined(parcel.consigneeName, consigneePhone, consigneeAddress, consigneePincode),
    ],
    [tr('Zone'), parcel.zone],
    [tr('Weight'), weightWords(parcel.weightGrams)],
    [tr('Pieces'), String(parcel.pieces)],
    [tr('Contents'), parcel.contents],
    [tr('Freight'), formatPaise(parcel.freightPaise)],
    [tr('Cash on delivery fee'), codFeePaise > 0 ? formatPaise(codFeePaise) : null],
    [tr('With GST'), toPay.gstPaise > 0 ? formatPaise(toPay.totalPaise) : null],
    [tr('Cash to collect'), codPaise > 0 ? formatPaise(codPaise) : tr('None: prepaid')],
  ])
}
