import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { createWorker, PSM } from 'tesseract.js'
import { withPlainTurn } from '#/documents/scan/rules/photoTurn'
import { type PhotoWords, readLevel } from '#/documents/scan/rules/readerTable'
import { startReader } from '#/documents/scan/rules/startReader'

/** Read from the installed package: nothing is fetched from elsewhere. */
const DATA = join(
  dirname(createRequire(import.meta.url).resolve('@tesseract.js-data/eng/package.json')),
  '4.0.0_best_int',
)

/** What the reader says of a file that is no picture after all. */
const isNoPicture = (failure: unknown): boolean => /attempting to read image/i.test(String(failure))

/**
 * The words of a photo; none of a broken one. Takes a second or two. The reader takes the boxes of a ruled table
 * for blocks of text and loses their rows: a photo whose table is not found is read once more, as one column.
 */
export async function photoWords(
  photo: Uint8Array,
  hasTable: (read: PhotoWords) => boolean,
): Promise<PhotoWords> {
  const worker = await startReader((errorHandler) =>
    createWorker('eng', 1, { langPath: DATA, cacheMethod: 'none', errorHandler }),
  )
  const upright = Buffer.from(withPlainTurn(photo))
  const read = () =>
    readLevel(async (rotateRadians) => {
      const output = { text: false, tsv: true }
      const { data } = await worker.recognize(upright, { rotateRadians }, output)
      return data.tsv ?? ''
    })
  try {
    const first = await read()
    if (first.words.length === 0 || hasTable(first)) return first
    await worker.setParameters({ tessedit_pageseg_mode: PSM.SINGLE_COLUMN })
    const again = await read()
    return hasTable(again) ? again : first
  } catch (failure) {
    if (!isNoPicture(failure)) throw failure
    return { words: [], width: 0, height: 0, confidence: 0 }
  } finally {
    await worker.terminate()
  }
}
