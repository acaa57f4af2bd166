import type { FreightServiceChoice } from '#/desks/transport/client'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type ServiceItem, services } from '../items/items'

interface Choice {
  serviceItemId: string | null
}

const choices = (shop: Shop) => shop.records<Choice>('freightService')

/** Carriage of goods, and the code that a transport agency bills it by. */
const isFreight = ({ sacCode, isActive }: ServiceItem): boolean =>
  isActive && /^(9965|9967$|996791$)/.test(sacCode)

const freightServices = (shop: Shop): Saved<ServiceItem>[] =>
  services(shop).list().filter(isFreight)

const chosenIn = (shop: Shop, usable: readonly Saved<ServiceItem>[]) => {
  const { serviceItemId = null } = choices(shop).find(shop.id) ?? {}
  return usable.find(({ id }) => id === serviceItemId) ?? null
}

export function freightChoice(shop: Shop): FreightServiceChoice {
  const items = freightServices(shop)
  return {
    items: items.map(({ id, name, sacCode }) => ({ id, name, sacCode })),
    serviceItemId: chosenIn(shop, items)?.id ?? null,
  }
}

export function chooseFreight(shop: Shop, serviceItemId: string | null): FreightServiceChoice {
  if (serviceItemId && !freightServices(shop).some(({ id }) => id === serviceItemId)) {
    refuse(404, 'NOT_FOUND', 'Service not found')
  }
  choices(shop).put(shop.id, { serviceItemId }, { serviceItemId })
  return freightChoice(shop)
}

/** What a transport agency's freight bears, by whether it takes credit. */
export const FREIGHT_BPS = { withoutCredit: 500, withCredit: 1800 }

/** What freight bills are made with: the chosen one, or the oldest; none in a shop that has not named any. */
export function freightService(shop: Shop): Saved<ServiceItem> | null {
  const items = freightServices(shop)
  return chosenIn(shop, items) ?? items[0] ?? null
}

/** The rate that the service itself says. Goods such as milk and grain are carried without tax. */
export function ownFreightBps(
  shop: Shop,
  service: ServiceItem | null = freightService(shop),
): number {
  return service?.isGstExempt ? 0 : (service?.defaultGstRateBps ?? FREIGHT_BPS.withoutCredit)
}
