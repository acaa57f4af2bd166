import { type ReactNode, useState } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'

/**
 * The first rows of a long list, and the button for more of them: a year has thousands of bills, which
 * would hold up a phone for seconds. Nobody scrolls so far; they are all in the file.
 */
export function useFirst<Row>(
  rows: readonly Row[],
  step = 50,
): { first: readonly Row[]; more: ReactNode } {
  const [shown, setShown] = useState(step)
  const more = rows.length > shown && (
    <Btn small ghost label={tr('Show more')} onPress={() => setShown(shown + step)} />
  )
  return { first: rows.slice(0, shown), more }
}
