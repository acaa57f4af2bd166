/*
 * Shows the release history in a sheet, with the running version named at the top. What stands
 * below depends on what useReleases returns, tested in this order: an empty list gives a sentence,
 * a filled one the cards, no list yet a spinner, and no list after the loading has ended a request
 * to connect. A list kept on the phone is therefore shown even while the server is still being
 * asked.
 */
import { ActivityIndicator } from 'react-native'
import type { PastRelease } from '#/app/updates/releases'
import { tr, trf } from '#/i18n/tr'
import { APP_VERSION } from '#/platform/appInfo'
import { shortDateTime } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { useTheme } from '#/ui/theme/theme'
import { useReleases } from './useReleases'

/**
 * visible also starts the loading, as it is passed to useReleases.
 */
interface WhatsNewProps {
  visible: boolean
  onClose: () => void
}

/** Every version of the application with what it brought. */
export function WhatsNew({ visible, onClose }: WhatsNewProps) {
  const { releases, waiting } = useReleases(visible)
  return (
    <Sheet visible={visible} title={tr("What's new")} onClose={onClose}>
      <Body>
        {`${trf('You are on Orvanta {0}.', APP_VERSION)} ${tr('Every version, newest first. Times are India time.')}`}
      </Body>
      {releases?.length === 0 ? (
        <Body>{tr('No list of versions yet.')}</Body>
      ) : releases ? (
        <SheetScroll>
          {releases.map((release, at) => (
            <ReleaseCard key={release.version} release={release} isNewest={at === 0} />
          ))}
        </SheetScroll>
      ) : waiting ? (
        <ActivityIndicator style={{ margin: 24 }} />
      ) : (
        <Body>{tr('Connect once to read the list of versions.')}</Body>
      )}
    </Sheet>
  )
}

/**
 * isNewest comes from the place in the list, which nothing here sorts, while isMine compares
 * versions. Both can hold for one card, or each for a different one.
 */
function ReleaseCard({ release, isNewest }: { release: PastRelease; isNewest: boolean }) {
  const t = useTheme()
  const { version, name, releasedAt, important, notes } = release
  const isMine = version === APP_VERSION
  const facts = [
    trf('Version {0}', version),
    shortDateTime(releasedAt),
    ...(isNewest ? [tr('Newest')] : []),
  ]
  return (
    <Card style={[{ marginTop: 12, marginBottom: 0 }, isMine && { borderColor: t.accent }]}>
      <Body strong>{name}</Body>
      <Body dim>{facts.join(' · ')}</Body>
      {isMine && <Body style={{ color: t.accentInk }}>{tr('You are on this version')}</Body>}
      {important && <Body style={{ color: t.danger }}>{tr('Important update')}</Body>}
      {(notes ?? []).map((note) => (
        <Body key={note}>{`• ${note}`}</Body>
      ))}
    </Card>
  )
}
