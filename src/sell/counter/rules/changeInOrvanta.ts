import { trk } from '#/i18n/tr'

/** For what a till shows and only the owner's application changes. */
export const CHANGE_IN_ORVANTA = trk('Change this in Orvanta')
