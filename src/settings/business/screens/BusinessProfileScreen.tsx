/*
 * Chooses between the form for a loaded business and a waiting or failed page, going by what the
 * profile hook returns. The form receives the connection state and the hook's save callback. The
 * fallback page offers a retry, except where the failure is one of permission, which gets a plain
 * warning instead.
 */
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { isForbidden, problemText } from '#/ui/page/failures'
import { LoadedBusiness } from './profile/LoadedBusiness'
import { useBusinessProfile } from './profile/useBusinessProfile'

/** The shop's own details, as its bills print them, and what the law asks of it. */
export function BusinessProfileScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const { profile, facts, error, reload, onSaved } = useBusinessProfile()
  // The profile is tested before the error, so a failure beside a loaded profile does not take the
  // form away.
  if (profile)
    return (
      <LoadedBusiness
        profile={profile}
        facts={facts}
        online={online}
        onSaved={onSaved}
        onBack={onBack}
      />
    )
  return (
    <Page title={tr('Your business')} onBack={onBack}>
      {!online && <Note>{tr('These need a connection.')}</Note>}
      {isForbidden(error) ? (
        <Note tone="warning">{problemText(error, tr('the business settings'))}</Note>
      ) : (
        <ScreenState loading={!error} error={error} onRetry={() => void reload()} />
      )}
    </Page>
  )
}
