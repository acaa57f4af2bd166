/*
 * Waits for a download source, then shares or prints the file behind it under the given name, with
 * busy set meanwhile. A rejected source and a rejected hand-over both become a failed result, so
 * busy is cleared either way and one alert serves both.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { downloadAndPrint } from '../files/printFiles'
import { downloadAndShare } from '../files/shareFiles'
import type { DownloadSource, FileResult } from '../types'

export interface ServerPdf {
  busy: boolean
  get: (way: 'share' | 'print', source: Promise<DownloadSource>, name: string) => Promise<void>
}

/** Shares or prints a paper that the server draws. */
export function useServerPdf(): ServerPdf {
  const [busy, setBusy] = useState(false)
  const get: ServerPdf['get'] = async (way, source, name) => {
    const hand = way === 'share' ? downloadAndShare : downloadAndPrint
    setBusy(true)
    const result = await source
      .then(({ url, headers }) => hand(url, headers, name))
      .catch((): FileResult => ({ ok: false, reason: 'failed' }))
    setBusy(false)
    // With "shared" the user is already choosing a printer's app.
    if (!result.ok && result.reason !== 'shared') {
      alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
    }
  }
  return { busy, get }
}
