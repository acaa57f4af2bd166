import { trk } from '#/i18n/tr'

/** What the notices say that they use of a person. */
export const PERSONAL_DATA = {
  name: trk('Name'),
  phone: trk('Phone number'),
  email: trk('Email'),
  records: trk('The shop’s records'),
  voice: trk('Voice recordings'),
  photos: trk('Photos of documents'),
  questions: trk('Questions to the guide'),
} as const
