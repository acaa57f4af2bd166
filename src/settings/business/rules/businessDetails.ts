/*
 * Carries the business details between the saved record and the text boxes of the form. detailsOf
 * fills the boxes, detailProblem judges one box, and detailsChange works out what to send. Both of
 * the latter compare the typed text with the record after tidying the two in the same way, so they
 * agree on what counts as changed.
 */
import { isIsoDate } from '#/billing/calendarDay'
import { fssaiNumberOk } from '#/billing/fssai'
import { stateOfGstin } from '#/billing/placeOfSupply'
import { taxIdProblem } from '#/billing/taxId'
import { trk } from '#/i18n/tr'
import type { BusinessChange, BusinessProfile } from './businessProfile'
import { LICENCES } from './licences'
import { isPan, panMatchesGstin } from './panOfGstin'

/**
 * Takes capitals only, so text must be tidied before it is tested, as detailProblem does.
 */
export const UDYAM_RE = /^UDYAM-[A-Z]{2}-\d{2}-\d{7}$/

export const DAY_EXAMPLE_WORDS = trk('Dates should look like 2026-09-20.')

/** The details of a business as they stand in the boxes of its form. */
export interface BusinessDetails {
  tradeName: string
  phone: string
  email: string
  line1: string
  line2: string
  city: string
  state: string
  pincode: string
  gstin: string
  pan: string
  gstRegisteredOn: string
  gstFilingFrequency: string
  udyamNumber: string
  drugLicenseNumber: string
  fssaiNumber: string
  fertiliserLicenceNo: string
  pesticideLicenceNo: string
  seedLicenceNo: string
}

export type DetailKey = keyof BusinessDetails

/**
 * Their letters are raised before comparing, checking and sending, so typing them in small letters
 * is no change.
 */
const CAPITALS: ReadonlySet<DetailKey> = new Set(['gstin', 'pan', 'udyamNumber'])

/**
 * Turns whatever the record lacks into '', as each box holds a string. The registration date is
 * cut to its day: '2026-03-15T00:00:00Z' becomes '2026-03-15', the form that is checked and
 * compared.
 */
export function detailsOf(profile: BusinessProfile): BusinessDetails {
  const { address } = profile
  return {
    tradeName: profile.tradeName ?? '',
    phone: address?.phone ?? '',
    email: address?.email ?? '',
    line1: address?.line1 ?? '',
    line2: address?.line2 ?? '',
    city: address?.city ?? '',
    state: address?.state ?? '',
    pincode: profile.pincode ?? '',
    gstin: profile.gstin ?? '',
    pan: profile.pan ?? '',
    gstRegisteredOn: (profile.gstRegisteredOn ?? '').slice(0, 10),
    gstFilingFrequency: profile.gstFilingFrequency ?? '',
    udyamNumber: profile.udyamNumber ?? '',
    drugLicenseNumber: profile.drugLicenseNumber ?? '',
    fssaiNumber: profile.fssaiNumber ?? '',
    fertiliserLicenceNo: profile.fertiliserLicenceNo ?? '',
    pesticideLicenceNo: profile.pesticideLicenceNo ?? '',
    seedLicenceNo: profile.seedLicenceNo ?? '',
  }
}

/**
 * Works on a copy, so the text in the boxes stays as it was typed.
 */
function tidied(typed: BusinessDetails): BusinessDetails {
  const tidy = { ...typed }
  for (const key of Object.keys(typed) as DetailKey[]) {
    tidy[key] = CAPITALS.has(key) ? typed[key].trim().toUpperCase() : typed[key].trim()
  }
  return tidy
}

/** Sent even when they were emptied. */
const PLAIN = [
  'tradeName',
  'phone',
  'email',
  'udyamNumber',
  'gstRegisteredOn',
  ...LICENCES.map(({ key }) => key),
] as const satisfies readonly DetailKey[]

/** The registration and the place can be corrected, never taken away. */
const NEVER_EMPTY = ['pan', 'pincode', 'gstFilingFrequency'] as const satisfies readonly DetailKey[]

const ADDRESS_LINES = ['line1', 'line2', 'city', 'state'] as const satisfies readonly DetailKey[]

/** What was typed and differs from the record; nothing in it when nothing does. */
export function detailsChange(profile: BusinessProfile, typed: BusinessDetails): BusinessChange {
  // The record is tidied too; otherwise a stray space in a saved value would be sent as a change
  // that nobody made.
  const saved = tidied(detailsOf(profile))
  const now = tidied(typed)
  const differs = (key: DetailKey) => now[key] !== saved[key]
  const { gstin, line1, line2, city, state, pincode, phone, email } = now
  const stateCode = stateOfGstin(gstin)
  // An emptied email goes out as '', while an emptied PAN is dropped and the saved one stays.
  const given = [...PLAIN.filter(differs), ...NEVER_EMPTY.filter((key) => now[key] && differs(key))]
  // A GSTIN is sent only when filled in, with its state code if one is found. A change to one
  // address line sends the whole address, with the PIN code, phone and email as they now stand; a
  // new PIN code alone goes out by itself. Parts that do not apply spread as nothing.
  return {
    ...Object.fromEntries(given.map((key) => [key, now[key]])),
    ...(gstin && differs('gstin') && { gstin, ...(stateCode && { stateCode }) }),
    ...(ADDRESS_LINES.some(differs) && {
      address: {
        line1,
        line2,
        city,
        state,
        pincode,
        ...(phone && { phone }),
        ...(email && { email }),
      },
    }),
  }
}

/**
 * Each check may count on tidied text and a filled box of its own, because detailProblem deals
 * with empty ones first. It gets all the details, as the PAN must be held against the GSTIN. A box
 * without an entry, such as the phone, is never stopped.
 */
const CHECKS: Partial<Record<DetailKey, (details: BusinessDetails) => string | null>> = {
  fssaiNumber: ({ fssaiNumber }) =>
    fssaiNumberOk(fssaiNumber) ? null : trk('An FSSAI number has 14 digits.'),
  gstin: ({ gstin }) => taxIdProblem(gstin),
  pan: ({ pan, gstin }) => {
    if (!isPan(pan)) return trk('A PAN looks like ABCDE1234F.')
    return panMatchesGstin(pan, gstin) ? null : trk('This is not the PAN that your GSTIN carries.')
  },
  gstRegisteredOn: ({ gstRegisteredOn }) => (isIsoDate(gstRegisteredOn) ? null : DAY_EXAMPLE_WORDS),
  udyamNumber: ({ udyamNumber }) =>
    UDYAM_RE.test(udyamNumber) ? null : trk('A Udyam number looks like UDYAM-GJ-01-0012345.'),
  // The first digit cannot be 0: 388001 passes, 038800 does not.
  pincode: ({ pincode }) => (/^[1-9]\d{5}$/.test(pincode) ? null : trk('A PIN code has 6 digits.')),
  email: ({ email }) =>
    /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)
      ? null
      : trk('That does not look like an email address.'),
}

/** What is wrong with a box. What the record has already is let through: it blocks no other change. */
export function detailProblem(
  profile: BusinessProfile,
  typed: BusinessDetails,
  key: DetailKey,
): string | null {
  const now = tidied(typed)
  // Emptying a box is not a mistake here; detailsChange decides whether the empty value is sent.
  if (now[key] === '' || now[key] === tidied(detailsOf(profile))[key]) return null
  return CHECKS[key]?.(now) ?? null
}
