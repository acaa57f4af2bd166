/*
 * Prints server documents, bills drawn on the phone and small HTML pages through the platform's
 * print service. Each way looks for the service first. Without one, documents and bills are shared
 * as files instead, while plain HTML pages are reported as unavailable. Failures while printing
 * come back as results.
 */
import { printService, type PageSize } from '#/platform/printing'
import type { PaperSize } from '../render/billStyle'
import type { FileResult } from '../types'
import { fetchDocument, type KeepOption } from './documentFolder'
import { resultOf } from './fileResult'
import { PAGES } from './pages'
import { downloadAndShare, shareLocalBill } from './shareFiles'

const PDF = 'application/pdf'

/** A missing print service must not keep anybody from a printer's own application. */
async function sharedInstead(sharing: Promise<FileResult>): Promise<FileResult> {
  const result = await sharing
  // A successful share still gives ok: false, with the reason "shared", so the caller can tell it
  // from a print. A failed share keeps its own reason.
  return result.ok ? { ok: false, reason: 'shared' } : result
}

/**
 * A service that fails to load counts as none, which leads to the same fallback.
 */
const serviceNow = () => printService().catch(() => null)

export async function downloadAndPrint(
  url: string,
  headers: Readonly<Record<string, string>>,
  name: string,
  keep?: KeepOption,
): Promise<FileResult> {
  const service = await serviceNow()
  // Decided before any download, so the file is fetched once, by the way that is used.
  if (!service) return sharedInstead(downloadAndShare(url, headers, name, PDF, keep))
  return resultOf(async () => {
    const { uri } = await fetchDocument(url, headers, name, keep)
    await service.printFile(uri)
  })
}

export async function printLocalBill(
  html: string,
  pdfText: string,
  name: string,
  size: PaperSize = 'A4',
): Promise<FileResult> {
  const service = await serviceNow()
  if (!service) return sharedInstead(shareLocalBill(html, pdfText, name, size))
  return resultOf(() => service.printHtml(html, PAGES[size]))
}

const printHtml = (html: string, size?: PageSize): Promise<FileResult> =>
  resultOf(async () => {
    const service = await serviceNow()
    if (!service) return { ok: false, reason: 'unavailable' }
    await service.printHtml(html, size)
    return undefined
  })

/** Without a size, on the print service's own paper. */
export const printSheetHtml = (html: string, size?: PageSize): Promise<FileResult> =>
  printHtml(html, size)
export const printSlipHtml = (html: string): Promise<FileResult> => printHtml(html, PAGES.slip)
export const printSmallHtml = (html: string): Promise<FileResult> => printHtml(html, PAGES.small)
