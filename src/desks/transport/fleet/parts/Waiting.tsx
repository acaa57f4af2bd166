/*
 * Fills the place of an answer with loading rows or with the reason why it failed, and with
 * nothing once data is there.
 */
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import type { LoadState } from '#/ui/page/useLoad'

interface WaitingProps {
  load: Pick<LoadState<unknown>, 'data' | 'error'>
  rows?: number
}

/** Stands where an answer is still to come. */
export function Waiting({ load: { data, error }, rows = 2 }: WaitingProps) {
  // Data is asked first, so an error beside data that is already there is not shown here. Only
  // `undefined` means "not yet": an answer of `null` counts as data.
  if (data !== undefined) return null
  if (!error) return <LoadingRows rows={rows} />
  return (
    <Note>
      {is403(error) ? tr('Your account cannot see this. Ask the owner.') : errText(error)}
    </Note>
  )
}
