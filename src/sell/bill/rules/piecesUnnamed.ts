import { trf } from '#/i18n/tr'

/** A phone that leaves without its IMEI on the bill has no warranty, and stays in stock. */
export const piecesUnnamed = (item: string): string =>
  trf('Choose the serial numbers for {0} — one for each piece.', `"${item}"`)
