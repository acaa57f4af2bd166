import { tr, trk } from '#/i18n/tr'

/** How a payment can be recorded. The labels are shown through `tr`. */
export const PAYMENT_MODES = [
  { id: 'CASH', label: trk('Cash') },
  { id: 'UPI', label: trk('UPI') },
  { id: 'BANK', label: trk('Bank') },
  { id: 'CHEQUE', label: trk('Cheque') },
  { id: 'CARD', label: trk('Card') },
  { id: 'OTHER', label: trk('Other') },
] as const

export type PaymentMode = (typeof PAYMENT_MODES)[number]['id']

/** How money came, in the user's language; a way that this build does not know stays as it is. */
export function modeWord(source: string): string {
  const mode = PAYMENT_MODES.find(({ id }) => id === source)
  return mode ? tr(mode.label) : source
}

/** Which fields a mode asks for. */
export const modeNeeds = (
  mode: string,
): { account: boolean; reference: boolean; chequeDate: boolean } => ({
  account: mode !== 'CASH',
  reference: mode !== 'CASH',
  chequeDate: mode === 'CHEQUE',
})

/** Why the server thinks that a payment is for a bill; an unknown reason is shown as it is. */
export const REASON_TEXT: Readonly<Record<string, string>> = {
  amount_matches_balance_due: trk('Amount matches what is due'),
  partial_amount_possible: trk('Could be a part payment'),
  reference_mentions_invoice_number: trk('Reference names this bill'),
}
