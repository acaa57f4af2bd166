import { rupeesToPaise, qtyToMillis } from '#/billing/units'
import type { CreditLineRow } from '#/documents/rules/creditLine'
import { paiseToRupeeText, trimQty } from '#/documents/rules/savedLine'
import type { CreditNote } from '#/documents/sales/client'
import type { BilledLine } from '#/documents/sales/notes/client'
import { inBoughtUnit, returnPieces } from '#/documents/sales/notes/rules/supplierReturn'
import { isServiceLine, qtyForAmount } from './amounts'
import { billedPieces, loosePieces } from './pieces'

/** What comes back of each line of the bill, in the bill's order. */
export function creditRows(
  lines: readonly BilledLine[],
  existing: CreditNote | undefined,
  start: Readonly<Record<string, unknown>> | undefined,
): CreditLineRow[] {
  return lines.map((line) => {
    const row = {
      originalInvoiceLineId: line.id,
      name: line.sourceName,
      invoicedQty: billedPieces(line),
      qty: '',
    }
    const noted = existing?.lines.find((one) => one.originalInvoiceLineId === line.id)
    if (noted) {
      const isMoneyOff = Number(noted.quantity) === 0
      const hasAmount = isMoneyOff || isServiceLine(line)
      const amount = hasAmount ? paiseToRupeeText(noted.lineTotalPaise) : '0'
      return {
        ...row,
        qty: isMoneyOff ? '' : trimQty(String(noted.quantity)),
        ...looseOf(line, String(noted.quantity)),
        ...(isMoneyOff && { isMoneyOff }),
        ...(amount !== '0' && { amount, isWorth: !isMoneyOff && noted.amountPaise == null }),
        ...(noted.description && { description: noted.description }),
      }
    }
    const given = start?.[line.id]
    return typeof given === 'string' && given ? { ...row, qty: given } : row
  })
}

function looseOf({ unitFactor }: BilledLine, quantity: string): Pick<CreditLineRow, 'loose'> {
  const pieces = loosePieces(quantity, unitFactor)
  return pieces && unitFactor ? { loose: { typed: String(pieces), perUnit: unitFactor } } : {}
}

/** A quantity as it is typed: in the unit that was sold, or of the pieces in it. */
export function rowWithQty(row: CreditLineRow, typed: string): CreditLineRow {
  const { loose } = row
  return {
    ...row,
    qty: loose ? inBoughtUnit(typed, loose.perUnit) : typed,
    loose: loose && { ...loose, typed },
    amount: undefined,
    isMoneyOff: undefined,
  }
}

/** An amount that is typed says how much of the work it stands for; off the price of goods it brings none back. */
export function rowWithAmount(row: CreditLineRow, line: BilledLine, amount: string): CreditLineRow {
  const typed = { ...row, amount, isWorth: false }
  if (!isServiceLine(line)) return { ...typed, qty: '', isMoneyOff: amount.trim() !== '' }
  const paise = rupeesToPaise(amount)
  const qty = paise ? qtyForAmount(row.invoicedQty, line.lineTotalPaise ?? 0, paise) : ''
  return { ...typed, qty }
}

/** Whether somebody has to say which pieces come back: of a line that comes back whole, all do. */
export function needsPieces(row: CreditLineRow, line: BilledLine): boolean {
  const [back, billed] = [qtyToMillis(row.qty), qtyToMillis(row.invoicedQty)]
  return Boolean(line.serialNumbers?.length) && back !== null && billed !== null && back < billed
}

/** The pieces that can still come back; those of the note that is changed are there to choose, too. */
export function piecesToChoose(line: BilledLine, existing: CreditNote | undefined): string[] {
  const own = existing?.status === 'ISSUED' ? existing.lines : []
  const noted = own.flatMap(({ serialNumbers }) => serialNumbers ?? [])
  return (line.serialNumbers ?? []).filter(
    (serial) => !line.returnedSerials?.includes(serial) || noted.includes(serial),
  )
}

export type ChosenPieces = Readonly<Record<string, readonly string[]>>

export const piecesComplete = (
  rows: readonly CreditLineRow[],
  lines: readonly BilledLine[],
  chosen: ChosenPieces,
): boolean =>
  rows.every((row, at) => {
    const line = lines[at]
    if (!line || !needsPieces(row, line)) return true
    const pieces = returnPieces(row.qty, line.unitFactor ?? undefined)
    return pieces !== null && chosen[line.id]?.length === pieces
  })
