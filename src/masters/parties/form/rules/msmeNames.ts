import { trk } from '#/i18n/tr'

/** Of the classes that a registered small business can be in. */
export const MSME_NAMES: Readonly<Record<string, string>> = {
  MICRO: trk('Micro'),
  SMALL: trk('Small'),
  MEDIUM: trk('Medium'),
}
