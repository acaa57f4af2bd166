import { trk } from '#/i18n/tr'

/** What the portal says to a login. */
export const LOGIN_TAKEN = trk('The portal took the login.')
export const LOGIN_REFUSED = trk('The portal knows no such login for this shop.')
