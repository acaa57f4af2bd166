/*
 * Turns one visit into a row of five texts; the caller decides how days and money are written, and
 * orDash takes a missing bill number or doctor.
 */
import { orDash } from './registerCells'

interface VisitRow {
  date: string
  invoiceNumber?: string | null
  doctor?: string | null
  medicines: readonly string[]
  totalPaise: number
}

/** Day, bill, doctor, medicines and total of one visit. */
export const visitCells = (
  row: VisitRow,
  dateText: (day: string) => string,
  money: (paise: number) => string,
) =>
  [
    dateText(row.date),
    orDash(row.invoiceNumber),
    orDash(row.doctor),
    row.medicines.join(', '),
    money(row.totalPaise),
  ] as const
