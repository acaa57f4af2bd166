import { escapeHtml } from '#/sell/issued/render/escapeHtml'

export type Row = readonly [label: string, value: string | null | undefined]

/** The rows of a paper's table; what nobody knows leaves no empty row. */
export const rowsHtml = (rows: readonly Row[]): string =>
  rows
    .flatMap(([label, value]) =>
      value ? `<tr><td>${escapeHtml(label)}</td><td class="n">${escapeHtml(value)}</td></tr>` : [],
    )
    .join('')
