import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { onActiveChange } from '#/platform/appState'
import { openLink } from '#/platform/links'
import { isForbidden } from '#/ui/form/failures'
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
  const files = status.connected ? await listDriveFiles().catch(() => null) : null
  return { status, files: files?.files ?? [] }
}

/** The shop's Google Drive and what can be done with it, one thing at a time. */
export function useDrive() {
  const { online, data, error, loading, reload } = useLoadOnline(readDrive, [])
  /** "now", "connect", "off", or the file that is brought in. */
  const [busy, setBusy] = useState<string | null>(null)
  const [message, setMessage] = useState('')
  const [snapshot, setSnapshot] = useState<string | null>(null)
  const [isWaiting, setWaiting] = useState(false)

  useEffect(() => {
    if (!isWaiting) return undefined
    return onActiveChange((active) => {
      if (!active) return
      setWaiting(false)
      void reload()
    })
  }, [isWaiting, reload])

  async function run(key: string, work: () => Promise<void>): Promise<void> {
    setBusy(key)
    setMessage('')
    try {
      await work()
    } catch (failure) {
      setMessage(
        isForbidden(failure) ? tr('Only the owner can change the Drive backup.') : notDone(failure),
      )
    } finally {
      setBusy(null)
    }
  }

  return {
    online,
    data,
    error,
    loading,
    reload,
    busy,
    message,
    snapshot,
    isWaiting,
    closeSnapshot: () => setSnapshot(null),
    connect: () =>
      run('connect', async () => {
        const { url } = await connectDrive()
        setWaiting(true)
        await openLink(url)
      }),
    backUp: () =>
      run('now', async () => {
        await driveBackupNow()
        setMessage(tr('Backed up to your Drive.'))
        await reload()
      }),
    bringIn: (fileId: string) =>
      run(fileId, async () => setSnapshot((await importDriveFile(fileId)).id)),
    disconnect: () =>
      run('off', async () => {
        await disconnectDrive()
        await reload()
      }),
  }
}
