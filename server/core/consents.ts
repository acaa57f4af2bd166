import type { Shop } from '../frame/shop'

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

export function keepConsent(shop: Shop, userId: string, code: string, granted: boolean): void {
  const consent = { userId, code, granted, noticeVersion: NOTICE_VERSION }
  shop.records<Consent>('consent').put(`${userId}:${code}`, consent, consent)
}
