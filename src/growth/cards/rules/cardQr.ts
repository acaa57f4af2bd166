/** A QR code as the server draws it: a text a row, in which a 1 is a dark square. */
export interface CardQr {
  size: number
  rows: readonly string[]
  /** What it holds. */
  text: string
}
