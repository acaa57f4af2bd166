import { tr, trf } from '#/i18n/tr'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { useArriving } from '#/store/useArriving'
import { Button } from '#/ui/form/Button'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { useTheme } from '#/ui/theme/theme'
import { unsentAdvice, unsentHeadline } from '../rules/figureWords'
import type { Figures } from '../useFigures'
import type { BackupWork } from './BackupScreen'

interface StatusCardProps {
  figures: Figures | undefined
  work: BackupWork
  onSynced: () => Promise<void>
}

/** What the server holds of this phone's records, and what it does not hold yet. */
export function StatusCard({ figures, work, onSynced }: StatusCardProps) {
  const t = useTheme()
  const isArriving = useArriving()
  // A new phone has nothing yet, and must not say that the server has nothing.
  if (!figures || (isArriving && figures.items === 0)) return <LoadingRows rows={2} />
  const { busy, run } = work
  const advice = unsentAdvice(figures)
  const sync = async () => {
    // What could not be sent is counted below.
    await pushNowAndWait()
    await onSynced()
  }
  return (
    <Card>
      <Body strong>{unsentHeadline(figures)}</Body>
      <Body style={{ marginTop: 6 }}>
        {trf(
          '{0} items · {1} customers · {2} bills are held on Kelmora servers in Mumbai and come back automatically if you sign in on a new phone. Nothing here needs doing — this is what the app does every time it has signal.',
          figures.items,
          figures.customers,
          figures.invoices,
        )}
      </Body>
      {advice && <Body style={{ marginTop: 8, color: t.danger }}>{advice}</Body>}
      <Button
        label={busy === 'sync' ? tr('Checking…') : tr('Back up now')}
        disabled={busy !== null}
        onPress={() => void run('sync', sync)}
      />
    </Card>
  )
}
