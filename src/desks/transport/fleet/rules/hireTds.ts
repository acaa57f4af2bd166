/*
 * Two tables of sentences about the tax kept back on a lorry's hire: the first explains the rate
 * applied or why there is none, the second says why an entry cannot stand.
 */
import { trk } from '#/i18n/tr'

/** What the server says of the tax on a lorry's hire; the screen translates it. */
export const HIRE_NOTES = {
  declared: trk('No TDS: the owner gave a 194C(6) declaration with his PAN.'),
  payer: trk(
    'No TDS: a person or HUF not under tax audit keeps back none on hire. Above ₹50 lakh a year to one owner, ask your CA (194M).',
  ),
  small: trk('No TDS: not above ₹30,000 for this hire, nor ₹1,00,000 in the year.'),
  noPan: trk('TDS is 20%: the owner gave no PAN.'),
  person: trk('TDS is 1%: the owner is a person or HUF.'),
  company: trk('TDS is 2%: the owner is a firm or company.'),
  noPanYear: trk(
    'TDS is 20%, as the owner gave no PAN. It includes his earlier hire of this year.',
  ),
  personYear: trk('TDS is 1% of the hire, and of his earlier hire of this year that had none.'),
  companyYear: trk('TDS is 2% of the hire, and of their earlier hire of this year that had none.'),
} as const

/**
 * By the wording of the last one, an advance is held against the hire less TDS: on a hire of
 * ₹50,000 at 2% the owner gets ₹49,000, so ₹49,500 is too much.
 */
export const HIRE_PROBLEMS = {
  pan: trk('The PAN is not complete: it looks like ABCDE1234F.'),
  declaration: trk('A 194C(6) declaration counts only with the PAN of the owner.'),
  advance: trk('The advance is more than the owner gets after TDS.'),
} as const
