import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { Words } from '#/sell/till/parts/Words'
import type { Payment } from './usePayment'

/** What of the unpaid part lies on the customer's account already. */
export function PaidAhead({ pay: { onAccountPaise } }: { pay: Payment }) {
  if (onAccountPaise === 0) return null
  return <Words>{trf('Already paid on account: {0}', formatPaise(onAccountPaise))}</Words>
}

/** It is never taken off by itself: the customer may be saving it. */
export function MoneyWithShop({ pay: { unusedPaise } }: { pay: Payment }) {
  if (unusedPaise === 0) return null
  return (
    <Words>
      {trf(
        'This customer’s money with the shop pays {0} of this sale, if you leave it on credit.',
        formatPaise(unusedPaise),
      )}
    </Words>
  )
}
