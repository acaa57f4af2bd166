import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { codFeeOf, payWithGst } from '#/desks/transport/courier/rules/parcel'
import { weightWords } from '#/trade/rules/typedUnits'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { preferencesOf } from '../settings/preferences'
import { deskSlip } from '../papers/deskSlip'
import { parcels } from './parcels'

const joined = (...parts: (string | null | undefined)[]): string => parts.filter(Boolean).join(', ')

/** Travels with the parcel, and stays with its sender. */
export function courierSlip(shop: Shop, id: string): Response {
  const parcel = parcels(shop).get(id)
  const { codPaise, consigneePhone, consigneeAddress, consigneePincode } = parcel
  const codFeePaise = codFeeOf(parcel)
  const { priceIncludesTaxDefault, invoiceRoundOffEnabled } = preferencesOf(shop)
  const toPay = payWithGst([parcel.freightPaise, codFeePaise], {
    chargesGst: chargesGst(shop),
    includesGst: priceIncludesTaxDefault === true,
    roundsOff: invoiceRoundOffEnabled !== false,
  })
  return deskSlip(shop, 'Consignment slip', [
    ['Number', parcel.number],
    ['Date', dayDigits(parcel.bookedOn)],
    ['Company AWB', parcel.partnerAwb],
    ['From', joined(parcel.consignorName, parcel.consignorPhone)],
    ['To', joined(parcel.consigneeName, consigneePhone, consigneeAddress, consigneePincode)],
    ['Zone', parcel.zone],
    ['Weight', weightWords(parcel.weightGrams)],
    ['Pieces', String(parcel.pieces)],
    ['Contents', parcel.contents],
    ['Freight', formatPaise(parcel.freightPaise)],
    ['Cash on delivery fee', codFeePaise > 0 ? formatPaise(codFeePaise) : null],
    ['With GST', toPay.gstPaise > 0 ? formatPaise(toPay.totalPaise) : null],
    ['Cash to collect', codPaise > 0 ? formatPaise(codPaise) : 'None: prepaid'],
  ])
}
