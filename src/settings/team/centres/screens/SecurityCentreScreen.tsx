/*
 * Shows how ready the shop's safety is, the log of what was done in it, and a button to export the
 * evidence. The two reads are separate: each FromServer shows its own waiting rows or error, so
 * one can fail while the other is still shown. A refusal is different and replaces the whole
 * content with a note.
 */
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/page/Card'
import { isForbidden } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { securityEvidence, securityFoundation, securityLogs } from '../client'
import { EvidenceButton } from './EvidenceButton'
import { FoundationCard } from './FoundationCard'
import { FromServer } from './FromServer'
import { LogRow } from './LogRow'

/** Who signed in, who may do what since when, and who took data out of the shop. */
export function SecurityCentreScreen({ onBack }: { onBack: () => void }) {
  // Used for the page and the export button. There is no offline note of its own here, as
  // FromServer says under a failed load that it needs a connection.
  const { online } = useConnection()
  const foundation = useLoad(securityFoundation)
  // The entries are drawn in the order of the answer; nothing here sorts them.
  const log = useLoad(securityLogs)
  // A role refused either read loses both cards and the export, and does not get a retry button
  // that could not help.
  const isRefused = isForbidden(foundation.error) || isForbidden(log.error)
  return (
    <Page
      title={tr('Security centre')}
      sub={tr('Who did what, and when')}
      onBack={onBack}
      online={online}
    >
      {isRefused ? (
        <Note>{tr("Your role cannot see the shop's security log. Ask the shop owner.")}</Note>
      ) : (
        <>
          <FromServer load={foundation} rows={2}>
            {(f) => <FoundationCard f={f} />}
          </FromServer>
          <Section>{tr('Log')}</Section>
          <FromServer load={log} rows={5}>
            {(entries) =>
              entries.length === 0 ? (
                <EmptyState
                  title={tr('Nothing logged yet')}
                  body={tr(
                    'Sign-ins, role changes, exports and anything unusual are recorded here.',
                  )}
                />
              ) : (
                <Card>
                  {entries.map((entry, at) => (
                    <LogRow key={entry.id} entry={entry} first={at === 0} />
                  ))}
                </Card>
              )
            }
          </FromServer>
          <EvidenceButton prefix="security-evidence" read={securityEvidence} online={online} />
        </>
      )}
    </Page>
  )
}
