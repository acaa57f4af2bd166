import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { paidDown, planWithShop, rowsOf, scheduleOf } from '../rules/instalments'
import { leftToPayPaise, paidNowPaise } from '../rules/paidNow'
import type { SectionProps } from './SectionProps'

/** When the customer pays what is left, once instalments are agreed. */
export function Instalments({ draft, bill }: Pick<SectionProps, 'draft' | 'bill'>) {
  const plan = planWithShop(draft.options.tradeFields, bill.day)
  if (!plan) return null
  const { totalPaise } = bill.totals
  const paidPaise = paidNowPaise(draft, leftToPayPaise(bill))
  const aheadPaise = bill.credit?.onAccountPaise ?? 0
  const downPaise = paidDown(plan, bill.day, paidPaise)
  // An old phone that is handed in pays the first of them, and so does money on account.
  const received = totalPaise - bill.toPayPaise + aheadPaise + paidPaise - downPaise
  const rows = rowsOf(scheduleOf(totalPaise - downPaise, plan), received, bill.day)
  const owed = rows.filter(({ leftPaise }) => leftPaise > 0)
  if (owed.length === 0) return null
  return (
    <>
      <Words>{trf('Pay in {0} monthly instalments', plan.count)}</Words>
      {owed.map(({ no, dueOn, leftPaise }) => (
        <KV key={no} label={`${no}. ${fmtDay(dueOn)}`} value={formatPaise(leftPaise)} />
      ))}
    </>
  )
}
