import { trk } from '#/i18n/tr'

/** Why an entry of the books may be a line of the bank's. */
export const MATCH_REASONS = {
  amount: trk('Same amount'),
  reference: trk('Same reference'),
  party: trk('Names the same party'),
  day: trk('Same day'),
  close: trk('A few days apart'),
  batch: trk('Adds up to one day’s payments'),
} as const
