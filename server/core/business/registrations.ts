import {
  ALL_OFF,
  AFTER_REGISTRATION,
  parseRegistration,
  type RegistrationFamily,
  type RegistrationFlags,
} from '#/growth/rules/registration'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const kept = (shop: Shop) => shop.records<RegistrationFlags>('registration')

/** The outside systems that this server stands in for: a demo shop has those that somebody answers for. */
export const registrationsOf = (shop: Shop): RegistrationFlags =>
  parseRegistration(kept(shop).find(shop.id))

export function setRegistered(shop: Shop, family: RegistrationFamily, isOpen = true): void {
  kept(shop).put(shop.id, { [family]: isOpen }, ALL_OFF)
}

export function needsRegistration(shop: Shop, family: RegistrationFamily): void {
  if (!registrationsOf(shop)[family]) {
    refuse(409, 'AVAILABLE_AFTER_REGISTRATION', AFTER_REGISTRATION)
  }
}
