import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'

/** The sentence for a server call of a document that failed. */
export function errText(error: unknown): string {
  if (error instanceof ApiError && error.status === 404) {
    return tr('This is not switched on for your account yet, or it was removed.')
  }
  return error instanceof Error ? error.message : tr('That did not work. Try again.')
}
