import { isIntraStateSupply } from '#/billing/placeOfSupply'
import type { Shop } from '../../frame/shop'
import type { BillLine } from '../bills/price'
import { businessOf } from '../business/business'
import { contacts } from '../parties/parties'
import { SERVED } from '../restaurant/dishRates'
import type { AdvanceFor } from './advances'

/** Whether the seller and this customer are in one state. */
export function isInState(shop: Shop, contactId: string): boolean {
  const buyer = contacts(shop).get(contactId)
  const { stateCode } = businessOf(shop)
  return isIntraStateSupply(stateCode, buyer.stateCode ?? stateCode, null)
}

/**
 * An advance for goods bears no tax, one for a service has it inside. Food that is served makes a service of all that
 * comes with it: a few bottles of water would otherwise take the tax off a whole wedding.
 */
export function takenForLines(
  shop: Shop,
  contactId: string,
  lines: readonly Pick<BillLine, 'serviceItemId' | 'hsnCode' | 'gstRateBps'>[],
): AdvanceFor {
  const services = lines.filter(
    ({ serviceItemId, hsnCode }) => serviceItemId || hsnCode.startsWith('99'),
  )
  const isAllService =
    services.length === lines.length || lines.some(({ hsnCode }) => SERVED.test(hsnCode))
  return {
    kind: isAllService ? 'SERVICES' : 'GOODS',
    gstRateBps: Math.max(0, ...services.map(({ gstRateBps }) => gstRateBps)),
    intraState: isInState(shop, contactId),
    reviewText:
      services.length > 0 && !isAllService
        ? 'This order has goods and services. Ask your CA how much of the advance is for the services.'
        : null,
  }
}
