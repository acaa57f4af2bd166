import { trk } from '#/i18n/tr'

/** Why an entry of the books may be a line of the bank's. */
export const MATCH_REASONS = {
  amount: trk('Same amount'),
  reference: trk('Same reference'),
  party: trk('Names the same party'),
  /** Where nothing but the sum and the day speaks for a party. */
  unnamed: trk('Check the name'),
  day: trk('Same day'),
  close: trk('A few days apart'),
  batch: trk('Adds up to one day’s payments'),
} as const
