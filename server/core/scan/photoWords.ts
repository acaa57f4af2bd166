import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { createWorker } from 'tesseract.js'
import { type PhotoWords, readLevel } from '../../../src/documents/scan/rules/readerTable'

/** Read from the installed package: nothing is fetched from elsewhere. */
const DATA = join(
  dirname(createRequire(import.meta.url).resolve('@tesseract.js-data/eng/package.json')),
  '4.0.0_best_int',
)

/** The words of a photo. Takes a second or two. */
export async function photoWords(photo: Uint8Array): Promise<PhotoWords> {
  const worker = await createWorker('eng', 1, { langPath: DATA, cacheMethod: 'none' })
  try {
    return await readLevel(async (rotateRadians) => {
      const output = { text: false, tsv: true }
      const { data } = await worker.recognize(Buffer.from(photo), { rotateRadians }, output)
      return data.tsv ?? ''
    })
  } finally {
    await worker.terminate()
  }
}
