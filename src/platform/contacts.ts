import { requireOptionalNativeModule } from 'expo'
import type { PhoneContact } from './contacts.types'

export type { PhoneContact }

/** Whether this build can open the phone's address book. Nothing is asked of the user. */
export const phoneContactsAvailable = (): boolean =>
  requireOptionalNativeModule('ExpoContactsNext') !== null

/** As it is dialled: digits, and a plus before them. */
const dialled = (number: string): string => number.replace(/[^\d+]/g, '').replace(/(?!^)\+/g, '')

/** One contact that the user picks; null when they do not, or do not allow it. */
export async function pickPhoneContact(): Promise<PhoneContact | null> {
  if (!phoneContactsAvailable()) return null
  // Loaded without its native half it would throw.
  const { Contact, ContactField, requestPermissionsAsync } = await import('expo-contacts')
  const { granted } = await requestPermissionsAsync()
  const picked = granted ? await Contact.presentPicker() : null
  if (!picked) return null
  const { fullName, givenName, familyName, phones } = await picked.getDetails([
    ContactField.FULL_NAME,
    ContactField.GIVEN_NAME,
    ContactField.FAMILY_NAME,
    ContactField.PHONES,
  ])
  const number = phones.find((phone) => phone.number)?.number ?? ''
  return {
    name: fullName || [givenName, familyName].filter(Boolean).join(' '),
    phone: dialled(number),
  }
}
