import type { BusinessChange, BusinessProfile } from './businessProfile'

/** The boxes of a shop's registration and size. */
export interface RegistrationForm {
  registrationType: string
  turnover: string
  highest: string
  exemptClass: string
}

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
})

/** "0.4" or "12.5"; an empty box states none. */
export const isCroreText = (text: string): boolean => /^(\d{1,4}(\.\d{1,2})?)?$/.test(text.trim())

const croreOf = (text: string): number | null => (text.trim() ? Number(text) : null)

/** Only what differs: another device may have changed the rest since. */
export function registrationChange(
  profile: BusinessProfile,
  typed: RegistrationForm,
): BusinessChange {
  const saved = registrationFormOf(profile)
  const differs = (key: keyof RegistrationForm) => typed[key].trim() !== saved[key]
  return {
    ...(differs('registrationType') && {
      registrationType: typed.registrationType as NonNullable<BusinessChange['registrationType']>,
    }),
    ...(differs('turnover') && { aatoCrore: croreOf(typed.turnover) }),
    ...(differs('highest') && { eInvoiceHighestCrore: croreOf(typed.highest) }),
    ...(differs('exemptClass') && {
      eInvoiceExemptClass: (typed.exemptClass || null) as NonNullable<
        BusinessChange['eInvoiceExemptClass']
      > | null,
    }),
  }
}
