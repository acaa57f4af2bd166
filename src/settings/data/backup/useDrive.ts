/*
 * Loads the Drive connection with its files and wraps each action on it. The actions go through
 * one booking, which names the running step and gives null on failure, so the follow-up runs only
 * on an answer. Connecting leaves the app for a web page, and the state is read again on return.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { onActiveChange } from '#/platform/appState'
import type { Keyed } from '#/net/requestHeaders'
import { openLink } from '#/platform/links'
import { isForbidden } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { notDone } from '../notDone'
import {
  connectDrive,
  disconnectDrive,
  driveBackupNow,
  getDrive,
  importDriveFile,
  listDriveFiles,
} from './client'

/** The files are extra: without them the connection is shown all the same. */
async function readDrive() {
  const status = await getDrive()
  // Files are asked for only when connected. A failed listing gives an empty list, while a failed
  // status still rejects the whole load.
  const files = status.connected ? await listDriveFiles().catch(() => null) : null
  return { status, files: files?.files ?? [] }
}

/** The shop's Google Drive and what can be done with it, one thing at a time. */
export function useDrive() {
  const { online, data, error, loading, reload } = useLoadOnline(readDrive, [])
  /** Running is "now", "connect", "off", or the file that is brought in. */
  const { running, problem, book } = useBooking({
    form: 'Drive backup',
    why: (failure) =>
      isForbidden(failure) ? tr('Only the owner can change the Drive backup.') : notDone(failure),
  })
  const [message, setMessage] = useState('')
  const [snapshot, setSnapshot] = useState<string | null>(null)
  const [isWaiting, setWaiting] = useState(false)

  useEffect(() => {
    // Listens only while a connection is pending. The value from onActiveChange is handed to React
    // as the cleanup.
    if (!isWaiting) return undefined
    return onActiveChange((active) => {
      if (!active) return
      setWaiting(false)
      void reload()
    })
  }, [isWaiting, reload])

  async function run<T>(
    step: string,
    send: (keyed: Keyed) => Promise<T>,
    then: (answer: T) => unknown,
  ): Promise<void> {
    // Clears the last success text, so it cannot stand beside a new step.
    setMessage('')
    const answer = await book(send, { step })
    if (answer !== null) await then(answer)
  }

  return {
    online,
    data,
    error,
    loading,
    reload,
    busy: running,
    message: problem || message,
    snapshot,
    isWaiting,
    closeSnapshot: () => setSnapshot(null),
    connect: () =>
      run('connect', connectDrive, ({ url }) => {
        // Set before the link opens, so the return to the app is noticed.
        setWaiting(true)
        return openLink(url)
      }),
    backUp: () =>
      run('now', driveBackupNow, () => {
        setMessage(tr('Backed up to your Drive.'))
        return reload()
      }),
    bringIn: (fileId: string) =>
      run(
        fileId,
        (keyed) => importDriveFile(fileId, keyed),
        ({ id }) => setSnapshot(id),
      ),
    // Reloading after success makes the card show the connection as the server now reports it.
    disconnect: () => run('off', disconnectDrive, reload),
  }
}
