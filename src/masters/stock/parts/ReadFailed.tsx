import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { whyFailed } from '#/ui/compact/whyFailed'

interface ReadFailedProps {
  error: unknown
  onRetry: () => Promise<void>
}

/** Stands where an answer about the stock would: a failure is not "nothing". */
export const ReadFailed = ({ error, onRetry }: ReadFailedProps) => (
  <>
    <Note tone="danger">{whyFailed(error, tr('see stock'))}</Note>
    <Btn kind="ghost" label={tr('Try again')} onPress={() => void onRetry()} />
  </>
)
