import { trk } from '#/i18n/tr'

/** The first thing wrong with a new password; whoever shows it passes it to `tr`. */
export function newPasswordError(password: string): string | null {
  if (password.length < 8) return trk('Use at least 8 characters')
  if (/[a-z]/i.test(password) && /\d/.test(password)) return null
  return trk('Use at least one letter and one number')
}
