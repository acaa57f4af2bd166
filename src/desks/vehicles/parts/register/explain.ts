import { tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { isUnanswered } from '#/net/refusals'

/** Why something was not saved, in the server's own sentence where it has one. */
export function explain(error: unknown): string {
  if (error instanceof ApiError && isUnanswered(error)) {
    return tr('The answer got lost, so this is not confirmed yet. Press again: that is safe.')
  }
  return (error instanceof Error && error.message) || tr('Could not save. Try again.')
}
