import { readImportFile } from '../imports/file'
import { pdfPages } from '../scan/pdfPages'
import { readSheet } from '../sheets/readSheet'

/** What reads a file that somebody chose. A few kilobytes may unpack to more than this machine holds. */
export const READERS = {
  products: (bytes: Uint8Array) => readImportFile(bytes, 'products'),
  contacts: (bytes: Uint8Array) => readImportFile(bytes, 'contacts'),
  pdf: pdfPages,
  sheet: readSheet,
}
