import type { Shop } from '../frame/shop'

/** What the whole shop must do before a finished bill changes. */
export interface TrustSettings {
  requireOwnerTwoStep: boolean
  requireEditReason: boolean
  requireCancelReason: boolean
  requirePinToEdit: boolean
  pinAlsoForOwner: boolean
  alertOwnerOnChange: boolean
}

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

export const saveTrustSettings = (shop: Shop, changes: Partial<TrustSettings>): TrustSettings => ({
  ...trustSettingsOf(shop),
  ...shop.records<TrustSettings>('trust').put(shop.id, changes, START),
})
