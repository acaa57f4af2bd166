import { shareBytes } from '#/sell/issued/files/shareFiles'
import { neutraliseFormula } from '../rules/csvCell'
import { forSpreadsheet } from '../rules/sheets'

const quoted = (cell: string): string => `"${neutraliseFormula(cell).replace(/"/g, '""')}"`

/** Hands a list to another application as a spreadsheet; false where that did not work. */
export async function shareList(rows: readonly (readonly string[])[], name: string) {
  const text = rows.map((row) => row.map(quoted).join(',')).join('\r\n')
  const bytes = new TextEncoder().encode(forSpreadsheet(text))
  return (await shareBytes(bytes, name, 'text/csv')).ok
}
