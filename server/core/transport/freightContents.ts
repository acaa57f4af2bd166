import { dayLabel } from '#/billing/upcomingRate'
import { CHARGE_KEYS } from '#/desks/transport/rules/lorryReceipt'
import { CHARGE_WORDS } from '#/desks/transport/rules/lrWords'
import { normVehicleNo } from '#/settings/business/documents/rules/categories'
import type { Shop } from '../../frame/shop'
import { draftOf } from '../bills/bills'
import { contacts } from '../parties/parties'
import { billInputOf, type Contents, type DeskLine } from '../deskBills/contents'
import { freightService } from './freightService'
import {
  billedPartyOf,
  forwardChargeTerms,
  freightRateBps,
  isReverse,
  placeOfFreight,
} from './freightTax'
import type { ReceiptInput } from './lorryReceipts'

export const ORIGIN = 'FREIGHT'

const FREIGHT_SAC = '996511'
/** All that a bill's line takes. */
const LONGEST_TEXT = 500
/** The bill's fields for places are shorter than a receipt's. */
const LONGEST_PLACE = 40

/** Also one that is just being written. */
type Booked = ReceiptInput & { id: string; number: string }

/** The lorry that carried all of it, as a transporter's tax invoice has to say; null for several, or none. */
function lorryOf(receipts: readonly Booked[]): string | null {
  const numbers = new Set(receipts.map(({ vehicleNo }) => normVehicleNo(vehicleNo ?? '')))
  return numbers.size === 1 ? (receipts[0]?.vehicleNo ?? null) : null
}

/** What a transporter's tax invoice has to name, and the day by which the customer knows the load. */
function loadOf(shop: Shop, lr: Booked, lorry: string | null): string {
  const nameOf = (id: string) => contacts(shop.whole).get(id).displayName
  return [
    lr.goodsDescription,
    `Consignor ${nameOf(lr.consignorContactId)}`,
    `Consignee ${nameOf(lr.consigneeContactId)}`,
    !lorry && lr.vehicleNo,
    dayLabel(lr.lrDate),
  ]
    .filter(Boolean)
    .join(' · ')
}

function linesOf(shop: Shop, lr: Booked, reverse: boolean, lorry: string | null): DeskLine[] {
  const service = freightService(shop)
  const taxed = {
    of: lr.id,
    quantity: '1',
    priceIncludesTax: false,
    gstRateBps: freightRateBps(shop, service, reverse),
  }
  const tradeFields = {
    lrNo: lr.number,
    ...(lr.weightKg && { loadWeight: `${lr.weightKg} kg` }),
    fromPlace: lr.fromPlace.slice(0, LONGEST_PLACE),
    toPlace: lr.toPlace.slice(0, LONGEST_PLACE),
  }
  const freight = {
    ...(service ? { serviceItemId: service.id } : { hsnCode: FREIGHT_SAC }),
    description: `${service ? '' : 'Freight · '}${loadOf(shop, lr, lorry)}`.slice(0, LONGEST_TEXT),
  }
  const sac = service?.sacCode ?? FREIGHT_SAC
  // They are part of carrying the goods, and taxed as that is.
  const charges = CHARGE_KEYS.flatMap((key) => {
    const unitPricePaise = lr[key]
    if (!unitPricePaise) return []
    const note = key === 'otherChargePaise' && lr.otherChargeNote
    const description = note || CHARGE_WORDS[key]
    return { ...taxed, unitPricePaise, description, hsnCode: sac, tradeFields: { lrNo: lr.number } }
  })
  return [{ ...taxed, ...freight, unitPricePaise: lr.freightPaise, tradeFields }, ...charges]
}

/** What a freight bill says of some receipts of one party. */
export function freightContents(shop: Shop, receipts: readonly [Booked, ...Booked[]]): Contents {
  const [first] = receipts
  const reverse = isReverse(shop, first)
  const vehicleNumber = lorryOf(receipts)
  const lines = receipts.flatMap((lr) => linesOf(shop, lr, reverse, vehicleNumber))
  const reverseCharge = reverse && lines.some(({ gstRateBps }) => gstRateBps)
  return {
    contactId: billedPartyOf(first),
    reverseCharge,
    vehicleNumber,
    lines,
    terms: reverseCharge ? null : forwardChargeTerms(shop),
  }
}

/** What the bill of one receipt comes to: whoever pays at booking pays that, with the GST on it. */
export function billedPaise(shop: Shop, lr: Booked): number {
  const placeOfSupplyStateCode = placeOfFreight(shop, lr)
  const contents = { ...freightContents(shop, [lr]), placeOfSupplyStateCode }
  return draftOf(shop, billInputOf(shop, ORIGIN, contents)).totalPaise
}
