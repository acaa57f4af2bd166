import { getLang } from '#/i18n/tr'
import { openTextReader } from '#/platform/textReader'
import type { LayoutRow } from './rules/layoutRows'
import { type PhotoWords, readLevel } from './rules/readerTable'
import { goodEnough, draftUsable } from './rules/readingQuality'
import { type DocScan, extractDocScanText } from './client'

/** The words of a photo as this device reads them; null where it cannot. */
export async function deviceWords(photo: Uint8Array<ArrayBuffer>): Promise<PhotoWords | null> {
  try {
    const reader = await openTextReader(getLang() === 'hi' ? ['eng', 'hin'] : ['eng'])
    if (!reader) return null
    try {
      return await readLevel((turn) => reader.read(photo, turn))
    } finally {
      await reader.close()
    }
  } catch {
    // Then the server reads the photo.
    return null
  }
}

/** A draft from the rows that this device has read; null where the photo itself tells more. */
export async function draftFromRows(rows: readonly LayoutRow[]): Promise<DocScan | null> {
  if (!goodEnough([{ rows }])) return null
  try {
    const scan = await extractDocScanText([{ rows }])
    return draftUsable(scan) ? scan : null
  } catch {
    return null
  }
}
