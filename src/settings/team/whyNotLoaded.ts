import { tr } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { problemText } from '#/ui/page/failures'

/** The sentence for a list that did not come. Nothing of the team is kept on the phone to be sent later. */
export const whyNotLoaded = (error: unknown, what?: string): string =>
  isUnanswered(error) ? tr('This needs a connection.') : problemText(error, what)
