import { trk } from '#/i18n/tr'

/** What a person can ask of a shop that keeps their data, by its code, as `typeLabel` writes it. */
export const REQUEST_TYPES = {
  'data-access': trk('Data access'),
  'data-correction': trk('Data correction'),
  'data-deletion': trk('Data deletion'),
  'consent-withdrawal': trk('Consent withdrawal'),
  complaint: trk('Complaint'),
} as const

export type RequestType = keyof typeof REQUEST_TYPES
