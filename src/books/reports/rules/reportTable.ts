import { trf } from '#/i18n/tr'
export type Translate = (text: string) => string

/** A number is an amount in paise where its column says so, else a count. Quantities are texts. */
export type Cell = string | number | null

export interface Column {
  label: string
  money?: true
  /** What the report is about, where a row has several amounts: it is never left out. */
  main?: true
}

/** The figures of a report, in the one form in which they are shown and shared. */
export interface ReportTable {
  /** "return" for the figures of a GST return before it is filed; else they are the shop's own. */
  status?: 'return' | 'management'
  title: string
  /** The days that the figures cover. */
  subtitle?: string | undefined
  note?: string | undefined
  columns: readonly Column[]
  rows: readonly (readonly Cell[])[]
  totals?: readonly Cell[] | undefined
}

export type FileFormat = 'csv' | 'xlsx' | 'pdf'

/** What the server makes a file of. */
export interface RenderBody extends Omit<ReportTable, 'status'> {
  format: FileFormat
}

/** Says in the note what the figures are good for. Stamping twice changes nothing. */
export function stampTable(table: ReportTable, tr: Translate): ReportTable {
  const stamp =
    table.status === 'return'
      ? tr('Draft for your CA to check before filing.')
      : tr('Management figures, not for filing. Ask your CA for the figures you file.')
  if (table.note?.includes(stamp)) return table
  return { ...table, note: table.note ? `${table.note} ${stamp}` : stamp }
}

export function renderBody(table: ReportTable, format: FileFormat): RenderBody {
  const { title, subtitle, note, columns, rows, totals } = table
  return {
    title,
    ...(subtitle !== undefined && { subtitle }),
    ...(note !== undefined && { note }),
    columns: columns.map(({ label, money }) => ({ label, ...(money && { money }) })),
    rows,
    ...(totals !== undefined && { totals }),
    format,
  }
}

export function reportFileName({ title }: ReportTable, stamp: string, extension: string): string {
  const slug = title
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
  return `kelmora-${slug || 'report'}-${stamp}.${extension}`
}

export function periodSubtitle(
  { from, to }: { from?: string | null; to?: string | null },
  tr: Translate,
): string {
  return from && to
    ? trf('{0} to {1}', from.slice(0, 10), to.slice(0, 10))
    : tr('This month so far')
}
