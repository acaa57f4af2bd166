import { EmptyState } from '../../src/ui/compact/EmptyState'
import { ErrorState } from '../../src/ui/compact/ErrorState'
import { LoadingRows } from '../../src/ui/compact/LoadingRows'
import { Page } from '../../src/ui/page/Page'

export const States = () => (
  <Page title="States">
    <LoadingRows rows={2} />
    <EmptyState
      title="No bills yet"
      body="The first one is two taps away."
      actionLabel="Make a bill"
      onAction={() => {}}
    />
    <ErrorState onRetry={() => {}} />
  </Page>
)
