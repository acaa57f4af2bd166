/*
 * Decides whether and where a customer can be reached on a channel. addressOf turns contact
 * details into an address or null, and whyNotTo builds on it to give a reason code, or null when
 * nothing stands in the way.
 */
import type { MessageChannel } from '#/money/messaging/client'
import { waNumber } from '#/money/rules/waNumber'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import { consentOn } from './contactConsents'
import { preferencesOf } from './preferences'
import { messagingOf } from './settings'

const INDIAN_MOBILE = /^91[6-9]\d{9}$/

/** A mobile number that the shop messages; those abroad only when it wants to, and written as such. */
function mobileOf(phone: string | null | undefined, foreignNumbers: boolean): string | null {
  const number = waNumber(phone)
  const isAbroad = phone?.trim().startsWith('+') && !phone.trim().startsWith('+91')
  // Without a leading plus a number is held to the Indian pattern, whatever the setting for
  // foreign numbers says.
  if (!number || (isAbroad ? !foreignNumbers : !INDIAN_MOBILE.test(number))) return null
  return `+${number}`
}

export function addressOf(
  shop: Shop,
  { phone, email }: { phone?: string | null | undefined; email?: string | null | undefined },
  channel: MessageChannel,
): string | null {
  if (channel === 'email') return email?.trim() || null
  return mobileOf(phone, messagingOf(shop).foreignNumbers)
}

/** Why a customer is not written to on a channel; null when he may be. */
export function whyNotTo(
  shop: Shop,
  contact: Saved<Contact>,
  channel: MessageChannel,
  asksForMoney: boolean,
): string | null {
  if (!contact.isActive) return 'suppressed'
  const consent = consentOn(shop, contact.id, channel)
  // Opting out stops every kind of message, while a missing consent matters only where money is
  // asked for and the shop requires consent.
  if (consent === 'opted_out') return 'opted_out'
  if (!addressOf(shop, contact, channel)) {
    return channel === 'email' ? 'no_email_on_party' : 'no_phone_on_party'
  }
  const mustAgree = asksForMoney && preferencesOf(shop).customerReminderConsentRequired
  if (!mustAgree || consent === 'granted') return null
  // A consent that exists but is neither granted nor opted out is told apart from none at all.
  return consent ? 'consent_not_granted' : 'no_consent_record'
}
