import { trk } from '#/i18n/tr'

/** Why a line of a toll or fuel statement stays out; the screen translates it. */
export const STATEMENT_FAULTS = {
  date: trk('The date cannot be read.'),
  vehicle: trk('This vehicle is not on your list.'),
  amount: trk('The amount cannot be read.'),
  litres: trk('The litres cannot be read.'),
  credit: trk('This is money put in, not spent.'),
  known: trk('It is in the register already.'),
} as const
