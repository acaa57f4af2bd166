/*
 * Tells what the given amounts come to with GST, worked out by payWithGst from the shop's document
 * kind, price preference and rounding.
 */
import { useDocKind } from '#/billing/useSeller'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { useRoundOff } from '#/billing/roundOff'
import { Words } from '#/ui/Words'
import { payWithGst } from '../rules/parcel'

/** What the sender is told has to be what the bill says. */
export function WithGst({ amounts }: { amounts: readonly number[] }) {
  const chargesGst = useDocKind() === 'TAX_INVOICE'
  const includesGst = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  // Without an answer the total is rounded, just as prices without a preference count as before
  // tax.
  const roundsOff = useRoundOff() ?? true
  const { gstPaise, totalPaise } = payWithGst(amounts, { chargesGst, includesGst, roundsOff })
  // Also 0 where the prices already include the tax.
  if (gstPaise === 0) return null
  return (
    <Words tone="accent">
      {trf('With {0} GST: {1}', formatPaise(gstPaise), formatPaise(totalPaise))}
    </Words>
  )
}
