import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'

/** The role may not do it, or the module is switched off. */
export const isForbidden = is403

/** The failure's own sentence, where it has one. */
export const errorText = (error: unknown, fallback = tr('That did not work. Try again.')): string =>
  (error instanceof Error && error.message) || fallback
