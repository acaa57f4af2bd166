/*
 * Reads the text on photos with Tesseract in a worker, whose program and language files come from
 * /reader on the page's own origin. The worker lives on between photos until `close` ends it, so
 * whoever opens a reader has to close it.
 */
import { withPlainTurn } from '../documents/scan/rules/photoTurn'
import { startReader } from '../documents/scan/rules/startReader'
import type { TextReader } from './textReader.types'

export type { TextReader }

/** Served with the application: without these addresses the reader would fetch from elsewhere. */
const ownFiles = () => new URL('/reader', window.location.href).href

export const hasTextReader = (): boolean => typeof Worker === 'function'

export async function openTextReader(languages: readonly string[]): Promise<TextReader | null> {
  const { createWorker } = await import('tesseract.js')
  const files = ownFiles()
  const worker = await startReader((errorHandler) =>
    createWorker([...languages], 1, {
      workerPath: `${files}/worker.min.js`,
      corePath: files,
      langPath: files,
      workerBlobURL: false,
      errorHandler,
    }),
  )
  return {
    async read(photo, rotateRadians) {
      // Only the table with the boxes is asked for; where none comes, the caller gets an empty
      // string.
      const output = { text: false, tsv: true }
      const { data } = await worker.recognize(
        new Blob([withPlainTurn(photo)]),
        { rotateRadians },
        output,
      )
      return data.tsv ?? ''
    },
    async close() {
      await worker.terminate()
    },
  }
}
