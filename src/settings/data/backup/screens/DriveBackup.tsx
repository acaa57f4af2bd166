/*
 * Shows the state of the Google Drive backup and lets the user act on it. One useDrive result is
 * made at the top and handed down, so the buttons, file rows and restore panel share the same
 * running step and open snapshot. The content goes from not configured, to not connected, to
 * connected with a list of files. Restoring takes two steps: a file is first brought in as a
 * snapshot, and the Restore panel then works on that snapshot.
 */
import { View } from 'react-native'
import { said } from '#/net/said'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateTimeText } from '#/ui/dates'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { isForbidden } from '#/ui/form/failures'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { useTheme } from '#/ui/theme/theme'
import { isOwner } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import type { DriveFile, DriveStatus } from '../client'
import { useDrive } from '../useDrive'
import { Restore } from './Restore'

type Drive = ReturnType<typeof useDrive>

/** The shop's daily backup in its owner's own Google Drive. */
export function DriveBackup() {
  const drive = useDrive()
  const isMine = isOwner(useBusiness())
  // Data that was loaded once stays on screen: the skeleton rows and the load error are only
  // passed on while there is none. A refusal is tested before the connection, so it is shown even
  // when the phone is offline.
  const { data, error, loading } = drive
  return (
    <Card>
      {isForbidden(error) ? (
        <Body>{tr('Your account cannot see the Drive backup. The owner can.')}</Body>
      ) : drive.online ? (
        <>
          <ScreenState
            loading={loading && !data}
            error={data ? undefined : error}
            onRetry={() => void drive.reload()}
            skeletonRows={2}
          >
            {data && <Content drive={drive} isMine={isMine} {...data} />}
          </ScreenState>
          <ErrorNote message={drive.message} />
        </>
      ) : (
        <Body>{tr('The Drive backup needs a connection to check or change.')}</Body>
      )}
    </Card>
  )
}

interface ContentProps {
  /**
   * Must be the parent's own result. Calling useDrive again in a child would create separate
   * state, and a snapshot brought in by a row would not open the panel.
   */
  drive: Drive
  isMine: boolean
  status: DriveStatus
  files: DriveFile[]
}

/**
 * The order of the checks matters: a server that is not configured must be caught first, or the
 * owner would be offered a Connect button.
 */
function Content({ drive, isMine, status, files }: ContentProps) {
  if (!status.configured) {
    return (
      <Body>
        {tr(
          'Not connected — add your key. Orvanta has not switched on Google Drive backup on the server yet.',
        )}
      </Body>
    )
  }
  if (!status.connected) return <NotConnected drive={drive} isMine={isMine} />
  const askToDisconnect = () =>
    alert(
      tr('Disconnect Google Drive?'),
      tr('Daily backups to Drive stop. The files already in your Drive stay there.'),
      [
        { text: tr('Keep'), style: 'cancel' },
        {
          text: tr('Disconnect'),
          style: 'destructive',
          // The request is sent from here only, after the user confirms. Keep has no handler and
          // just closes the question.
          onPress: () => void drive.disconnect(),
        },
      ],
    )
  return (
    <>
      <State {...status} />
      <Button
        label={tr('Back up to Drive now')}
        busy={drive.busy === 'now'}
        onPress={() => void drive.backUp()}
      />
      {files.map((file) => (
        <File key={file.id} file={file} drive={drive} isMine={isMine} />
      ))}
      {drive.snapshot && (
        <View style={{ marginTop: 12 }}>
          <Restore backupId={drive.snapshot} onClose={drive.closeSnapshot} />
        </View>
      )}
      {isMine && (
        <Button
          kind="ghost"
          label={tr('Disconnect Google Drive')}
          busy={drive.busy === 'off'}
          onPress={askToDisconnect}
        />
      )}
    </>
  )
}

/**
 * Only the owner gets the button. The hint about the Google page shows from the moment the link
 * has arrived until the app becomes active again.
 */
const NotConnected = ({ drive, isMine }: Pick<ContentProps, 'drive' | 'isMine'>) => (
  <>
    <Body>
      {tr('Keep a copy of your shop in your own Google Drive, backed up every day on its own.')}
    </Body>
    {isMine ? (
      <Button
        label={tr('Connect Google Drive')}
        busy={drive.busy === 'connect'}
        onPress={() => void drive.connect()}
      />
    ) : (
      <Body dim>{tr('The owner can connect it.')}</Body>
    )}
    {drive.isWaiting && (
      <Body style={{ marginTop: 8 }}>{tr('Finish on the Google page, then come back here.')}</Body>
    )}
  </>
)

/**
 * The last error is shown beside the last backup and does not replace it, so a shop can see both
 * that a copy exists and that something failed.
 */
function State({ email, lastBackupAt, folderName, lastError }: DriveStatus) {
  const t = useTheme()
  return (
    <>
      <Body strong>{trf('Connected{0}', email ? ` · ${email}` : '')}</Body>
      <Body>
        {lastBackupAt
          ? trf(
              'Last backup {0}. A new one goes to the {1} folder every day.',
              dateTimeText(lastBackupAt, getLang()),
              folderName,
            )
          : trf('No backup yet. One goes to the {0} folder every day.', folderName)}
      </Body>
      {lastError ? <Body style={{ color: t.danger }}>{said(lastError)}</Body> : null}
    </>
  )
}

/**
 * A running import uses the file id as its step name. Only the matching row therefore shows the
 * progress text, while any running step disables the button in all rows.
 */
function File({
  file,
  drive,
  isMine,
}: Pick<ContentProps, 'drive' | 'isMine'> & { file: DriveFile }) {
  // Once a snapshot is open the rows lose their restore buttons, so one restore is dealt with at a
  // time. Closing the panel sets the snapshot to null and brings them back.
  const mayRestore = isMine && !drive.snapshot
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 12 }}>
      <View style={{ flex: 1 }}>
        <Body strong lines={1}>
          {dateTimeText(file.createdAt, getLang())}
        </Body>
        <Body dim lines={1}>
          {file.name}
        </Body>
      </View>
      {mayRestore && (
        <Btn
          small
          ghost
          label={drive.busy === file.id ? tr('Bringing it in…') : tr('Restore…')}
          disabled={drive.busy !== null}
          onPress={() => void drive.bringIn(file.id)}
        />
      )}
    </View>
  )
}
