/*
 * Gives a payment's page its actions: apply to a bill, look for matches, cancel and get a receipt.
 * Each runs through a booking that hands a key to the server call, and a falsy result ends the
 * action with nothing passed on. Successful results go to `onChanged` as a whole payment.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import {
  cancelPayment,
  generateReceipt,
  type PaymentDetail,
  type PaymentReceipt,
  type PaymentSuggestion,
  splitPayment,
  suggestMatches,
} from '../client'
import { newlyApplied, oldGoodsPay } from '../rules/inbox'
import { isReceiptOf } from '../rules/isReceiptOf'

/**
 * The hook keeps no copy of the payment, so the owner must pass what `onChanged` gives back in as
 * `payment`, or later amounts are worked out from old figures.
 */
interface PaymentActionsProps {
  payment: PaymentDetail
  onChanged: (payment: PaymentDetail) => void
  onReceipt: (receipt: PaymentReceipt) => void
}

/** What is done with a payment at a press, one thing at a time. */
export function usePaymentActions({ payment, onChanged, onReceipt }: PaymentActionsProps) {
  const accepting = useBooking<PaymentDetail>({
    form: `apply ${payment.id}`,
    doing: tr('record payments'),
    tell: (after) => formatPaise(newlyApplied(payment, after)),
    onFound: onChanged,
  })
  const deeds = useBooking({ form: `payment ${payment.id}`, why: errText })
  const busy: string | null = accepting.busy ? 'accept' : deeds.running

  const { id } = payment

  function accept({ invoiceId, invoice }: PaymentSuggestion): void {
    // The smaller of the two: 50,000 paise unapplied against 30,000 due applies 30,000 and leaves
    // 20,000 on the payment.
    const amountPaise = Math.min(payment.unappliedAmountPaise, invoice.balanceDuePaise)
    const number = invoice.invoiceNumber ?? tr('this bill')
    const apply = async () => {
      const after = await accepting.book((keyed) =>
        splitPayment(id, [{ invoiceId, amountPaise }], keyed),
      )
      if (!after) return
      onChanged(after)
      // Runs after `onChanged`, so the page already has the new payment when the alert explains a
      // shortfall.
      const why = oldGoodsPay(amountPaise, payment, after)
      if (why) alert(tr('Not all of it is on the bill'), why)
    }
    alert(
      tr('Apply to this bill?'),
      trf('{0} of this payment goes to {1}.', formatPaise(amountPaise), number),
      [
        { text: tr('Not yet'), style: 'cancel' },
        { text: tr('Apply'), onPress: () => void apply() },
      ],
    )
  }

  async function suggest(): Promise<void> {
    const after = await deeds.book((keyed) => suggestMatches(id, keyed), {
      step: 'suggest',
      failed: tr('Could not look for matches'),
    })
    if (after) onChanged(after)
  }

  function cancel(): void {
    const stop = async () => {
      const after = await deeds.book((keyed) => cancelPayment(id, undefined, keyed), {
        step: 'cancel',
        failed: tr('Could not cancel it'),
      })
      if (after) onChanged(after)
    }
    // Nothing is sent until the second button is pressed.
    alert(
      trf('Cancel this receipt of {0}?', formatPaise(payment.amountPaise)),
      tr(
        'It stays in the list as cancelled and the money is no longer counted. Use this for a receipt typed twice or by mistake.',
      ),
      [
        { text: tr('Not yet'), style: 'cancel' },
        {
          text: tr('Yes, cancel receipt'),
          style: 'destructive',
          onPress: () => void stop(),
        },
      ],
    )
  }

  async function receiptNow(): Promise<void> {
    const [newest] = payment.receipts
    // Only the first receipt is tried, and it is reused if it still fits the payment, without a
    // server call.
    if (newest && isReceiptOf(newest, payment)) return onReceipt(newest)
    const made = await deeds.book((keyed) => generateReceipt(id, keyed), {
      step: 'receipt',
      failed: tr('Could not make the receipt'),
    })
    if (!made) return
    // Drops an entry with the same id, so a receipt returned again is not listed twice; the new
    // one goes first, where the check above looks.
    const others = payment.receipts.filter((receipt) => receipt.id !== made.id)
    onChanged({ ...payment, receipts: [made, ...others] })
    onReceipt(made)
  }
  return {
    busy,
    problem: accepting.problem,
    accept,
    suggest: () => void suggest(),
    cancel,
    receiptNow: () => void receiptNow(),
  }
}
