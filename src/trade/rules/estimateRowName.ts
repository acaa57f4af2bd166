import { trk } from '#/i18n/tr'

/** What a shop calls the price it gives before the bill. */
export function estimateRowName(docs: readonly string[]): string {
  if (docs.includes('estimate')) return trk('Estimate')
  if (docs.includes('quotation')) return trk('Quotation')
  return docs.includes('proforma') ? trk('Proforma invoice') : trk('Estimate')
}
