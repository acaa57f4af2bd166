/*
 * Shares one SVG drawing as a PNG or a PDF and keeps the state that the buttons show. The caller
 * must put the returned picture ref on the drawn picture, because the PNG is read from it, while
 * the PDF is printed from the svg string. Both ways end in a text for the user, where an empty one
 * means that there is nothing to report.
 */
import { useRef, useState } from 'react'
import { exportAndShare, type FileResult } from '#/books/reports/files/appFiles'
import { latin1Bytes } from '#/devices/pdf/latin1Bytes'
import { tr } from '#/i18n/tr'
import { type PageSize, printService } from '#/platform/printing'
import type { DrawnPicture } from '#/platform/svgPicture'

interface Drawing {
  svg: string
  /** Of the shared picture, in pixels. */
  width: number
  height: number
  page: PageSize
  nameOf: (extension: string) => string
}

type Kind = 'png' | 'pdf'

/** One page that holds nothing but the drawing, without the margins that printers add. */
const drawingPage = (svg: string, { width, height }: PageSize): string =>
  `<!doctype html><html><head><meta charset="utf-8"><style>@page { size: ${width}pt ${height}pt; margin: 0 } body { margin: 0 } img { display: block; width: 100% }</style></head><body><img src="data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}"></body></html>`

function wordsFor(result: FileResult): string {
  if (result.ok) return ''
  return result.reason === 'unavailable'
    ? tr('This phone cannot share files.')
    : tr('Could not share the file.')
}

/** Shares what is drawn on the screen as a picture, or as a PDF of one page. */
export function useShareDrawing({ svg, width, height, page, nameOf }: Drawing) {
  const picture = useRef<DrawnPicture>(null)
  const [busy, setBusy] = useState<Kind | null>(null)
  const [message, setMessage] = useState('')

  async function sharePng(): Promise<string> {
    // Gives nothing while no picture is mounted, which ends in the advice to share the PDF.
    const base64 = await picture.current?.png(width, height)
    if (!base64) return tr('This phone cannot make a picture yet. Share the PDF instead.')
    // atob gives a string with one character for each byte, so it must be turned into bytes before
    // it can be a file.
    const bytes = latin1Bytes(atob(base64.replace(/\s/g, '')))
    return wordsFor(await exportAndShare(nameOf('png'), bytes, 'image/png'))
  }

  async function sharePdf(): Promise<string> {
    const service = await printService()
    if (!service) return tr('This phone cannot make a PDF yet. Share the picture instead.')
    const html = drawingPage(svg, page)
    if (!service.pdfOf) {
      // A browser makes its PDFs in its own print dialog.
      await service.printHtml(html, page)
      return ''
    }
    const bytes = await service.pdfOf(html, page)
    return wordsFor(await exportAndShare(nameOf('pdf'), bytes, 'application/pdf'))
  }

  // The old message is cleared first and busy is freed in finally, so a failure at any step ends
  // in a message and not in a button that stays busy.
  async function share(kind: Kind): Promise<void> {
    setBusy(kind)
    setMessage('')
    try {
      setMessage(await (kind === 'png' ? sharePng() : sharePdf()))
    } catch {
      setMessage(tr('Could not share the file.'))
    } finally {
      setBusy(null)
    }
  }
  return {
    picture,
    busy,
    message,
    share: (kind: Kind) => void share(kind),
  }
}
