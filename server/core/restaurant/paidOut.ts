import { appName } from '#/desks/restaurant/rules/deliveryApps'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tradeViewOf } from '../settings/tradeViewOf'
import { type DeliveryApp, deliveryApps } from './deliveryApps'

/** The apps whose payouts whoever asks can write down, with the commission that they have kept. */
export const appsPayingOut = (shop: Shop): DeliveryApp[] =>
  shop.can('finance.write') && tradeViewOf(shop).prefOn('order.aggregators')
    ? deliveryApps(shop.whole).list({ where: { isActive: true } })
    : []

/** The app that is billed under the name of a party. */
export const appBehind = (shop: Shop, contactId: string | null): DeliveryApp | undefined =>
  contactId === null ? undefined : appsPayingOut(shop).find((app) => app.contactId === contactId)

/**
 * As a payment like any other, what the app has kept of its bills would stay owed for ever. What a phone has written down
 * already did come.
 */
export function checkNoPayout(shop: Shop, contactId: string | null): void {
  if (shop.hasWaited || shop.recordedAt() !== null) return
  const app = appBehind(shop, contactId)
  if (!app) return
  const name = appName(app.platform, [app], 'The app')
  refuse(
    409,
    'APP_PAYOUT',
    `${name} keeps its commission. Take the money under Set up tables, "Record a payout": that settles its bills in full.`,
  )
}
