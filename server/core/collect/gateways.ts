import type { GatewayId } from '#/growth/rules/gatewayWords'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** A shop's own account at a payment gateway. Its keys stay here and are never given out. */
export interface Gateway {
  provider: GatewayId
  mode: 'live' | 'test'
  keyIdMasked: string
  /** It makes the shop's payment links. */
  isActive: boolean
  lastTestOk: boolean | null
}

export const gateways = (shop: Shop) => shop.records<Gateway>('paymentGateway', 'Gateway')

const settingOf = ({ provider, mode, keyIdMasked, isActive, lastTestOk }: Gateway) => ({
  provider,
  connected: true,
  mode,
  keyIdMasked,
  isActive,
  lastTestOk,
  lastTestMessage: null,
  // Links are paid on this server's own page, so that nobody has to tell it of them.
  webhookUrl: null,
  webhookEvents: [],
})

export const gatewaySettings = (shop: Shop) => gateways(shop).list().map(settingOf)

const connected = (shop: Shop, provider: string): Saved<Gateway> =>
  gateways(shop)
    .list()
    .find((gateway) => gateway.provider === provider) ??
  refuse(404, 'NOT_CONNECTED', 'This payment gateway is not connected.')

/** Its stand-in on this server knows every key that it gave. */
export function testGateway(shop: Shop, provider: string) {
  const { id } = connected(shop, provider)
  return settingOf(gateways(shop).change(id, { lastTestOk: true }))
}

export function activateGateway(shop: Shop, provider: string) {
  const chosen = connected(shop, provider)
  if (!chosen.lastTestOk) refuse(409, 'NOT_TESTED', 'Test the keys of this gateway first.')
  for (const { id } of gateways(shop).list({ where: { isActive: true } })) {
    gateways(shop).change(id, { isActive: false })
  }
  return settingOf(gateways(shop).change(chosen.id, { isActive: true }))
}

export const removeGateway = (shop: Shop, provider: string): void =>
  gateways(shop).remove(connected(shop, provider).id)

export const activeGateway = (shop: Shop): Gateway =>
  gateways(shop).list({ where: { isActive: true } })[0] ??
  refuse(409, 'NO_GATEWAY', 'No payment gateway makes links for your shop yet.')
