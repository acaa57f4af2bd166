/*
 * Lists the payments on a bill and lets each one be undone after a question. The list is drawn
 * from what the owner hands in, and a row keeps for itself only whether it was undone. An undo
 * goes from the button to the question, then to a booking that voids the payment on the server,
 * and last to onChanged, by which the owner learns of it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { useBooking } from '#/ui/page/useBooking'
import { type SupplierPayment, voidSupplierPayment } from '#/documents/purchases/client'
import { PAY_MODES } from '#/documents/purchases/rules/payModes'

interface PaymentsProps {
  payments: readonly SupplierPayment[]
  online: boolean
  onChanged: () => void
}

/**
 * A mode that is not in PAY_MODES is shown as it was stored, untranslated, so a payment keeps some
 * name for how it was made.
 */
const modeName = (mode: string): string => {
  const known = PAY_MODES.find(({ id }) => id === mode)
  return known ? tr(known.label) : mode
}

export function Payments({ payments, online, onChanged }: PaymentsProps) {
  return (
    <Card gap={10}>
      {payments.length === 0 && <Words>{tr('Nothing paid on this bill yet.')}</Words>}
      {payments.map((payment) => (
        <Payment key={payment.id} payment={payment} online={online} onChanged={onChanged} />
      ))}
    </Card>
  )
}

interface PaymentProps extends Omit<PaymentsProps, 'payments'> {
  payment: SupplierPayment
}

/** One payment, which can be taken back. */
export function Payment({ payment, online, onChanged }: PaymentProps) {
  // The optional amounts fall back to 0 so that the subtraction below works. The total includes
  // tax and discount: 10000 paise with 100 of TDS and 200 of discount reads as 9700 paid.
  const { id, amountPaise, tdsPaise = 0, discountPaise = 0, paidAt, mode } = payment
  const { reference, ownNumber, restOf } = payment
  // Hides the undo button as soon as the booking is through, without waiting for the owner to hand
  // in a fresh list.
  const [isUndone, setUndone] = useState(false)
  // Money that the supplier gave back.
  const isBack = amountPaise < 0
  const amount = formatPaise(amountPaise)
  const day = dateText(paidAt, getLang())
  const { busy, problem, book } = useBooking<true>({
    form: `undo payment ${id}`,
    doing: tr('undo payments to suppliers'),
    tell: () => amount,
  })
  // The callback returns true so that a finished booking can be told from one that gave nothing.
  // In the second case the button stays and onChanged is not called.
  const undo = async () => {
    const done = await book(async (keyed) => {
      await voidSupplierPayment(id, 'Entered by mistake', keyed)
      return true
    })
    if (!done) return
    setUndone(true)
    onChanged()
  }
  // Only the destructive answer starts the undo. Money back is asked about first, since there the
  // supplier becomes the debtor again; after that the words depend on whether the payment belongs
  // to a bill.
  const ask = () =>
    alert(
      tr('Undo this payment?'),
      isBack
        ? tr('The supplier owes you this again. The record stays in your books.')
        : payment.billId
          ? trf(
              '{0} on {1} will be marked as not paid, and the bill will owe it again. The record stays in your books.',
              amount,
              day,
            )
          : trf(
              '{0} on {1} will be marked as not paid, and you owe it again. The record stays in your books.',
              amount,
              day,
            ),
      [
        { text: tr('Keep it'), style: 'cancel' },
        { text: tr('Undo payment'), style: 'destructive', onPress: () => void undo() },
      ],
    )
  return (
    <View>
      <KV
        label={[
          restOf ? tr('Not allowed') : isBack && tr('Money back'),
          day,
          !restOf && modeName(mode),
          reference,
          ownNumber,
        ]
          .filter(Boolean)
          .join(' · ')}
        value={amount}
      />
      {tdsPaise > 0 && (
        <Words>
          {trf(
            '{0} paid, {1} kept as TDS',
            formatPaise(amountPaise - tdsPaise - discountPaise),
            formatPaise(tdsPaise),
          )}
        </Words>
      )}
      {discountPaise > 0 && !isBack && (
        <Words>
          {trf(
            '{0} paid, {1} cash discount',
            formatPaise(amountPaise - tdsPaise - discountPaise),
            formatPaise(discountPaise),
          )}
        </Words>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      {online && !isUndone && (
        <View style={styles.undo}>
          <Btn kind="ghost" label={tr('Undo')} disabled={busy} onPress={ask} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ undo: { alignSelf: 'flex-end', marginTop: 8 } })
