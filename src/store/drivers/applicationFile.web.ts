import { trk } from '#/i18n/tr'
import { wait } from '#/platform/wait'
import { CannotOpen } from '../CannotOpen'
import type { Driver } from '../engine/driver'
import { browserFile } from './browserFile'
import { openSqlite } from './sqlite'

/** A page that is being reloaded still holds the lock for a moment. */
const PATIENCE_MS = 3000
const RETRY_MS = 100

/** The browser's files can be open in one page only; a second would find no database at all. */
async function lockFile(): Promise<void> {
  await new Promise<void>((resolve, reject) => {
    navigator.locks
      .request('shop.db', { signal: AbortSignal.timeout(PATIENCE_MS) }, () => {
        resolve()
        // Held until the page is closed.
        return new Promise<never>(() => undefined)
      })
      .catch(reject)
  })
}

/** The browser frees the lock before the file's own handles: the first tries can come too early. */
async function openFile(): Promise<Driver> {
  const giveUpAt = Date.now() + PATIENCE_MS
  for (;;) {
    try {
      return await browserFile(await openSqlite('shop.db'))
    } catch (error) {
      if (Date.now() >= giveUpAt) throw error
      await wait(RETRY_MS)
    }
  }
}

export async function openApplicationFile(): Promise<Driver> {
  try {
    await lockFile()
  } catch {
    throw new CannotOpen(
      trk('The app is open in another tab. Go on there, or close that tab and reload this page.'),
    )
  }
  return openFile()
}
