/*
 * Reads and saves a shop's trust settings, kept as one record under the shop's own id, with START
 * standing in for what was not saved.
 */
import type { TrustSettings } from '#/auth/client'
import type { Shop } from '../frame/shop'

const START: TrustSettings = {
  requireOwnerTwoStep: false,
  requireEditReason: false,
  requireCancelReason: false,
  requirePinToEdit: false,
  pinAlsoForOwner: false,
  alertOwnerOnChange: true,
}

export const trustSettingsOf = (shop: Shop): TrustSettings => ({
  ...START,
  ...shop.records<TrustSettings>('trust').find(shop.id),
})

/**
 * The saved record is spread last, so its values win over those read before it.
 */
export const saveTrustSettings = (shop: Shop, changes: Partial<TrustSettings>): TrustSettings => ({
  ...trustSettingsOf(shop),
  ...shop.records<TrustSettings>('trust').put(shop.id, changes, START),
})
