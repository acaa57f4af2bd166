/*
 * Shows what a list looks like when it has no rows to give, one below another: loading, empty and
 * failed, with handlers that do nothing.
 */
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Page } from '#/ui/page/Page'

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
