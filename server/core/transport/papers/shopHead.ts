/*
 * Supplies the frame that the transport papers share: the base style, the HTML document around a
 * body, and the letterhead with logo, name and tax numbers. A paper builds its sections, puts
 * shopHead on top if it wants one, and passes the result to page together with its own style.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '#server/frame/shop'
import { businessOf } from '../../business/business'
import { printImageOf } from '../../settings/printImages'

/**
 * Each section starts a new sheet. The last one is exempt, otherwise a blank sheet could follow
 * it.
 */
const PAPER_STYLE = `
  * { box-sizing: border-box; }
  body { margin: 0; color: #111; font: 10pt/1.35 'Noto Sans', 'Noto Sans Devanagari', 'Noto Sans Gujarati', sans-serif; }
  section { break-after: page; }
  section:last-child { break-after: auto; }
  h1 { margin: 0; font-size: 15pt; }
  h2 { margin: 0; font-size: 11pt; }
  table { width: 100%; border-collapse: collapse; margin-top: 3mm; }
  td, th { border: 0.3mm solid #777; padding: 1.2mm 2mm; text-align: left; vertical-align: top; }
  .n { text-align: right; white-space: nowrap; }
  .head, td:not(.n) { overflow-wrap: anywhere; }
  tr { break-inside: avoid; }
  .head { display: flex; gap: 5mm; align-items: flex-start; }
  .head img { max-height: 18mm; max-width: 32mm; }
  .head div { flex: 1; }
  .quiet { color: #444; font-size: 8.5pt; }
  .plain td { border: 0; padding: 0.4mm 0; }`

/**
 * The paper's own style stands after the shared one, so at equal weight its rules win. The body is
 * inserted unchanged, so whoever calls this has to escape typed text first.
 */
export const page = (style: string, body: string): string =>
  `<!doctype html><html lang="en"><head><meta charset="utf-8"><style>${PAPER_STYLE}${style}</style></head><body>${body}</body></html>`

/** Texts that people typed, in lines; what is not there leaves no gap. */
export const linesHtml = (...texts: (string | null | undefined)[]): string =>
  texts.flatMap((text) => (text ? escapeHtml(text) : [])).join('<br>')

/**
 * The PAN appears just for a business without a GSTIN. The legal name is used where the trade name
 * is empty.
 */
export function shopHead(shop: Shop): string {
  const { tradeName, legalName, address, gstin, phone, pan } = businessOf(shop)
  const logo = printImageOf(shop, 'logo')
  const picture = logo ? `<img src="${escapeHtml(logo)}" alt="">` : ''
  const ids = [gstin && `GSTIN ${gstin}`, !gstin && pan && `PAN ${pan}`, phone && `Phone ${phone}`]
  return `<div class="head">${picture}<div><h1>${escapeHtml(tradeName || legalName)}</h1>
    <span class="quiet">${linesHtml(address, ids.filter(Boolean).join(' · '))}</span></div></div>`
}
