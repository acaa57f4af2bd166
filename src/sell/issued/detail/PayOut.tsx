import { formatPaise, paiseToInput } from '#/billing/units'
import { updateOldItem } from '#/desks/vehicles/oldItems/client'
import { tr, trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { confirm } from '#/ui/doc/confirm'
import { useBooking } from '#/ui/page/useBooking'
import { getIssuedBill } from '../change/client'
import type { IssuedBill } from './useIssuedBill'

interface PayOutProps {
  issued: Pick<IssuedBill, 'liveId' | 'oldItem'>
  /** What the shop still owes for what was handed in. */
  leftPaise: number
  onPaid: () => void
}

/** What was handed in is worth more than the bill: the rest of it is paid out of the drawer. */
export function PayOut({ issued: { liveId, oldItem }, leftPaise, onPaid }: PayOutProps) {
  const mayPay = canDo(useMyBoxes(), 'purchases.write')
  const { busy, book } = useBooking({
    form: `PATCH /old-items/old-${liveId}`,
    stands: String(leftPaise),
    doing: tr('buy old items'),
    failed: tr('Could not record it'),
  })
  if (!liveId || !oldItem || leftPaise <= 0 || !mayPay) return null
  const label = trf('{0} paid out in cash', formatPaise(leftPaise))
  const payOut = async () => {
    const paidOutRs = paiseToInput(oldItem.excessPaise)
    if (await book((keyed) => updateOldItem(`old-${liveId}`, { paidOutRs }, keyed))) onPaid()
  }
  const ask = async () => {
    // Another phone may have paid it out meanwhile. Without an answer the booking says why.
    const now = await getIssuedBill(liveId).catch(() => null)
    if (now && now.toCustomerPaise !== leftPaise) return onPaid()
    confirm(
      label,
      tr('Does the customer have this money? The bill and the khata owe it no longer then.'),
      tr('Yes, given'),
      () => void payOut(),
    )
  }
  return (
    <Btn
      kind="ghost"
      label={label}
      busy={busy}
      onPress={() => void ask()}
      style={{ minHeight: 50, marginBottom: 14 }}
    />
  )
}
