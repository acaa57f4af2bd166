/*
 * Builds the HTML for a roll of parcel labels, one section for each package number of a lorry
 * receipt. The package count goes through labelCount, and each section repeats the same sender,
 * route and consignee. What differs is the running number, which goes both into the printed count
 * and into the QR text. The joined sections are then wrapped by page.
 */
import { labelCount, labelOf, labelQrText } from '#/desks/transport/rules/lrScan'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { businessOf } from '../../business/business'
import { qrHtml } from '../../papers/qrHtml'
import { contacts } from '../../parties/parties'
import type { Receipt } from '../lorryReceipts'
import { page } from './shopHead'

/**
 * A height of 75 mm less two margins of 4 mm leaves 67 mm, so a section of 66 mm stays on its own
 * label. Longer text is cut off there and does not spill onto the next label.
 */
const STYLE = `
  @page { size: 100mm 75mm; margin: 4mm; }
  section { display: flex; flex-direction: column; height: 66mm; overflow: hidden; }
  .places { font-size: 15pt; font-weight: bold; line-height: 1.2; }
  .below { display: flex; gap: 4mm; margin-top: auto; align-items: flex-end; }
  .below div { flex: 1; }
  .count { font-size: 20pt; font-weight: bold; }
  .qr { width: 28mm; }`

/** One label for each parcel, on a roll of 100 by 75 mm. */
export function labelPaper(shop: Shop, lr: Saved<Receipt>): string {
  const { tradeName, legalName, phone } = businessOf(shop)
  // A consignee who is not found leaves an empty line, and the label still prints.
  const consignee = contacts(shop.whole).find(lr.consigneeContactId)?.displayName ?? ''
  const count = labelCount(lr.packages)
  const labels = Array.from({ length: count }, (_, at) => {
    // The index starts at 0 and labels at 1, so three parcels are numbered 1, 2 and 3.
    const n = at + 1
    return `<section><span class="quiet">${escapeHtml([tradeName || legalName, phone].filter(Boolean).join(' · '))}</span>
      <span class="places">${escapeHtml(lr.fromPlace)} to ${escapeHtml(lr.toPlace)}</span>
      <span>${escapeHtml(consignee)}</span>
      <div class="below"><div><span class="count">${labelOf(n, count)}</span><br>${escapeHtml(lr.number)}</div>
        ${qrHtml(labelQrText(lr.id, n))}</div></section>`
  })
  return page(STYLE, labels.join(''))
}
