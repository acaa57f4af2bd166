/*
 * Offers a file for sharing and answers whether that worked, after telling the user about a
 * failure, so callers only need the boolean.
 */
import { exportAndShare } from '#/books/reports/files/appFiles'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'

/** Lets the user send a file somewhere, or says why that did not work. */
export async function shareCopy(name: string, body: string, type: string): Promise<boolean> {
  const result = await exportAndShare(name, body, type)
  if (result.ok) return true
  alert(
    tr('Could not share the file'),
    result.reason === 'unavailable'
      ? tr(
          'This phone has nothing to share files with. Install WhatsApp, Drive or Gmail and try again.',
        )
      : unwritten(result.detail),
  )
  return false
}

/**
 * A detail follows after a blank line; without one the sentence stands alone.
 */
export const unwritten = (detail: string | undefined): string =>
  trf('Something went wrong writing the file.{0}', detail ? `\n\n${detail}` : '')
