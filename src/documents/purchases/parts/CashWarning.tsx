import { cashPaymentOver } from '#/billing/cashLimits'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { PayMode } from '../rules/payModes'

/** So much cash to one supplier in a day may count as no cost for income tax. */
export function CashWarning({ mode, paise }: { mode: PayMode; paise: number | null }) {
  if (mode !== 'CASH' || paise === null || !cashPaymentOver(0, paise)) return null
  return (
    <Words tone="warning">
      {tr(
        'Cash above ₹10,000 to one supplier in a day can make the expense disallowed (Income-tax section 40A(3)). This is a warning; pay by bank, UPI or cheque. Ask your CA.',
      )}
    </Words>
  )
}
