/*
 * Builds one printable page from plain data, as a single HTML string with its styles inline.
 * docSlipHtml sets the frame and calls sectionHtml for each section, which makes its cells through
 * cell and row. Text is escaped at the point where it enters a tag, so callers pass it raw; text
 * escaped beforehand would show its entities on paper.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'

export interface DocSlipSection {
  title?: string
  /** Facts, each a label and its value. */
  kv?: readonly (readonly [label: string, value: string])[]
  /** A table: the names of its columns, and its rows. */
  head?: readonly string[]
  /**
   * The side is chosen cell by cell, not by column, so "12.345" stands right and "Rejected" below
   * it stands left.
   */
  rows?: readonly (readonly string[])[]
}

const CELL = 'padding:3px 6px;border-bottom:1px solid #ddd;vertical-align:top'
const TABLE = '<table style="width:100%;border-collapse:collapse">'

/** Money, grams and per cents; they stand under each other on the right. */
const isNumber = (text: string): boolean =>
  /^[\d+\-\p{Sc}.,\s%gG()/]+$/u.test(text.trim()) && /\d/.test(text)

/**
 * Escapes the text itself; isRight is left to the caller, since facts and table rows decide it
 * differently.
 */
const cell = (text: string, isRight: boolean): string =>
  `<td style="${CELL};text-align:${isRight ? 'right' : 'left'}">${escapeHtml(text)}</td>`

/**
 * Joins finished cells without escaping, so only markup made by cell or by the heading code may
 * come in here.
 */
const row = (cells: readonly string[]): string => `<tr>${cells.join('')}</tr>`

/**
 * A part that is absent counts as empty and leaves no markup, so a section may hold just facts,
 * just a table, or both, and facts are printed first.
 */
function sectionHtml({ title, kv = [], head = [], rows = [] }: DocSlipSection): string {
  const heading = title
    ? `<h2 style="font-size:15px;margin:18px 0 4px">${escapeHtml(title)}</h2>`
    : ''
  // The value of a fact stands right even when it is a name; isNumber is asked only for table
  // rows.
  const facts = kv.map(([label, value]) => row([cell(label, false), cell(value, true)]))
  const names = head.map(
    (text) =>
      `<th style="${CELL};text-align:left;font-size:12px;color:#555">${escapeHtml(text)}</th>`,
  )
  // The column names go in as the first row of the same table, so a table with names but no rows
  // still prints its head.
  const lines = [
    ...(names.length > 0 ? [row(names)] : []),
    ...rows.map((texts) => row(texts.map((text) => cell(text, isNumber(text))))),
  ]
  return [
    heading,
    facts.length > 0 ? `${TABLE}${facts.join('')}</table>` : '',
    lines.length > 0 ? `${TABLE}${lines.join('')}</table>` : '',
  ].join('')
}

const signature = (caption: string): string =>
  `<div style="width:40%;text-align:center;border-top:1px solid #333;padding-top:4px">${escapeHtml(caption)}</div>`

/** A paper of the jeweller's registers as one page. Every text in it is written and translated already. */
export function docSlipHtml(
  shopName: string,
  title: string,
  number: string,
  sections: readonly DocSlipSection[],
  signatures: readonly string[] = [],
  footer: readonly string[] = [],
): string {
  // The order is fixed: sections, footer, signatures. The signature block is left out when there
  // are no captions, but each footer text makes a paragraph, even an empty one.
  return [
    '<!doctype html><html><head><meta charset="utf-8">',
    `<title>${escapeHtml(number)}</title></head>`,
    '<body style="font:14px/1.5 Arial,sans-serif;padding:32px;max-width:680px;margin:0 auto">',
    `<h1 style="font-size:22px;margin:0">${escapeHtml(shopName)}</h1>`,
    `<p>${escapeHtml(title)} ${escapeHtml(number)}</p>`,
    ...sections.map(sectionHtml),
    ...footer.map((text) => `<p style="font-size:12px;color:#555">${escapeHtml(text)}</p>`),
    signatures.length > 0
      ? `<div style="display:flex;justify-content:space-between;margin-top:48px">${signatures.map(signature).join('')}</div>`
      : '',
    '</body></html>',
  ].join('')
}
