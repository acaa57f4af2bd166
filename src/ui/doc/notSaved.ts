import { tr } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { errText } from './errText'

/** The sentence for a change that was not confirmed. It is not kept on the phone to be sent later. */
export const notSaved = (error: unknown): string =>
  isUnanswered(error)
    ? tr(
        'The answer got lost, so this is not confirmed yet. Press again: that is safe, nothing is booked twice.',
      )
    : errText(error)
