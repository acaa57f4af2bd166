import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { pdfOf } from '../papers/pdfOf'
import { qrHtml } from '../papers/qrHtml'
import { onRoll, rollWidth } from '../papers/roll'

const CODE_MM = 40

function styleFor(paper: string | undefined): string {
  const roll = rollWidth(paper)
  const sheet = paper === 'A5' ? 'A5' : 'A4'
  const font = roll ? (roll === 80 ? 10 : 8) : sheet === 'A5' ? 11 : 13
  return `@page { size: ${sheet}; margin: 12mm }
    body { font: ${font}px sans-serif; margin: 0; color: #111; overflow-wrap: anywhere }
    h1 { font-size: 1.4em; margin: 8px 0 } p { margin: 2px 0 }
    table { border-collapse: collapse; width: 100%; margin-top: 8px }
    td { padding: 3px 4px; vertical-align: top; border-bottom: 1px solid #ccc; min-width: 9em }
    td:last-child { text-align: right } tr { break-inside: avoid }
    .b td { font-weight: bold } .mark { font-size: 4em; font-weight: bold; text-align: center }
    .qr { display: block; width: ${CODE_MM}mm; margin: 0 auto } .sign { margin-top: 36px; text-align: right }`
}

export interface PaperRow {
  label: string
  value: string
  strong?: boolean | undefined
}

export interface MandiPaper {
  title: string
  /** Under the title, each on a line of its own. */
  about: readonly string[]
  tables: readonly (readonly PaperRow[])[]
  /** Below a line to be signed on. */
  sign?: string | undefined
  /** To be read from across the yard, such as the number of a lot. */
  mark?: string | undefined
  /** To be read by a phone. */
  code?: string | undefined
}

const rowHtml = ({ label, value, strong }: PaperRow): string =>
  `<tr${strong ? ' class="b"' : ''}><td>${escapeHtml(label)}</td><td>${escapeHtml(value)}</td></tr>`

/** A paper of the mandi desk as a PDF, on a sheet or a roll. */
export function paperFile(
  shop: Shop,
  { title, about, tables, sign, mark, code }: MandiPaper,
  paper?: string,
): Response {
  const { tradeName, legalName, address, phone } = businessOf(shop)
  const lines = (texts: readonly (string | null | undefined)[]) =>
    texts.flatMap((text) => (text ? `<p>${escapeHtml(text)}</p>` : [])).join('')
  const roll = rollWidth(paper)
  const html = `<!doctype html><html><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
    <style>${styleFor(paper)}</style></head><body>
    <b>${escapeHtml(tradeName || legalName)}</b>${lines([address, phone])}
    <h1>${escapeHtml(title)}</h1>${mark ? `<div class="mark">${escapeHtml(mark)}</div>` : ''}
    ${code ? qrHtml(code) : ''}${lines(about)}
    ${tables.map((rows) => `<table>${rows.map(rowHtml).join('')}</table>`).join('')}
    ${sign ? `<p class="sign">${escapeHtml(sign)}</p>` : ''}</body></html>`
  return pdfOf(shop, roll ? onRoll(html, roll) : html)
}
