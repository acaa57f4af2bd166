/*
 * Lays out the backup page and holds what its cards share: the counted figures and one slot for
 * running work. The status card reloads the figures after a sync pass, and the copy card records a
 * new export time in them after a file is shared. Both start their jobs through the same slot, so
 * a job begun in one disables the buttons of the other. The schedule, server snapshot and Drive
 * cards get neither.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { fonts } from '#/ui/theme/theme'
import { scheduledCopy } from '../deviceCopy'
import { useFigures } from '../useFigures'
import { BackupScheduleCard } from './BackupScheduleCard'
import { CopyCard } from './CopyCard'
import { DriveBackup } from './DriveBackup'
import { ServerBackups } from './ServerBackups'
import { StatusCard } from './StatusCard'
import { Text } from 'react-native'

type Work = 'sync' | 'json' | 'items' | 'customers'

/** One thing at a time: a sync pass, or a file. */
export interface BackupWork {
  /**
   * Null while nothing runs. Otherwise it names the job, so the button that started it can show
   * its progress text.
   */
  busy: Work | null
  run: (work: Work, does: () => Promise<void>) => Promise<void>
}

function useWork(): BackupWork {
  const [busy, setBusy] = useState<Work | null>(null)
  return {
    busy,
    // Nothing here checks busy, so callers must disable their buttons while it is set. A second
    // job would overwrite the name of the first.
    async run(work, does) {
      setBusy(work)
      await does().catch(() => {
        // What was to be shared stays on the phone, and the button can be pressed again.
      })
      // Reached after a failure too, because the catch turns a rejection into a normal end.
      // Without that the buttons would stay disabled.
      setBusy(null)
    },
  }
}

/** Where the shop's records live, and further copies of them. */
export function BackupScreen({ onBack }: { onBack: () => void }) {
  const { figures, load, markExported } = useFigures()
  const work = useWork()
  return (
    <Page title={tr('Backup & restore')} sub={tr('Your shop, and a copy you keep')} onBack={onBack}>
      <Section>{tr('ON KELMORA SERVERS')}</Section>
      <StatusCard figures={figures} work={work} onSynced={load} />
      <Section>{tr('SCHEDULED BACKUP')}</Section>
      <BackupScheduleCard makeCopy={scheduledCopy} />
      <Section>{tr('A COPY YOU KEEP')}</Section>
      <CopyCard
        legalName={figures?.legalName ?? null}
        lastExportAt={figures?.lastExportAt ?? null}
        work={work}
        onShared={markExported}
      />
      <Section>{tr('SNAPSHOTS ON THE SERVER')}</Section>
      <ServerBackups />
      <Section>{tr('GOOGLE DRIVE')}</Section>
      <DriveBackup />
      <Section>{tr('GETTING YOUR SHOP BACK')}</Section>
      <Card>
        <Body>
          {tr(
            'On a new or reset phone, install Orvanta and sign in with the same account. Your items, customers and bills come back on their own — there is no button to press and nothing to restore by hand.',
          )}
        </Body>
        <Body style={{ marginTop: 8 }}>
          {tr('If something looks missing, tap')}{' '}
          <Text style={{ fontFamily: fonts.semibold }}>{tr('Back up now')}</Text>{' '}
          {tr(
            'above once you have signal — that both sends up anything waiting and pulls down anything this phone has not seen.',
          )}
        </Body>
      </Card>
      <Note>{tr('Moving from another billing app? Menu › Bring in my old shop.')}</Note>
    </Page>
  )
}
