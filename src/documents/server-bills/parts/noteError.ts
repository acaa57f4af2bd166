import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { errText } from '#/ui/doc/errText'

/** The sentence for a call about a debit note that failed. */
export const noteError = (error: unknown): string =>
  error instanceof ApiError && error.status === 404
    ? tr('Debit notes are not switched on for your account yet.')
    : errText(error)
