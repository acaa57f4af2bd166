import type { ColumnMap, ItemColumn } from './profiles'

/** Files of goods without tax say it in words. */
const NIL = /^(nil( rated)?|exempt(ed)?)$/i

/** "GST@18%" and "IGST 18%" are how other applications call their tax. */
const TAX_NAME = /^i?gst\s*@?\s*(?=\d)/i

export const plainRate = (cell: string): string =>
  cell
    .trim()
    .replace(TAX_NAME, '')
    .replace(NIL, '0')
    .replace(/^none$/i, '')

/** "24 Pcs" and "70.00/Pcs", as accounting applications write quantities and rates. */
export const withoutUnit = (cell: string): string =>
  cell.trim().replace(/(\d)\s*\/?\s*(-|[a-z]+\.?)$/i, '$1')

const PLAIN: Readonly<Partial<Record<ItemColumn, (cell: string) => string>>> = {
  gst: plainRate,
  price: withoutUnit,
  stock: withoutUnit,
}

/** The rows with rates, prices and quantities as a shop would type them. */
export function plainRows(
  rows: readonly (readonly string[])[],
  map: ColumnMap<ItemColumn>,
): string[][] {
  const columns = (Object.keys(PLAIN) as ItemColumn[]).flatMap((field) => {
    const [at, plain] = [map[field], PLAIN[field]]
    return at === undefined || !plain ? [] : [{ at, plain }]
  })
  return rows.map((row) => {
    const cells = [...row]
    for (const { at, plain } of columns) cells[at] = plain(cells[at] ?? '')
    return cells
  })
}
