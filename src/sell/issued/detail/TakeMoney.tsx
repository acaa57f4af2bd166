/*
 * Books money for an issued bill straight from its screen, or leads to the full payment form. A
 * button calls markPaid, which checks the cash rule and asks for confirmation; only a yes reaches
 * record, which writes the payment on the phone, opens the drawer for cash and starts a sync.
 * Until the bill has a server id, UPI and card can be booked here as well; afterwards the form
 * takes over everything but cash for the full amount asked.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { openDrawer } from '#/devices/print/openDrawer'
import { tr, trf, trk } from '#/i18n/tr'
import { cashLine, isForUnit } from '#/money/payments/rules/paymentForm'
import { shiftOfTill } from '#/money/payments/shiftOfTill'
import { alert } from '#/platform/alert'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { recordCashPayment } from '#/store/writes/payments'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { isCashLimitText } from '#/trade/parts/isCashLimitText'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useDebts } from '#/sell/bill/hooks/useDebts'
import { markPaidCashProblem } from '../rules/markPaidCashProblem'
import type { IssuedBill } from './useIssuedBill'

interface TakeMoneyProps {
  issued: IssuedBill
  trade: string | null
  /** For every way to pay but cash for all of it. */
  onReceive: (() => void) | undefined
}

/** Money that was taken but is not on the bill makes it look unpaid, and would be taken twice. */
function alreadyTaken({ refused }: IssuedBill): string {
  // Refusals over the cash limit are left out of the sum. With ₹500.00 refused for another reason
  // and ₹200.00 for the limit, the warning names ₹500.00.
  const paise = refused.reduce(
    (sum, { amountPaise, syncError }) => sum + (isCashLimitText(syncError) ? 0 : amountPaise),
    0,
  )
  // The empty text is dropped when markPaid puts its message together, so the warning takes no
  // room there.
  return paise === 0
    ? ''
    : trf(
        '{0} was taken for this bill before and is not on it yet. Is this more money? If not, press "Try again" beside it.',
        formatPaise(paise),
      )
}

/**
 * The question told before booking and the word for yes, per way. Both go through tr or trf on
 * use, and {0} takes the amount. A new entry widens Way by itself.
 */
const WAYS = {
  CASH: {
    told: trk(
      "{0} received in cash. It is saved on this phone now and reaches your books when you're online.",
    ),
    yes: trk('Yes, paid in cash'),
  },
  UPI: {
    told: trk(
      "{0} received by UPI. It is saved on this phone now and reaches your books when you're online.",
    ),
    yes: trk('Yes, paid by UPI'),
  },
  CARD: {
    told: trk(
      "{0} received by card. It is saved on this phone now and reaches your books when you're online.",
    ),
    yes: trk('Yes, paid by card'),
  },
} as const
type Way = keyof typeof WAYS

/** The ways to settle what the customer still owes. */
export function TakeMoney({ issued, trade, onReceive }: TakeMoneyProps) {
  const { busy: isBusy, book } = useBooking({ why: errorText, failed: tr('Could not record it') })
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  const { prefOn } = useTradeView()
  // Only a jewellery bill passes its customer on to useDebts; in other trades null goes in.
  const buyer = trade === 'jewellery' ? issued.customer : null
  const paidToday = useDebts(buyer, null)?.cashTodayPaise
  // Owed and asked are separate: something can be owed while nothing is asked of the customer.
  // Then askedPaise is 0, the direct buttons are gone, and only the form is offered, if the bill
  // has a server id.
  const { bill, owedPaise, askedPaise = 0, isCancelled, liveId } = issued
  // Guests pay before they leave, whenever the bill reaches the server: the payment waits behind it.
  if (isCancelled || !owedPaise || !mayTake) return null

  async function record(paise: number, way: Way): Promise<void> {
    // Despite its name, recordCashPayment is called for UPI and card too, with the way passed
    // along. The till's shift is awaited first because the payment is written with it.
    const isTaken = await book(async () => recordCashPayment(bill, paise, way, await shiftOfTill()))
    // Without a booked payment neither the drawer opens nor a sync starts.
    if (!isTaken) return
    if (way === 'CASH') openDrawer()
    // Not awaited: the payment is already recorded on this phone, so the screen need not wait for
    // the network.
    void syncNow()
  }

  function markPaid(paise: number, way: Way = 'CASH'): void {
    // The check covers cash only. If it finds a problem, the user is told and never gets to the
    // confirmation.
    const problem = way === 'CASH' ? markPaidCashProblem(trade, paise, paidToday) : null
    if (problem) {
      alert(tr('Could not record it'), tr(problem))
      return
    }
    const { told: template, yes } = WAYS[way]
    const told = trf(template, formatPaise(paise))
    // The form for every other way says it, too.
    const form = { mode: way, amount: paiseToInput(paise) }
    // Worked out for every way, not just cash; where cashLine has nothing to say, the undefined is
    // filtered out below.
    const law = cashLine(form, trade, isForUnit(issued.tradeFields))?.text
    // Up to three paragraphs: the warning about earlier money, what will be booked, and the rule.
    // Nothing is written until the second button is pressed.
    alert(
      tr('Mark this bill paid?'),
      [alreadyTaken(issued), told, law].filter(Boolean).join('\n\n'),
      [
        { text: tr('Not yet'), style: 'cancel' },
        { text: tr(yes), onPress: () => void record(paise, way) },
      ],
    )
  }

  // The cash button shows the busy state and the others are merely disabled, so a second payment
  // cannot be started from them while one is being booked.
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
      {/* The form for every other way names the bill by the server's id, and a guest pays before he leaves. */}
      {!liveId && askedPaise > 0 && (
        <>
          <Btn
            kind="ghost"
            label={tr('Paid by UPI')}
            disabled={isBusy}
            onPress={() => markPaid(askedPaise, 'UPI')}
            style={styles.button}
          />
          {isModeTaken('CARD', prefOn) && (
            <Btn
              kind="ghost"
              label={tr('Paid by card')}
              disabled={isBusy}
              onPress={() => markPaid(askedPaise, 'CARD')}
              style={styles.button}
            />
          )}
        </>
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
