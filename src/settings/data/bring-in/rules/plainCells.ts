import { asciiDigits } from '#/billing/asciiDigits'
import { unitFromSpoken } from '#/masters/items/form/rules/units'
import { importGstBps } from './cells'
import type { ColumnMap, ItemColumn } from './profiles'

/** Files of goods without tax say it in words. */
const NIL = /^(nil( rated)?|exempt(ed)?)$/i

/** "GST@18%", "IGST 18%" and "18% GST" are how other applications call their tax. */
const TAX_NAME = /^i?gst[\s@_-]*(?=[a-z\d])|\s*i?gst$/gi

/** Excel shows 18% as 0.18 where nobody has formatted it; 0.25 is a rate of its own. */
const outOfOne = (rate: string): string => {
  const percent = String(Math.round(Number(rate) * 10_000) / 100)
  return /^0?\.\d+$/.test(rate) && importGstBps(rate) === null ? percent : rate
}

export const plainRate = (cell: string): string =>
  outOfOne(
    cell
      .trim()
      .replace(TAX_NAME, '')
      .replace(NIL, '0')
      .replace(/^none$/i, ''),
  )

/** "24 Pcs", "70.00/Pcs" and "24.0000", as accounting applications write quantities and rates. A lakh is no unit. */
export const withoutUnit = (cell: string): string =>
  asciiDigits(cell.trim())
    // In its plain CSV files Excel has a question mark for "₹".
    .replace(/^(रु|रू|રૂ|રુ|\?)\.?\s*(?=-?\d)/, '')
    .replace(
      /(\d)\s*(?:\/|per )?\s*(-|(?!lakh|lac|crore|k$|thousand|लाख|करोड|हज|લાખ|કરોડ|હજ)[\p{L}\p{M}]+\.?)$/iu,
      '$1',
    )
    // In "Rs.700" the point is none of decimals.
    .replace(/(?<=\d)(\.\d\d+?)0+$/, '$1')

/** How a cell says that there is none. */
export const NOTHING = /^(-+|nil|none|n\/?a)$/i

export const plainQuantity = (cell: string): string => withoutUnit(cell).replace(NOTHING, '')

const OWN_UNITS: Readonly<Record<string, string>> = {
  કિલો: 'KGS',
  ગ્રામ: 'GMS',
  લિટર: 'LTR',
  નંગ: 'PCS',
  પેકેટ: 'PKT',
  नग: 'PCS',
  पीस: 'PCS',
  पैकेट: 'PKT',
  dz: 'DOZ',
}

/** "Kilograms (Kg)", "Kgs.", "Sq.Ft", "KGS-KILOGRAMS" and "1 BOX = 10 PCS", as the till knows them. */
function knownUnit(cell: string): string | null {
  const unit = cell.replace(/\(.*\)|-.*$|\.|^1 |=.*$/g, '').trim()
  return (
    OWN_UNITS[unit.toLowerCase()] ?? unitFromSpoken(unit) ?? unitFromSpoken(unit.replace(/s$/i, ''))
  )
}

/** Only what the till knows as a weight is weighed there. */
export const plainUnit = (cell: string): string => knownUnit(cell) ?? cell.trim()

/** The unit of "24 Kg". */
export const unitBeside = (quantity: string): string =>
  knownUnit(/\d\s*([\p{L}\p{M}.]+)$/u.exec(quantity.trim())?.[1] ?? '') ?? ''

const PLAIN: Readonly<Partial<Record<ItemColumn, (cell: string) => string>>> = {
  gst: plainRate,
  price: withoutUnit,
  stock: plainQuantity,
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
