/*
 * Puts a document into the app's folder and opens the share sheet on it. Every way in supplies
 * only the step that makes the file; the shared routine asks whether the phone can share, runs
 * that step and turns failures into results.
 */
import { latin1Bytes } from '#/devices/pdf/latin1Bytes'
import { printService } from '#/platform/printing'
import { canShareFiles, shareFile } from '#/platform/share'
import type { PaperSize } from '../render/billStyle'
import type { FileResult } from '../types'
import { fetchDocument, writeDocument, type DocumentFile, type KeepOption } from './documentFolder'
import { resultOf } from './fileResult'
import { PAGES } from './pages'

const PDF = 'application/pdf'

const share = (mimeType: string, make: () => Promise<DocumentFile>): Promise<FileResult> =>
  resultOf(async () => {
    // Asked before the file is made, so a phone that cannot share downloads and writes nothing.
    if (!(await canShareFiles())) return { ok: false, reason: 'unavailable' }
    const { uri, name } = await make()
    // The name is the one the file was written under, with any folders taken off.
    await shareFile({ uri, name, mimeType, title: name })
    return undefined
  })

export const downloadAndShare = (
  url: string,
  headers: Readonly<Record<string, string>>,
  name: string,
  mimeType = PDF,
  keep?: KeepOption,
): Promise<FileResult> => share(mimeType, () => fetchDocument(url, headers, name, keep))

export const shareBytes = (
  bytes: Uint8Array,
  name: string,
  mimeType = 'application/octet-stream',
): Promise<FileResult> => share(mimeType, () => writeDocument(name, new Uint8Array(bytes)))

/** A bill that the phone drew: the page as a PDF where the print service makes one, else the plain PDF. */
export const shareLocalBill = (
  html: string,
  pdfText: string,
  name: string,
  size: PaperSize = 'A4',
): Promise<FileResult> =>
  share(PDF, async () => {
    const service = await printService()
    // The page size matters only for the drawn PDF; the plain text is turned into bytes as it is.
    const bytes = service?.pdfOf ? await service.pdfOf(html, PAGES[size]) : latin1Bytes(pdfText)
    return writeDocument(name, new Uint8Array(bytes))
  })
