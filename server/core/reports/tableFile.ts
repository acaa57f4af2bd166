/*
 * Turns a finished report table into a file: HTML that a browser prints as PDF, or a spreadsheet
 * for the other formats. The format alone picks the path. On both, cells are matched to columns by
 * position, so a row has to keep the order of its columns. Text for the page is escaped as it is
 * put in, while spreadsheet cells keep their numbers. A caller who wants the shop named in the
 * file passes the table through ofShop first, since neither path does that by itself.
 */
import { dayDigits } from '#/billing/dayDigits'
import type { Cell, Column, RenderBody } from '#/books/reports/rules/reportTable'
import { cellText, columnLooks, isSectionRow } from '#/books/reports/rules/tableLook'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { browserPdf } from '../papers/browserPaper'
import { type SheetCell, type SheetFormat, sheetFile } from '../sheets/writeSheet'

/** More columns than this stand across the sheet. */
const MOST_UPRIGHT = 6

/**
 * The header group makes a browser repeat the headings on each printed page, and no row is split
 * between two pages. Long words may break anywhere except in .n cells, whose figures have to stay
 * on one line.
 */
const STYLE = `
  body { font: 10px sans-serif; color: #111 }
  h1 { font-size: 17px; margin: 0 0 2px }
  h2 { font-size: 13px; margin: 14px 0 2px }
  p { margin: 0 0 10px; color: #444 }
  table { border-collapse: collapse; width: 100% }
  thead { display: table-header-group }
  tr { break-inside: avoid }
  th, td { padding: 4px 6px; text-align: left; border-bottom: 1px solid #ccc; vertical-align: top }
  .n { text-align: right; white-space: nowrap }
  h1, h2, p, td:not(.n) { overflow-wrap: anywhere }
  .b { font-weight: bold }
  table + p { margin-top: 12px }`

/** The days in a sentence as people write them; the cells see to theirs. */
const withDays = (text: string): string =>
  text.replace(/\b\d{4}-\d\d-\d\d\b/g, (day) => dayDigits(day))

const paragraph = (text: string | undefined) => (text ? `<p>${escapeHtml(withDays(text))}</p>` : '')

type Table = Omit<RenderBody, 'format'>

function tableHtml({ title, columns, rows, totals }: Table): string {
  const looks = columnLooks({ title, columns, rows })
  // The looks are read by position for headings and body alike, so the heading of a numeric column
  // stands to the right like its figures.
  const line = (tag: 'th' | 'td', texts: readonly string[], isBold = false) =>
    `<tr${isBold ? ' class="b"' : ''}>${texts
      .map(
        (text, at) =>
          `<${tag}${looks[at]?.isNumeric ? ' class="n"' : ''}>${escapeHtml(text)}</${tag}>`,
      )
      .join('')}</tr>`
  const cells = (row: readonly Cell[]) => columns.map((column, at) => cellText(row[at], column))
  return `<table><thead>${line(
    'th',
    columns.map(({ label }) => label),
  )}</thead><tbody>${rows.map((row) => line('td', cells(row), isSectionRow(row))).join('')}${
    totals ? line('td', cells(totals), true) : ''
  }</tbody></table>`
}

/**
 * The body goes in unescaped, so it must be HTML whose texts are escaped already, as tableHtml
 * gives it.
 */
function pageHtml(
  { title, subtitle, note }: Omit<Table, 'columns' | 'rows'>,
  body: string,
  most: number,
) {
  // Six columns still stand upright; a seventh turns the sheet.
  const side = most > MOST_UPRIGHT ? 'landscape' : 'portrait'
  return `<!doctype html><html><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
    <style>@page { size: A4 ${side}; margin: 12mm }${STYLE}</style></head><body>
    <h1>${escapeHtml(withDays(title))}</h1>${paragraph(subtitle)}${body}${paragraph(note)}</body></html>`
}

/**
 * Paise are marked only in money columns: 12550 becomes { paise: 12550 } there, but stays 12550 in
 * a column of counts. A missing cell becomes null, while zero stays zero.
 */
const sheetCell = (cell: Cell | undefined, { money }: Column): SheetCell =>
  typeof cell === 'number' && money ? { paise: cell } : (cell ?? null)

/** The headings stand in the first row, where a spreadsheet looks for them; what the table is, at its end. */
function sheet(table: RenderBody, format: SheetFormat): Response {
  const { title, subtitle, note, columns, rows, totals } = table
  const cells = (row: readonly Cell[]) => columns.map((column, at) => sheetCell(row[at], column))
  // Each text becomes a row of one cell; a missing or empty one leaves no blank row.
  const words = [title, subtitle, note].flatMap((text) => (text ? [[withDays(text)]] : []))
  return sheetFile(
    title,
    [
      columns.map(({ label }) => label),
      ...rows.map(cells),
      ...(totals ? [cells(totals)] : []),
      [],
      ...words,
    ],
    format,
  )
}

async function paper(html: string): Promise<Response> {
  // Here refuse has to throw: whatever the catch gave back would be wrapped below as if it were
  // the PDF. The cause is logged because the refusal does not carry it.
  const pdf = await browserPdf(html).catch((error: unknown) => {
    console.error(error)
    return refuse(
      503,
      'NO_PDF',
      'The server cannot make PDFs now. Choose CSV or Excel, or try again later.',
    )
  })
  return new Response(new Uint8Array(pdf), { headers: { 'Content-Type': 'application/pdf' } })
}

/** Whoever gets the file has to see whose figures they are. */
export function ofShop(shop: Shop, table: RenderBody): RenderBody {
  const { tradeName, legalName, gstin } = businessOf(shop)
  // An empty trade name falls back to the legal name, and the filter drops a missing GSTIN or
  // subtitle, so no separator is left hanging.
  const words = [tradeName || legalName, gstin && `GSTIN ${gstin}`, table.subtitle]
  return { ...table, subtitle: words.filter(Boolean).join(' · ') }
}

export const tableFile = async (table: RenderBody): Promise<Response> =>
  table.format === 'pdf'
    ? paper(pageHtml(table, tableHtml(table), table.columns.length))
    : sheet(table, table.format)

interface Sheaf extends Pick<RenderBody, 'title' | 'subtitle' | 'note' | 'format'> {
  /** Each with its own columns, under its own title. */
  tables: readonly Pick<Table, 'title' | 'columns' | 'rows'>[]
}

/** Several tables on one page, one after the other. */
export async function tablesFile({ tables, format, ...page }: Sheaf): Promise<Response> {
  if (format === 'pdf') {
    const body = tables.map((table) => `<h2>${escapeHtml(table.title)}</h2>${tableHtml(table)}`)
    // A page has one orientation, so the widest table decides: tables of 4 and 8 columns are both
    // printed across. With no tables the maximum is -Infinity, which gives portrait.
    return paper(
      pageHtml(page, body.join(''), Math.max(...tables.map(({ columns }) => columns.length))),
    )
  }
  // The empty row parts each table from what stands above it, and its cells are read by its own
  // columns.
  const rows = tables.flatMap((table) => [
    [],
    [table.title],
    table.columns.map(({ label }) => label),
    ...table.rows.map((row) => table.columns.map((column, at) => sheetCell(row[at], column))),
  ])
  const words = [page.title, page.subtitle, page.note].flatMap((text) =>
    text ? [[withDays(text)]] : [],
  )
  return sheetFile(page.title, [...words, ...rows], format)
}
