/*
 * Accepts a blank registration number, or 2 to 20 permitted characters with at least one digit.
 */
import { trk } from '#/i18n/tr'

export function doctorRegProblem(text: string | null | undefined): string | null {
  const number = (text ?? '').trim()
  if (number === '' || (/^[A-Za-z0-9/\-. ]{2,20}$/.test(number) && /\d/.test(number))) return null
  return trk("Check the doctor's registration number - it has digits, like MMC-123456")
}
