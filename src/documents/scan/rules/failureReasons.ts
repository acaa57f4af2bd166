import { trk } from '#/i18n/tr'

/** Why a paper gave no draft. */
export const FAILURE_REASONS = {
  noText: trk(
    'No text could be read on this paper. Take the photo again, closer and in good light.',
  ),
  noPdfText: trk(
    'This PDF is only a picture, or it is locked. Take a photo of the paper instead, or write the bill by hand.',
  ),
  noBill: trk('No goods and no total were found on this paper. Write the bill by hand.'),
} as const
