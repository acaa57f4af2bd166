import { tr } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { errorText } from '#/ui/form/failures'

/** The sentence for a step that was not confirmed. None of them waits on the phone to be sent later. */
export const notDone = (error: unknown): string =>
  isUnanswered(error)
    ? tr('The answer got lost, so this is not confirmed yet. Press again: that is safe.')
    : errorText(error)
