import type { PageSize, PrintService } from './printing.types'
import { styled } from './web/styled.web'

export type { PageSize, PrintService }

/** Stays until the next one: some browsers still read it when `print` has returned. */
let printedLast: HTMLIFrameElement | null = null

/** A frame that only the printer sees: the page's own print would print the till. */
async function printFrame(fill: (frame: HTMLIFrameElement) => void): Promise<void> {
  printedLast?.remove()
  const frame = styled('iframe', {
    border: 'none',
    height: '1px',
    left: '-10px',
    position: 'fixed',
    top: '0',
    width: '1px',
  })
  frame.setAttribute('aria-hidden', 'true')
  printedLast = frame
  const loaded = new Promise((resolve) => {
    frame.addEventListener('load', resolve, { once: true })
  })
  fill(frame)
  document.body.append(frame)
  await loaded
  const shown = frame.contentWindow
  if (!shown) throw new Error('The browser did not open the page to print.')
  shown.focus()
  shown.print()
}

/** The paper that the page itself asks for wins. */
const sized = (html: string, { width, height }: PageSize): string =>
  html.includes('@page')
    ? html
    : html.replace('<head>', `<head><style>@page { size: ${width}pt ${height}pt }</style>`)

/** The browser's own print dialog, from which a page can be saved as a PDF, too. */
export const printService = async (): Promise<PrintService | null> => ({
  printHtml: (html, size) =>
    printFrame((frame) => {
      frame.srcdoc = size ? sized(html, size) : html
    }),
  printFile: (uri) =>
    printFrame((frame) => {
      frame.src = uri
    }),
  pdfOf: null,
})
