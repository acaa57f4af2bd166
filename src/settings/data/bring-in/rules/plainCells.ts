import { asciiDigits } from '#/i18n/asciiDigits'
import { unitFromSpoken } from '#/masters/items/form/rules/units'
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
  asciiDigits(cell.trim()).replace(/(\d)\s*\/?\s*(-|[a-z]+\.?)$/i, '$1')

const OWN_UNITS: Readonly<Record<string, string>> = {
  કિલો: 'KGS',
  ગ્રામ: 'GMS',
  લિટર: 'LTR',
  નંગ: 'PCS',
  પેકેટ: 'PKT',
  नग: 'PCS',
  पीस: 'PCS',
  पैकेट: 'PKT',
}

/** "Kilograms (Kg)" is KGS: only what the till knows as a weight is weighed there. */
export function plainUnit(cell: string): string {
  const unit = cell.replace(/\(.*\)/, '').trim()
  return OWN_UNITS[unit] ?? unitFromSpoken(unit) ?? cell.trim()
}

const PLAIN: Readonly<Partial<Record<ItemColumn, (cell: string) => string>>> = {
  gst: plainRate,
  price: withoutUnit,
  stock: withoutUnit,
  unit: plainUnit,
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
