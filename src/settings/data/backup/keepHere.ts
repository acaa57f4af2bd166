/*
 * Makes the copy, writes it, reports it to the server and then offers to share it, in that order.
 * The server may hear of the copy only after the write has succeeded, or it would stop asking for
 * a backup that no phone holds.
 */
import { saveToAppFiles } from '#/books/reports/files/appFiles'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { backupDeviceSaved, type BackupSchedule } from './client'
import { shareCopy, unwritten } from './shareCopy'

/** Keeps the scheduled backup on this phone, tells the server, and offers to send a copy elsewhere. */
export async function keepHere(
  makeCopy: () => Promise<{ name: string; body: string }>,
): Promise<BackupSchedule> {
  const { name, body } = await makeCopy()
  const written = await saveToAppFiles(name, body)
  // The write reports failure as a value; throwing it lets the caller's `book` show the reason.
  if (!written.ok) throw new Error(unwritten(written.detail))
  const schedule = await backupDeviceSaved()
  alert(
    tr('Backup saved'),
    tr('It is kept in this app. Send a copy somewhere that is not this phone too.'),
    [
      { text: tr('Not now'), style: 'cancel' },
      { text: tr('Share'), onPress: () => void shareCopy(name, body, 'application/json') },
    ],
  )
  return schedule
}
