import type { LocalBill } from '#/sell/issued/types'

const WIDTHS: Readonly<Record<string, number>> = { THERMAL_80: 80, THERMAL_58: 58 }

/** Above and below the items, and for each of them, in millimetres. */
const AROUND_MM = 190
const LINE_MM = 12

/** The page as narrow as a roll: what an item is, how much of it, and what it comes to. */
export function rollStyle(printFormat: string | undefined, bills: readonly LocalBill[]): string {
  const width = WIDTHS[printFormat ?? '']
  if (width === undefined) return ''
  const longest = Math.max(...bills.map(({ lines }) => lines.length))
  return `
@page { size: ${width}mm ${AROUND_MM + longest * LINE_MM}mm; margin: 3mm; }
body { font-size: ${width === 80 ? 10 : 8}px; }
.row { flex-wrap: wrap; }
.lines :is(th, td) { display: none; }
.lines :is(th, td):is(:nth-child(2), :nth-child(4), :last-child) { display: table-cell; }
.totals { width: 100%; margin-left: 0; }`
}
