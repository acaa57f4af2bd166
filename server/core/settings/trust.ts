/*
 * Reads and saves a shop's trust switches in one record under the shop's id; a switch that the
 * record lacks shows its value from START_TRUST.
 */
import type { TrustSettings } from '#/auth/client'
import type { Shop } from '../../frame/shop'

export const START_TRUST: TrustSettings = {
  requireOwnerTwoStep: false,
  requireEditReason: false,
  requireCancelReason: false,
  requirePinToEdit: false,
  pinAlsoForOwner: false,
  alertOwnerOnChange: true,
}

export const trustSettingsOf = (shop: Shop): TrustSettings => ({
  ...START_TRUST,
  ...shop.records<TrustSettings>('trust').find(shop.id),
})

export const saveTrustSettings = (shop: Shop, changes: Partial<TrustSettings>): TrustSettings => ({
  ...trustSettingsOf(shop),
  ...shop.records<TrustSettings>('trust').put(shop.id, changes, START_TRUST),
})
