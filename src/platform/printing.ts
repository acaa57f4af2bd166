/*
 * Prints HTML or a PDF file through expo-print, and turns HTML into PDF bytes by way of a file
 * that is deleted again.
 */
import { File } from 'expo-file-system'
import { requireOptionalNativeModule } from 'expo'
import type { PageSize, PrintService } from './printing.types'

export type { PageSize, PrintService }

/** Null in a build without the print service. Loading the library there would throw. */
export async function printService(): Promise<PrintService | null> {
  if (!requireOptionalNativeModule('ExpoPrint')) return null
  const { printAsync, printToFileAsync } = await import('expo-print')
  return {
    printHtml: (html, size) => printAsync({ html, ...size }),
    printFile: (uri) => printAsync({ uri }),
    async pdfOf(html, size) {
      const file = new File((await printToFileAsync({ html, ...size })).uri)
      try {
        return await file.bytes()
      } finally {
        // The `await` above holds the return back until the bytes are read; a failed read ends
        // here, too.
        file.delete()
      }
    },
  }
}
