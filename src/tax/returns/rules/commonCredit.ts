/*
 * Holds one English sentence, which is also its key in the Gujarati table, so a change of wording
 * has to be made in both places.
 */
import { trk } from '#/i18n/tr'

export const COMMON_CREDIT_NOTE = trk(
  'Some of your sales carry no GST, so a part of the credit on shared costs may have to be given up. Ask your CA.',
)
