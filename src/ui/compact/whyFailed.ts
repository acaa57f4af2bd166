import { tr, trf } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { is403, isModuleOff, isUnanswered } from '#/net/refusals'

/**
 * The sentence for a server call that failed.
 * @param doing what the user tried, as a translated verb phrase: "see stock"
 */
export function whyFailed(error: unknown, doing: string): string {
  if (isModuleOff(error)) {
    return tr(
      'This part of the app is switched off for your shop. The owner can turn it on in Settings.',
    )
  }
  if (is403(error)) return trf('Your account may not {0}. Ask the owner for access.', doing)
  if (error instanceof ApiError) return error.message
  return tr(
    'That needs a connection and the server did not answer. Nothing was changed — try again when you have signal.',
  )
}

/** The same for what the server does once, however often it is sent: nobody knows yet whether it did. */
export const whyNotConfirmed = (error: unknown, doing: string): string =>
  isUnanswered(error)
    ? tr('The answer got lost, so this is not confirmed yet. Press again: that is safe.')
    : whyFailed(error, doing)
