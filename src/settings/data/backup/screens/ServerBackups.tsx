/*
 * Lists the snapshots kept on the server, takes new ones, and opens a restore panel under one of
 * them. The list comes from useLoadOnline and is loaded again after a snapshot is taken and after
 * a restore panel closes. Taking a snapshot runs through useBooking, with a busy state and problem
 * text of its own, apart from those of the list. An account without access, or a phone without a
 * connection, gets a single sentence in place of the card.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText, dateTimeText } from '#/ui/dates'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { isForbidden } from '#/ui/form/failures'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { isOwner } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { notDone } from '#/settings/data/notDone'
import { type BackupSnapshot, listBackups, takeBackup } from '../client'
import { BACKUP_KEPT_DAYS, backupCountsLine } from '../rules/restoreWords'

import { Restore } from './Restore'

/** The copies of the whole shop that the server keeps. */
export function ServerBackups() {
  const { online, data, error, loading, reload } = useLoadOnline(listBackups, [])
  const business = useBusiness()
  // The id of the snapshot whose panel is open. As there is one value for the whole list, opening
  // another closes the first, and its preview and typed password are dropped with it.
  const [open, setOpen] = useState<string | null>(null)
  const { busy, problem, book } = useBooking({
    form: 'POST /backups',
    // Worded for taking a snapshot. A refusal to show the list is a separate case, handled further
    // down.
    why: (failure) =>
      isForbidden(failure) ? tr('Only the owner can take a server snapshot.') : notDone(failure),
  })

  async function take(): Promise<void> {
    // The list is read again only after a success, which is how the new snapshot gets its line.
    // After a failure the list stays as it was and the problem is shown under the button.
    if (await book(takeBackup)) await reload()
  }

  // Tested before the connection, so an account that was refused is told so and is not asked to
  // reconnect.
  if (isForbidden(error)) {
    return <Only>{tr('Your account cannot see server snapshots. The owner can.')}</Only>
  }
  if (!online) {
    return (
      <Only>
        {tr('Server snapshots need a connection. Reconnect to take one or see the list.')}
      </Only>
    )
  }
  // Before the first answer there is no data, and an empty list lets the code below count and map
  // without a check. The loading and error states are passed along beside it.
  const snapshots = data?.data ?? []
  return (
    <Card>
      <Body>
        {tr(
          'A sealed copy of your customers, items, bills and payments, taken on the server right now and kept there. Take one before a big change — a price update, an import, closing a year.',
        )}
      </Body>
      <Button label={tr('Take a snapshot now')} busy={busy} onPress={() => void take()} />
      <ErrorNote message={problem} />
      <View style={{ marginVertical: 10 }}>
        <ScreenState
          loading={loading && !data}
          error={data ? undefined : error}
          onRetry={() => void reload()}
          skeletonRows={2}
          isEmpty={snapshots.length === 0}
          empty={{
            title: tr('No snapshots yet'),
            body: tr('Take one above; it will be listed here with what it holds.'),
          }}
        >
          {snapshots.map((snapshot) => (
            <Line
              key={snapshot.id}
              snapshot={snapshot}
              isOpen={open === snapshot.id}
              onOpen={business && isOwner(business) ? () => setOpen(snapshot.id) : undefined}
              onClose={() => {
                // Runs on Close and on Cancel alike, since Restore does not say which it was. The
                // list is reloaded because a restore takes a fresh snapshot first, which would
                // otherwise not be listed.
                setOpen(null)
                void reload()
              }}
            />
          ))}
        </ScreenState>
      </View>
      <Body dim>
        {tr(
          'Restoring from a snapshot only adds back what is missing, never overwrites, and asks for your password. Only the owner can restore.',
        )}
      </Body>
      <Body dim style={{ marginTop: 6 }}>
        {tr(
          'Bills that are gone come back as read-only old bills, not counted in GST returns again. Payments come back only inside the bill they were paid on.',
        )}
      </Body>
      <Body dim style={{ marginTop: 6 }}>
        {trf(
          'Each snapshot is kept for {0} days, then removed. It holds everything in your business: parties, items, bills, payments and settings.',
          BACKUP_KEPT_DAYS,
        )}
      </Body>
    </Card>
  )
}

/**
 * Stands in for the whole card, so the button to take a snapshot is gone as well.
 */
const Only = ({ children }: { children: string }) => (
  <Card>
    <Body>{children}</Body>
  </Card>
)

interface LineProps {
  snapshot: BackupSnapshot
  isOpen: boolean
  /**
   * Undefined for anybody but the owner, and also while the business is not known yet. The line
   * then shows its dates and counts without a restore button.
   */
  onOpen: (() => void) | undefined
  onClose: () => void
}

function Line({ snapshot, isOpen, onOpen, onClose }: LineProps) {
  // A kind of "pre_restore" marks the copy made ahead of a restore. It gets a note after its date,
  // so that it can be told from the others.
  const { id, createdAt, kind, entityCounts, expiresAt } = snapshot
  const when = dateTimeText(createdAt, getLang())
  return (
    <View style={{ paddingVertical: 8 }}>
      <Body strong>{kind === 'pre_restore' ? trf('{0} · before a restore', when) : when}</Body>
      <Body dim>
        {trf(
          '{0} · kept until {1}',
          backupCountsLine(entityCounts),
          dateText(expiresAt, getLang()),
        )}
      </Body>
      {isOpen ? (
        <Restore backupId={id} onClose={onClose} />
      ) : (
        onOpen && (
          <View style={styles.link}>
            <Btn small ghost label={tr('Restore from this…')} onPress={onOpen} />
          </View>
        )
      )}
    </View>
  )
}

/**
 * Aligning to the start keeps the small button from stretching across the line.
 */
const styles = StyleSheet.create({ link: { alignItems: 'flex-start', marginTop: 6 } })
