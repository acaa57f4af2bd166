import { refuse } from '../frame/refusal'
import type { Shop } from '../frame/shop'

// It lies outside the folders because programs beside this project, which ask the guide, import it from here.

/** The version of the notices that people agree to now. */
export const NOTICE_VERSION = '2.1'

interface Consent {
  userId: string
  code: string
  granted: boolean
  noticeVersion: string
}

export const consentsOf = (shop: Shop, userId: string): Consent[] =>
  shop.records<Consent>('consent').list({ where: { userId } })

export function keepConsent(
  shop: Shop,
  userId: string,
  code: string,
  granted: boolean,
  noticeVersion = NOTICE_VERSION,
): void {
  const consent = { userId, code, granted, noticeVersion }
  shop.records<Consent>('consent').put(`${userId}:${code}`, consent, consent)
}

/** Nothing is read from a picture before the member has agreed to the present notice. */
export function checkAiConsent(shop: Shop, userId: string): void {
  const isAgreed = consentsOf(shop, userId).some(
    ({ code, granted, noticeVersion }) =>
      code === 'AI_PROCESSING' && granted && noticeVersion === NOTICE_VERSION,
  )
  if (!isAgreed) {
    refuse(
      403,
      'AI_CONSENT',
      'Allow AI processing first, under Menu, Settings, My Account, Privacy. Nothing was read.',
    )
  }
}
