/*
 * Fetches a PDF from a source that may still be on its way, then shares or prints it, with `busy`
 * set from the start of the wait.
 */
import { useState } from 'react'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { downloadAndPrint } from '../../../sell/issued/files/printFiles'
import { downloadAndShare } from '../../../sell/issued/files/shareFiles'
import type { DownloadSource } from '../../../sell/issued/types'

/** Shares or prints a paper that the server draws. */
export function usePdf() {
  const [busy, setBusy] = useState(false)
  const get = async (way: 'share' | 'print', source: Promise<DownloadSource>, name: string) => {
    setBusy(true)
    const { url, headers } = await source
    const hand = way === 'share' ? downloadAndShare : downloadAndPrint
    // Each run of characters unfit for a file name becomes one hyphen: "LR/24 7" gives
    // "LR-24-7.pdf".
    const result = await hand(url, headers, `${name.replace(/[^\w-]+/g, '-')}.pdf`)
    setBusy(false)
    if (!result.ok && result.reason !== 'shared') {
      alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
    }
  }
  return { busy, get }
}
