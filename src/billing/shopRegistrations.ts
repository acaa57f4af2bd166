import { trk } from '../i18n/tr'
import type { SellerRecord } from './sellerProfile'

/** What is printed on bills beside the GSTIN, in the order in which it is printed. */
const REGISTRATIONS = [
  ['Udyam', 'udyamNumber'],
  ['D.L. No.', 'drugLicenseNumber'],
  ['FSSAI', 'fssaiNumber'],
  ['Fert. Lic.', 'fertiliserLicenceNo'],
  ['Pest. Lic.', 'pesticideLicenceNo'],
  ['Seed Lic.', 'seedLicenceNo'],
] as const satisfies [string, keyof SellerRecord][]

/** The licence record that can be made of a registration. */
export const REGISTRATION_KIND: Readonly<
  Partial<Record<(typeof REGISTRATIONS)[number][0], { category: string; name: string }>>
> = {
  FSSAI: { category: 'FSSAI', name: trk('FSSAI licence') },
  'D.L. No.': { category: 'DRUG_LICENSE', name: trk('Drug licence') },
}

export const tellsRegistrations = (business: SellerRecord): boolean =>
  REGISTRATIONS.some(([, key]) => key in business)

export const shopRegistrations = (business: SellerRecord | null | undefined): [string, string][] =>
  REGISTRATIONS.flatMap(([label, key]): [string, string][] => {
    const number: unknown = business?.[key]
    return typeof number === 'string' && number.trim() ? [[label, number.trim()]] : []
  })
