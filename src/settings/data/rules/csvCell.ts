/** A spreadsheet runs a cell that begins like a formula: an apostrophe makes it a text again. */
export const neutraliseFormula = (text: string): string =>
  /^[=+\-@\t\r]/.test(text) && !/^-\d+(\.\d+)?$/.test(text) ? `'${text}` : text

/** What was written with `neutraliseFormula`, as it was before. */
export const withoutGuard = (cell: string): string => cell.replace(/^'(?=[=+\-@\t\r])/, '')

export function csvCell(text: string | null | undefined): string {
  const safe = neutraliseFormula(text ?? '')
  return /[",\n\r]/.test(safe) ? `"${safe.replace(/"/g, '""')}"` : safe
}

/** As a spreadsheet reads money: no sign of a currency, no groups. */
export function paiseToRupeeString(paise: number): string {
  const whole = Math.abs(paise)
  const rest = String(whole % 100).padStart(2, '0')
  return `${paise < 0 ? '-' : ''}${Math.floor(whole / 100)}.${rest}`
}
