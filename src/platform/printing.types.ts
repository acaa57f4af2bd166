/** In points, 72 to the inch. */
export interface PageSize {
  width: number
  height: number
}

export interface PrintService {
  /** Opens the system's print dialog. */
  printHtml: (html: string, size?: PageSize) => Promise<void>
  /** A PDF file, by the address that its folder gives. */
  printFile: (uri: string) => Promise<void>
  /** The page as a PDF; null where the service can only print. */
  pdfOf: ((html: string, size: PageSize) => Promise<Uint8Array>) | null
}
