import { trk } from '#/i18n/tr'

/** The outside systems that the server must be registered with before it can use them for a shop. */
export const REGISTRATION_FAMILIES = [
  'einvoice',
  'gstfiling',
  'gstin',
  'sms',
  'whatsapp',
  'collect',
  'girvi',
] as const

export type RegistrationFamily = (typeof REGISTRATION_FAMILIES)[number]
export type RegistrationFlags = Readonly<Record<RegistrationFamily, boolean>>

export const AFTER_REGISTRATION = trk('Available after registration')

/** Only a plain true opens a service: anything else would offer what the server refuses. */
export function parseRegistration(value: unknown): RegistrationFlags {
  const given = new Map(Object.entries(value && typeof value === 'object' ? value : {}))
  const isOpen = (family: RegistrationFamily) => given.get(family) === true
  return {
    einvoice: isOpen('einvoice'),
    gstfiling: isOpen('gstfiling'),
    gstin: isOpen('gstin'),
    sms: isOpen('sms'),
    whatsapp: isOpen('whatsapp'),
    collect: isOpen('collect'),
    girvi: isOpen('girvi'),
  }
}

export const ALL_OFF: RegistrationFlags = parseRegistration(null)
