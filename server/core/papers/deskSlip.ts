import type { PaperLanguage } from '#/i18n/languageOf'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { shopHead } from '../business/shopHead'
import { pdfOf } from './pdfOf'
import { type Row, rowsHtml } from './rowsHtml'

const STYLE = `@page { size: A5; margin: 12mm; } body { font: 13px sans-serif; overflow-wrap: anywhere; }
h1 { font-size: 1.4em; } table { border-collapse: collapse; width: 100%; margin: 10px 0; }
td { padding: 5px 8px 5px 0; border-bottom: 1px solid #ddd; vertical-align: top; min-width: 11em; }
tr { break-inside: avoid; } .n { text-align: right; white-space: pre-line; }
.sign { display: flex; justify-content: space-between; margin-top: 48px; }`

interface SlipEnd {
  /** Sentences under the table. */
  notes?: readonly string[]
  /** The customer and the shop sign it, in this language. */
  signedIn?: PaperLanguage
}

/** A small paper of a desk: the shop, a title, and what there is to say. It is no bill. */
export function deskSlip(
  shop: Shop,
  title: string,
  rows: readonly Row[],
  { notes = [], signedIn }: SlipEnd = {},
): Response {
  const head = shopHead(shop)
  const shopLines = head.lines.map((line) => `<div>${escapeHtml(line)}</div>`).join('')
  const name = escapeHtml(head.name)
  const below = notes.map((note) => `<p>${escapeHtml(note)}</p>`).join('')
  const sign =
    signedIn &&
    `<div class="sign"><span>${signedIn.tr('Customer')}</span><span>${signedIn.trf('For {0}', name)}</span></div>`
  return pdfOf(
    shop,
    `<!doctype html><html><head><meta charset="utf-8"><style>${STYLE}</style></head>
<body><b>${name}</b>${shopLines}<h1>${escapeHtml(title)}</h1>
<table>${rowsHtml(rows)}</table>${below}${sign ?? ''}</body></html>`,
  )
}
