/*
 * Lets a screen print a document or share it as an image or PDF. A press goes through run to
 * handOn, which gets the file's source and passes it on, and then to tell, which puts the result
 * into words; a thrown error gets its own alert.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { downloadAndPrint } from '../files/printFiles'
import { downloadAndShare } from '../files/shareFiles'
import type { DocRef, FileResult } from '../types'
import { docFile, fileName, hasFile, type OnServer } from './docRef'

type FileAction = 'print' | 'image' | 'pdf'

async function handOn(doc: OnServer, action: FileAction): Promise<FileResult> {
  // Printing takes the PDF as well; only the image action asks for a PNG.
  const { url, headers } = await docFile(doc, action === 'image' ? 'png' : 'pdf')
  if (action === 'print') return downloadAndPrint(url, headers, fileName(doc))
  return action === 'image'
    ? downloadAndShare(url, headers, fileName(doc, 'png'), 'image/png')
    : downloadAndShare(url, headers, fileName(doc, 'pdf'), 'application/pdf')
}

function tell(result: FileResult, action: FileAction): void {
  // This comes with ok false though the user did get a list of apps, so it must be tested before
  // the general failure below.
  if (!result.ok && result.reason === 'shared') {
    alert(
      tr('Print'),
      tr('This phone has no print dialog yet — pick your printer app in the list.'),
    )
  } else if (!result.ok) {
    alert(tr('Could not open it'), result.detail || tr('This phone has nothing to share with.'))
  } else if (action === 'pdf') {
    alert(
      tr('Save or share PDF'),
      tr('Done — the file is wherever you picked: Files, Drive, WhatsApp…'),
    )
  }
}

/** Prints a document, or hands on its file, one at a time. */
export function useFileActions(doc: DocRef) {
  const [isRunning, setRunning] = useState(false)
  async function run(action: FileAction): Promise<void> {
    if (isRunning || !hasFile(doc)) return
    setRunning(true)
    try {
      tell(await handOn(doc, action), action)
    } catch (error) {
      const why = error instanceof Error && error.message
      alert(tr('Could not open it'), why || tr('Check your connection and try again.'))
    } finally {
      setRunning(false)
    }
  }
  return { isRunning, run }
}
