/*
 * Works out from a shop's registration, trade and turnover which GST rules hold for it. All is
 * derived from the facts passed in, so nothing is read or saved here. An unset turnover gives null
 * in the answers that need it, while the list of returns takes it as zero.
 */
import type { GstProfile } from '#/settings/business/rules/gstProfile'
import type { Business } from './business'

const COMPOSITION_CRORE = 1.5
const SMALL_CRORE = 5
const ANNUAL_RETURN_CRORE = 2

type Facts = Pick<
  Business,
  'registrationType' | 'industryType' | 'aatoCrore' | 'eInvoiceHighestCrore' | 'eInvoiceExemptClass'
>

export const isOverComposition = ({ aatoCrore }: Facts): boolean =>
  (aatoCrore ?? 0) > COMPOSITION_CRORE

function bracketOf(crore: number): GstProfile['aatoBracket'] {
  // A limit belongs to the bracket below it: exactly 1.5 gives UP_TO_1_5_CR, exactly 5 gives
  // UP_TO_5_CR, and 5.01 gives ABOVE_5_CR.
  if (crore <= COMPOSITION_CRORE) return 'UP_TO_1_5_CR'
  return crore <= SMALL_CRORE ? 'UP_TO_5_CR' : 'ABOVE_5_CR'
}

function returnsOf(registrationType: Facts['registrationType'], crore: number): string[] {
  if (registrationType === 'unregistered') return []
  if (registrationType === 'composition') return ['CMP-08', 'GSTR-4']
  return ['GSTR-1', 'GSTR-3B', ...(crore > ANNUAL_RETURN_CRORE ? ['GSTR-9'] : [])]
}

/** What follows from a shop's registration and size. */
export function gstProfileOf(facts: Facts): GstProfile {
  const { registrationType, industryType, aatoCrore, eInvoiceHighestCrore } = facts
  const crore = aatoCrore ?? null
  const highest = Math.max(crore ?? 0, eInvoiceHighestCrore ?? 0)
  const chargesGst = registrationType !== 'unregistered' && registrationType !== 'composition'
  // A high year settles e-invoicing even while the turnover is unset: with a highest of 6 the
  // answer is known, with a highest of 4 it stays null.
  const isKnown = crore !== null || highest > SMALL_CRORE
  return {
    aatoCrore: crore,
    aatoBracket: crore === null ? null : bracketOf(crore),
    // One year above the limit is enough for good.
    eInvoiceMandatory: isKnown
      ? chargesGst && highest > SMALL_CRORE && !facts.eInvoiceExemptClass
      : null,
    eInvoiceHighestCrore: eInvoiceHighestCrore ?? null,
    eInvoiceExemptClass: facts.eInvoiceExemptClass ?? null,
    qrmpEligible: crore === null ? null : chargesGst && crore <= SMALL_CRORE,
    compositionEligible:
      industryType === 'transport' ? false : crore === null ? null : crore <= COMPOSITION_CRORE,
    hsnDigits: crore === null ? null : crore > SMALL_CRORE ? 6 : 4,
    returns: returnsOf(registrationType, crore ?? 0),
  }
}
