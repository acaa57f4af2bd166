interface VisitRow {
  date: string
  invoiceNumber?: string | null
  doctor?: string | null
  medicines: readonly string[]
  totalPaise: number
}

export const NONE = '—'

export const orNone = (text: string | null | undefined): string => (text?.trim() ? text : NONE)

/** Day, bill, doctor, medicines and total of one visit. */
export const visitCells = (
  row: VisitRow,
  dateText: (day: string) => string,
  money: (paise: number) => string,
) =>
  [
    dateText(row.date),
    orNone(row.invoiceNumber),
    orNone(row.doctor),
    row.medicines.join(', '),
    money(row.totalPaise),
  ] as const
