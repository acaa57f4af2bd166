/*
 * Gives a screen two handlers, share and print, over one server PDF, with one busy flag between
 * them. Each press asks sourceOf anew for the URL and headers, then hands them over with the file
 * name.
 */
import { useState } from 'react'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { downloadAndPrint } from '../../../sell/issued/files/printFiles'
import { downloadAndShare } from '../../../sell/issued/files/shareFiles'

export interface FileSource {
  url: string
  headers: Record<string, string>
}

/** Shares or prints a PDF that the server draws. */
export function useServerFile(sourceOf: () => Promise<FileSource>, name: string) {
  const [busy, setBusy] = useState(false)
  const run = (hand: typeof downloadAndPrint) => async () => {
    setBusy(true)
    try {
      const { url, headers } = await sourceOf()
      const result = await hand(url, headers, name)
      if (result.ok || result.reason === 'shared') return
      alert(tr('Could not get the PDF'), tr('Check the connection and try again.'))
    } finally {
      // Runs after the early return and after a throw as well, so busy does not stay true.
      setBusy(false)
    }
  }
  const share = run((url, headers, file) => downloadAndShare(url, headers, file))
  return { busy, share, print: run(downloadAndPrint) }
}
