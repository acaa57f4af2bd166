import { indiaDay } from '#/billing/indiaDay'
import { paysGstItself } from '#/desks/transport/rules/freightGst'
import type { Shop } from '../../frame/shop'
import { businessOf, hasNoGst } from '../business/business'
import type { ServiceItem } from '../items/items'
import { fiscalYearOf } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { FREIGHT_BPS, freightService, ownFreightBps } from './freightService'
import type { ReceiptInput } from './lorryReceipts'

type Parties = Pick<
  ReceiptInput,
  'billTo' | 'gstPaidBy' | 'consignorContactId' | 'consigneeContactId'
>

const hasGstin = (shop: Shop, id: string): boolean => Boolean(contacts(shop).get(id).gstin?.trim())

export const billedPartyOf = (lr: Parties): string =>
  lr.billTo === 'CONSIGNOR' ? lr.consignorContactId : lr.consigneeContactId

/** Whether the party pays the tax to the government itself. */
export const isReverse = (shop: Shop, lr: Parties): boolean =>
  paysGstItself(lr, (party) =>
    hasGstin(shop, party === 'CONSIGNOR' ? lr.consignorContactId : lr.consigneeContactId),
  )

/**
 * Carrying goods is supplied to a registered party where that is registered, as every service; to any other
 * where the goods were handed over, wherever the party lives.
 */
export function placeOfFreight(
  shop: Shop,
  lr: Parties,
  contactId = billedPartyOf(lr),
): string | null {
  if (hasGstin(shop, contactId)) return null
  return contacts(shop).get(lr.consignorContactId).stateCode || businessOf(shop).stateCode || null
}

/** Until the shop has chosen a rate, its service's own holds, and decides on its credit too. */
export function freightRateBps(shop: Shop, service: ServiceItem | null, reverse: boolean): number {
  const own = ownFreightBps(shop, service)
  if (own === 0) return 0
  // A party that pays the tax itself pays the lower rate.
  if (reverse) return FREIGHT_BPS.withoutCredit
  const { itcScheme } = businessOf(shop)
  if (!itcScheme) return own
  return itcScheme === 'WITH_ITC' ? FREIGHT_BPS.withCredit : FREIGHT_BPS.withoutCredit
}

/** What the law has an agency write on each bill on which it charges the tax by its own choice. */
export function forwardChargeTerms(shop: Shop): string | null {
  const { gtaForwardCharge, registrationType } = businessOf(shop)
  if (!gtaForwardCharge || hasNoGst(registrationType)) return null
  const year = fiscalYearOf(indiaDay(shop.madeAt()))
  return `Declaration (Annexure III): I/we have taken registration under the CGST Act, 2017 and have exercised the option to pay tax on services of GTA in relation to transport of goods supplied by us during the Financial Year ${year} under forward charge.`
}

/** What a bill carries that a party does not pay the tax of; for the phone, which tells it before there is one. */
export function usualFreightBps(shop: Shop): number {
  const { registrationType, industryType } = businessOf(shop)
  return industryType === 'transport' && registrationType === 'regular'
    ? freightRateBps(shop, freightService(shop), false)
    : 0
}
