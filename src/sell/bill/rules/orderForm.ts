export interface OrderForm {
  title: string
  sizes: readonly string[]
  colours: readonly string[]
  /** By colour, a bar and size. */
  qty: Readonly<Record<string, string>>
  exists: (colour: string, size: string) => boolean
  words: {
    buyer: string
    date: string
    agent: string
    colour: string
    total: string
    signature: string
    note: string
  }
}

export const cellKey = (colour: string, size: string): string => `${colour}|${size}`

const escaped = (text: string): string =>
  text
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replaceAll('"', '&quot;')

const STYLE = `
@page { margin: 14mm }
body { margin: 0; color: #000; font: 13px Arial, Helvetica, sans-serif }
h1 { margin: 0 0 4px; font-size: 18px }
.meta { display: flex; gap: 24px; margin: 10px 0 14px }
.meta div { flex: 1; padding-bottom: 14px; border-bottom: 1px solid #000 }
table { width: 100%; border-collapse: collapse }
th, td { min-width: 44px; height: 34px; padding: 0; border: 1px solid #000; text-align: center }
th { font-size: 12px; background: #eee }
th.colour { min-width: 90px; padding: 0 8px; text-align: left }
td.none { color: #888 }
td.total { width: 60px }
.note { margin-top: 12px; font-size: 11px; color: #333 }
.sign { display: inline-block; min-width: 180px; margin-top: 34px; padding-top: 4px;
  border-top: 1px solid #000; text-align: center }`

/** An article's sizes and colours on paper, for a buyer to write the wanted pieces in. */
export function orderFormHtml({ title, sizes, colours, qty, exists, words }: OrderForm): string {
  const cell = (colour: string, size: string) =>
    exists(colour, size)
      ? `<td>${escaped(qty[cellKey(colour, size)] ?? '')}</td>`
      : '<td class="none">—</td>'
  const rows = colours.map(
    (colour) =>
      `<tr><th class="colour">${escaped(colour)}</th>${sizes
        .map((size) => cell(colour, size))
        .join('')}<td class="total"></td></tr>`,
  )
  const blanks = [words.buyer, words.date, words.agent]
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${escaped(title)}</title><style>${STYLE}</style></head>
<body><h1>${escaped(title)}</h1>
<div class="meta">${blanks.map((word) => `<div>${escaped(word)}:</div>`).join('')}</div>
<table><thead><tr><th class="colour">${escaped(words.colour)}</th>${sizes
    .map((size) => `<th>${escaped(size)}</th>`)
    .join('')}<th>${escaped(words.total)}</th></tr></thead>
<tbody>${rows.join('\n')}</tbody></table>
<div class="note">${escaped(words.note)}</div>
<div class="sign">${escaped(words.signature)}</div></body></html>`
}
