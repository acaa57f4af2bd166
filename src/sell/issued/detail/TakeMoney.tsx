import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shiftOfTill } from '#/money/payments/shiftOfTill'
import { alert } from '#/platform/alert'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { recordCashPayment } from '#/store/writes/payments'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useDebts } from '#/sell/bill/hooks/useDebts'
import { markPaidCashProblem } from '../rules/markPaidCashProblem'
import { isCashLimitText } from './isCashLimitText'
import type { IssuedBill } from './useIssuedBill'

interface TakeMoneyProps {
  issued: IssuedBill
  trade: string | null
  /** For every way to pay but cash for all of it. */
  onReceive: (() => void) | undefined
}

/** Money that was taken but is not on the bill makes it look unpaid, and would be taken twice. */
function alreadyTaken({ refused }: IssuedBill): string {
  const paise = refused.reduce(
    (sum, { amountPaise, syncError }) => sum + (isCashLimitText(syncError) ? 0 : amountPaise),
    0,
  )
  return paise === 0
    ? ''
    : trf(
        '{0} was taken for this bill before and is not on it yet. Is this more money? If not, press "Try again" beside it.',
        formatPaise(paise),
      )
}

/** The two ways to settle what the customer still owes. */
export function TakeMoney({ issued, trade, onReceive }: TakeMoneyProps) {
  const { busy: isBusy, book } = useBooking({ why: errorText, failed: tr('Could not record it') })
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  const buyer = trade === 'jewellery' ? issued.customer : null
  const paidToday = useDebts(buyer, null)?.cashTodayPaise
  const { bill, owedPaise, askedPaise = 0, isCancelled, liveId } = issued
  // Guests pay before they leave, whenever the bill reaches the server: the payment waits behind it.
  if (isCancelled || !owedPaise || !mayTake) return null

  async function record(paise: number): Promise<void> {
    const isTaken = await book(async () =>
      recordCashPayment(bill, paise, 'CASH', await shiftOfTill()),
    )
    if (isTaken) void syncNow()
  }

  function markPaid(paise: number): void {
    const problem = markPaidCashProblem(trade, paise, paidToday)
    if (problem) {
      alert(tr('Could not record it'), tr(problem))
      return
    }
    const told = trf(
      "{0} received in cash. It is saved on this phone now and reaches your books when you're online.",
      formatPaise(paise),
    )
    alert(tr('Mark this bill paid?'), [alreadyTaken(issued), told].filter(Boolean).join('\n\n'), [
      { text: tr('Not yet'), style: 'cancel' },
      { text: tr('Yes, paid in cash'), onPress: () => void record(paise) },
    ])
  }

  return (
    <View style={styles.row}>
      {askedPaise > 0 && (
        <Btn
          label={trf('{0} paid in cash', formatPaise(askedPaise))}
          busy={isBusy}
          onPress={() => markPaid(askedPaise)}
          style={styles.button}
        />
      )}
      {onReceive && liveId && (
        <Btn
          kind="ghost"
          label={tr('Receive payment')}
          disabled={isBusy}
          onPress={onReceive}
          style={styles.button}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginBottom: 14 },
  button: { flex: 1, minHeight: 50 },
})
