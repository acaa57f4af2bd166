import { trk } from '#/i18n/tr'

/** Whoever need not make e-invoices, whatever their turnover. Shown by `tr`. */
export const EINVOICE_EXEMPT_CLASSES = [
  ['BANK_INSURER_NBFC', trk('Bank, insurer or NBFC')],
  ['GTA', trk('Goods transport agency')],
  ['PASSENGER_TRANSPORT', trk('Passenger transport')],
  ['MULTIPLEX', trk('Multiplex cinema')],
  ['SEZ_UNIT', trk('SEZ unit')],
  ['GOVERNMENT', trk('Government or local authority')],
] as const

export type EinvoiceExemptClass = (typeof EINVOICE_EXEMPT_CLASSES)[number][0]

/** Shown by `tr`. */
export const AATO_BRACKET_LABEL = {
  UP_TO_1_5_CR: trk('Up to ₹1.5 crore'),
  UP_TO_5_CR: trk('₹1.5 – 5 crore'),
  ABOVE_5_CR: trk('Above ₹5 crore'),
} as const

/** What the server makes of the shop's registration and turnover. */
export interface GstProfile {
  aatoBracket?: keyof typeof AATO_BRACKET_LABEL | null
  aatoCrore?: number | null
  eInvoiceMandatory?: boolean | null
  /** The highest turnover of any year: once above ₹5 crore, e-invoices stay. */
  eInvoiceHighestCrore?: number | null
  eInvoiceExemptClass?: EinvoiceExemptClass | null
  qrmpEligible?: boolean | null
  compositionEligible?: boolean | null
  hsnDigits?: number | null
  returns: readonly string[]
}
