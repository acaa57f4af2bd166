/*
 * Hands text or a stored file to the browser's share sheet, and falls back where the browser has
 * none or refuses the data: text goes to the clipboard, a file is downloaded from its address.
 */
import type { SharedFile } from './share.types'
import { fileOf } from './web/fileAddresses.web'

export type { SharedFile }

/** Closing the sheet without a choice is no failure. */
async function share(data: ShareData): Promise<void> {
  try {
    await navigator.share(data)
  } catch (error) {
    if (!(error instanceof DOMException) || error.name !== 'AbortError') throw error
  }
}

const canShare = (data: ShareData): boolean =>
  typeof navigator.share === 'function' && navigator.canShare(data)

export async function shareText(text: string, title?: string): Promise<void> {
  const data = title ? { text, title } : { text }
  if (canShare(data)) await share(data)
  else await navigator.clipboard.writeText(text)
}

/** What cannot be shared is downloaded. */
export const canShareFiles = async (): Promise<boolean> => true

function download(uri: string, name: string): void {
  const link = document.createElement('a')
  link.href = uri
  link.download = name
  link.click()
}

export async function shareFile({ uri, name, mimeType, title }: SharedFile): Promise<void> {
  const stored = fileOf(uri)
  // Only an address that still stands in the map of stored files gives a File to share; any other
  // goes straight to the download.
  const files = stored ? [new File([stored], name, { type: mimeType })] : []
  const data = title ? { files, title } : { files }
  if (stored && canShare(data)) await share(data)
  else download(uri, name)
}
