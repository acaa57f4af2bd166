import { tr } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { problemText } from '#/ui/page/failures'

/**
 * The sentence for a press that failed. All that is pressed here can be pressed again: the server sends
 * each message once.
 * @param what what a role may not see, as a translated noun: "reminders"
 */
export const whyNotDone = (error: unknown, what: string): string =>
  isUnanswered(error)
    ? tr('The answer got lost, so this is not confirmed yet. Press again: that is safe.')
    : problemText(error, what)
