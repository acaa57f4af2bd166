import { tr } from '../i18n/tr'
import { StatePanel } from '../ui/compact/StatePanel'
import { Page } from '../ui/page/Page'

/** Stands where a screen is still to come. */
export function NotBuiltScreen({ onBack }: { onBack: () => void }) {
  return (
    <Page onBack={onBack}>
      <StatePanel
        title={tr('This screen is not there yet.')}
        body={tr('It comes with a later version.')}
      />
    </Page>
  )
}
