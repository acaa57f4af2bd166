import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { notSaved } from '#/ui/doc/notSaved'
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
import { newlyApplied } from '../rules/inbox'
import { isReceiptOf } from '../rules/isReceiptOf'

export type PaymentAction = 'accept' | 'suggest' | 'receipt' | 'cancel'

interface PaymentActionsProps {
  payment: PaymentDetail
  onChanged: (payment: PaymentDetail) => void
  onReceipt: (receipt: PaymentReceipt) => void
}

/** What is done with a payment at a press, one thing at a time. */
export function usePaymentActions({ payment, onChanged, onReceipt }: PaymentActionsProps) {
  const [busy, setBusy] = useState<PaymentAction | null>(null)
  const { problem, book } = useBooking<PaymentDetail>({
    form: `apply ${payment.id}`,
    doing: tr('record payments'),
    tell: (after) => formatPaise(newlyApplied(payment, after)),
    onFound: onChanged,
  })

  async function run(action: PaymentAction, failed: string, work: () => Promise<void>) {
    setBusy(action)
    try {
      await work()
    } catch (error) {
      alert(failed, notSaved(error))
    } finally {
      setBusy(null)
    }
  }
  const { id } = payment

  function accept({ invoiceId, invoice }: PaymentSuggestion): void {
    const amountPaise = Math.min(payment.unappliedAmountPaise, invoice.balanceDuePaise)
    const number = invoice.invoiceNumber ?? tr('this bill')
    const apply = () =>
      run('accept', tr('Could not apply it'), async () => {
        const after = await book((keyed) => splitPayment(id, [{ invoiceId, amountPaise }], keyed))
        if (after) onChanged(after)
      })
    alert(
      tr('Apply to this bill?'),
      trf('{0} of this payment goes to {1}.', formatPaise(amountPaise), number),
      [
        { text: tr('Not yet'), style: 'cancel' },
        { text: tr('Apply'), onPress: () => void apply() },
      ],
    )
  }

  const suggest = () =>
    void run('suggest', tr('Could not look for matches'), async () =>
      onChanged(await suggestMatches(id)),
    )

  function cancel(): void {
    const stop = () =>
      run('cancel', tr('Could not cancel it'), async () => onChanged(await cancelPayment(id)))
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

  function receiptNow(): void {
    const [newest] = payment.receipts
    if (newest && isReceiptOf(newest, payment)) return onReceipt(newest)
    void run('receipt', tr('Could not make the receipt'), async () => {
      const made = await generateReceipt(id)
      const others = payment.receipts.filter((receipt) => receipt.id !== made.id)
      onChanged({ ...payment, receipts: [made, ...others] })
      onReceipt(made)
    })
  }
  return { busy, problem, accept, suggest, cancel, receiptNow }
}
