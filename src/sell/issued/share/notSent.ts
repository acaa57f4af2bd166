import { tr } from '#/i18n/tr'
import { isUnanswered } from '#/net/refusals'
import { alert } from '#/platform/alert'

/** Why something did not go out; after a lost answer it may have gone all the same. */
export function tellNotSent(title: string, error: unknown): void {
  if (isUnanswered(error)) {
    alert(
      tr('Not confirmed'),
      tr(
        'The answer got lost, so it may have been sent. Ask the customer before you send it again.',
      ),
    )
    return
  }
  const why = error instanceof Error && error.message
  alert(title, why || tr('Check your connection and try again.'))
}
