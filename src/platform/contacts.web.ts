import type { PhoneContact } from './contacts.types'

export type { PhoneContact }

/** A browser has no address book. */
export const phoneContactsAvailable = (): boolean => false
export const pickPhoneContact = async (): Promise<PhoneContact | null> => null
