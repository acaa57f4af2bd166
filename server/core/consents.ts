import { refuse } from '../frame/refusal'
import type { Saved } from '../frame/records'
import type { Shop } from '../frame/shop'

// It lies outside the folders because programs beside this project, which ask the guide, import it from here.

/** The version of the notices that people agree to now. */
export const NOTICE_VERSION = '2.1'

interface Answer {
  granted: boolean
  noticeVersion: string
}

interface Consent extends Answer {
  userId: string
  code: string
  /** All that the person has ever said to it, the oldest first. */
  answers?: readonly (Answer & { at: string })[]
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
  const consents = shop.records<Consent>('consent')
  const id = `${userId}:${code}`
  const before = consents.find(id)
  const answer = { granted, noticeVersion }
  const consent: Consent = {
    userId,
    code,
    ...answer,
    answers: [...(before ? answersIn(before) : []), { ...answer, at: shop.db.stamp() }],
  }
  consents.put(id, consent, consent)
}

/** Of older servers only the last one is known. */
const answersIn = ({ answers, granted, noticeVersion, updatedAt: at }: Saved<Consent>) =>
  answers ?? [{ granted, noticeVersion, at }]

/** Who agreed to what, and when, for whoever has to prove it. */
export const allAnswers = (shop: Shop) =>
  shop
    .records<Consent>('consent')
    .list()
    .map((consent) => ({
      userId: consent.userId,
      code: consent.code,
      answers: answersIn(consent),
    }))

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
