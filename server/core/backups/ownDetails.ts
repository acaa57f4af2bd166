import type { Business } from '../business/business'

/** Who opens a shop is asked for none of this, and types it on "Your business" later. */
const TYPED_LATER = [
  'address',
  'place',
  'pincode',
  'phone',
  'email',
  'pan',
  'fssaiNumber',
  'drugLicenseNumber',
  'udyamNumber',
  'fertiliserLicenceNo',
  'pesticideLicenceNo',
  'seedLicenceNo',
  'barMode',
  'roomsCount',
  'ownLorries',
  'hiddenModules',
] as const satisfies (keyof Business)[]

/** What holds for the GSTIN: whether its bills bear GST, which returns it owes, and what it may claim. */
const OF_REGISTRATION = [
  'registrationType',
  'gstRegisteredOn',
  'gstFilingFrequency',
  'gtaForwardCharge',
  'gtaOptionDate',
  'itcScheme',
  'compositionRateBps',
  'compositionLapsedOn',
  'restrictedMaker',
  'ruleOverrides',
  'overrideReasons',
  'aatoCrore',
  'eInvoiceHighestCrore',
  'eInvoiceExemptClass',
  'annualReturnFiled',
  'formerGst',
  'firstRegisteredOn',
] as const satisfies (keyof Business)[]

type Values = Readonly<Record<string, unknown>>

/** As a shop is opened. */
const isUntold = (value: unknown): boolean =>
  value == null ||
  value === false ||
  value === 'regular' ||
  (Array.isArray(value) && value.length === 0)

/** What a copy knows of the business on which nobody has said anything in the next shop. */
export function detailsNotTold(here: Values, before: Values): Values {
  // Who has changed the scheme since knows better than the copy.
  const isSameGst = here['gstin'] === before['gstin'] && isUntold(here['formerSchemes'])
  const fields = [...TYPED_LATER, ...(isSameGst ? OF_REGISTRATION : [])]
  return Object.fromEntries(
    fields
      .filter((field) => isUntold(here[field]) && !isUntold(before[field]))
      // The parts of an address belong together.
      .filter((field) => !here['address'] || (field !== 'place' && field !== 'pincode'))
      .map((field) => [field, before[field]]),
  )
}
