import { isIsoDate } from '#/billing/calendarDay'
import { trk } from '#/i18n/tr'
import type { BusinessChange, BusinessProfile } from './businessProfile'

/** What becomes of the prices of a shop that begins to charge GST. */
export const GST_IN_PRICES = [
  [true, trk('Yes, customers pay the same')],
  [false, trk('No, GST comes on top')],
] as const

/** The boxes of a shop's registration and size. */
export interface RegistrationForm {
  registrationType: string
  turnover: string
  highest: string
  exemptClass: string
  /** Asked only of a shop that begins to charge GST. */
  isGstInPrices: boolean
  /** The first day of GST, asked of a shop that has none. */
  gstDay: string
}

/** The day on which GST began in India. */
const FIRST_DAY = '2017-07-01'

export const isGstDay = (day: string): boolean => isIsoDate(day) && day >= FIRST_DAY

const croreText = (crore: number | null | undefined): string => (crore == null ? '' : String(crore))

export const registrationFormOf = ({
  registrationType,
  aatoCrore,
  gstProfile,
}: BusinessProfile): RegistrationForm => ({
  registrationType: registrationType ?? 'regular',
  turnover: croreText(aatoCrore),
  highest: croreText(gstProfile?.eInvoiceHighestCrore),
  exemptClass: gstProfile?.eInvoiceExemptClass ?? '',
  isGstInPrices: true,
  gstDay: '',
})

/** "0.4" or "12.5"; an empty box states none. */
export const isCroreText = (text: string): boolean => /^(\d{1,4}(\.\d{1,2})?)?$/.test(text.trim())

const croreOf = (text: string): number | null => (text.trim() ? Number(text) : null)

/** Whether bills with GST follow on those without it. */
export const beginsToCharge = (
  { registrationType }: BusinessProfile,
  typed: RegistrationForm,
): boolean =>
  typed.registrationType === 'regular' &&
  (registrationType === 'composition' || registrationType === 'unregistered')

/** Whether the shop has no GST until then. */
export const beginsGst = (
  { registrationType }: BusinessProfile,
  typed: Pick<RegistrationForm, 'registrationType'>,
): boolean => registrationType === 'unregistered' && typed.registrationType !== registrationType

/** Only what differs: another device may have changed the rest since. */
export function registrationChange(
  profile: BusinessProfile,
  typed: RegistrationForm,
): BusinessChange {
  const saved = registrationFormOf(profile)
  const differs = (key: Exclude<keyof RegistrationForm, 'isGstInPrices' | 'gstDay'>) =>
    typed[key].trim() !== saved[key]
  return {
    ...(differs('registrationType') && {
      registrationType: typed.registrationType as NonNullable<BusinessChange['registrationType']>,
    }),
    ...(beginsGst(profile, typed) && { gstRegisteredOn: typed.gstDay }),
    ...(beginsToCharge(profile, typed) && { pricesIncludeGst: typed.isGstInPrices }),
    ...(differs('turnover') && { aatoCrore: croreOf(typed.turnover) }),
    ...(differs('highest') && { eInvoiceHighestCrore: croreOf(typed.highest) }),
    ...(differs('exemptClass') && {
      eInvoiceExemptClass: (typed.exemptClass || null) as NonNullable<
        BusinessChange['eInvoiceExemptClass']
      > | null,
    }),
  }
}
