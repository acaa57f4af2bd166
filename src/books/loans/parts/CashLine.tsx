import { cashLoanLine, cashLoanReached } from '#/billing/cashLimits'
import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { ErrorNote } from '#/ui/form/ErrorNote'

interface CashLineProps {
  label: string
  amount: string
  isCash: boolean
  onChange: (isCash: boolean) => void
}

/** The drawer has the money, or gave it. What the law says about large loans in cash stops nothing. */
export function CashLine({ label, amount, isCash, onChange }: CashLineProps) {
  const paise = rupeesToPaise(amount)
  return (
    <>
      <SwitchRow label={label} value={isCash} onChange={onChange} />
      <ErrorNote
        message={isCash && paise !== null && cashLoanReached(paise) ? cashLoanLine(tr) : null}
      />
    </>
  )
}
