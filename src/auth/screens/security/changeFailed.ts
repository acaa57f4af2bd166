/*
 * Turns an error into the title and message for useCall.
 */
import { tr } from '#/i18n/tr'
import { problemText } from '#/ui/page/failures'

export const changeFailed = (error: unknown): [string, string] => [
  tr('That did not work'),
  problemText(error),
]
