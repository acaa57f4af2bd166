/*
 * Tells what the shop earns between PTR and MRP, or warns when mrpMargin finds no margin. Nothing
 * is shown until both amounts are there.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { mrpMargin } from '#/documents/purchases/rules/packPrices'

interface MarginNoteProps {
  /** Paise; null while an amount is missing. */
  mrp: number | null
  ptr: number | null
}

export function MarginNote({ mrp, ptr }: MarginNoteProps) {
  if (mrp === null || ptr === null) return null
  const margin = mrpMargin(mrp, ptr)
  if (!margin) return <Words tone="danger">{tr('PTR is more than the MRP. Check both.')}</Words>
  // Basis points to percent: 2050 becomes "20.50".
  const percent = (margin.marginBps / 100).toFixed(2)
  return <Words>{trf('Margin {0} ({1}% of MRP)', formatPaise(margin.marginPaise), percent)}</Words>
}
