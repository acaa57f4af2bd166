/*
 * Takes down a refund of a payment and books it after a confirmation. The typed fields are the
 * only state here; the amount in paise, the way it goes out and whether the button works are
 * worked out anew at each render. A press on the button only asks, and the confirmed answer runs
 * record, which sends the refund, empties the fields and hands the updated payment to onDone.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { type PaymentDetail, refundPayment } from '../client'
import { refundablePaise } from '../rules/inbox'
import { PAYMENT_MODES } from '../rules/modes'
import { Trouble } from './Trouble'

interface RefundSheetProps {
  visible: boolean
  payment: PaymentDetail
  onClose: () => void
  onDone: (payment: PaymentDetail) => void
  /** An earlier press turned out to be booked; the sheet stays for the rest. */
  onFound: (payment: PaymentDetail) => void
}

interface Typed {
  amount: string
  reason: string
  reference: string
  /** How it goes out, if not the way it came in. */
  source?: string
}

const EMPTY: Typed = { amount: '', reason: '', reference: '' }

/** Writes down money that was given back. What is typed stays while the payment is open. */
export function RefundSheet({ visible, payment, onClose, onDone, onFound }: RefundSheetProps) {
  // Lives in this component and not in the content of the sheet, so closing the sheet by itself
  // does not empty it.
  const [typed, setTyped] = useState(EMPTY)
  const change = (changes: Partial<Typed>) => setTyped((now) => ({ ...now, ...changes }))
  const { busy, problem, book } = useBooking<PaymentDetail>({
    form: `refund ${payment.id}`,
    doing: tr('record refunds'),
    // Names the refund by the amount of the last entry in the list; a payment without refunds
    // gives 0.
    tell: ({ refunds }) => formatPaise(refunds.at(-1)?.amountPaise ?? 0),
    onFound,
  })
  const most = refundablePaise(payment)
  // Text that gives no amount counts as 0, which isReady refuses.
  const amountPaise = rupeesToPaise(typed.amount) ?? 0
  const reason = typed.reason.trim()
  const reference = typed.reference.trim()
  // Store credit came as no money: it is mostly paid out of the till.
  const source = typed.source ?? (payment.storeCreditOf ? 'CASH' : payment.source)
  // OTHER is offered only while it is the selected way, for instance when the payment itself came
  // in as OTHER.
  const ways = PAYMENT_MODES.filter(({ id }) => id !== 'OTHER' || id === source)
  // The bounds are in paise and the upper one is included: with 50000 refundable, 500 rupees pass
  // and 500.01 do not. The reason is trimmed before, so blanks alone do not count as one.
  const isReady = amountPaise > 0 && amountPaise <= most && reason !== ''

  async function record(): Promise<void> {
    // The optional fields are left out instead of being sent empty. The source goes along only if
    // it differs from that of the payment: a payment by UPI that is given back in cash sends CASH,
    // one given back by UPI sends no source.
    const refund = {
      amountPaise,
      reason,
      ...(reference && { reference }),
      ...(source !== payment.source && { source }),
    }
    const after = await book((keyed) => refundPayment(payment.id, refund, keyed))
    // Without a booked refund the fields stay filled, so the same refund can be tried again
    // without typing.
    if (!after) return
    setTyped(EMPTY)
    onDone(after)
  }
  // The question and the record call behind it belong to the same render, so the amount and reason
  // that are confirmed are those that get sent.
  const ask = () =>
    alert(
      tr('Record this refund?'),
      trf(
        '{0} given back — "{1}". This is written to your books and cannot be undone.',
        formatPaise(amountPaise),
        reason,
      ),
      [
        { text: tr('Not yet'), style: 'cancel' },
        { text: tr('Record refund'), style: 'destructive', onPress: () => void record() },
      ],
    )

  return (
    <Sheet visible={visible} title={tr('Record a refund')} onClose={onClose}>
      <View style={styles.fields}>
        <Input
          placeholder={trf('Amount (₹), up to {0} *', formatPaise(most))}
          keyboardType="decimal-pad"
          value={typed.amount}
          onChangeText={(amount) => change({ amount })}
        />
        <Input
          placeholder={tr('Why — e.g. paid twice *')}
          maxLength={500}
          value={typed.reason}
          onChangeText={(text) => change({ reason: text })}
        />
        <Input
          placeholder={tr('Reference (optional)')}
          maxLength={120}
          value={typed.reference}
          onChangeText={(text) => change({ reference: text })}
        />
        <Body dim>{tr('Given back by')}</Body>
        <Chips
          options={ways.map(({ id, label }) => [id, tr(label)])}
          value={source}
          onChange={(way) => change({ source: way })}
        />
        <Body dim>
          {tr('This records money you have already given back. It does not send anything.')}
        </Body>
      </View>
      <Btn
        danger
        label={busy ? tr('Recording…') : tr('Record refund')}
        disabled={busy || !isReady}
        onPress={ask}
      />
      <View style={styles.trouble}>
        <Trouble title={tr('Could not record it')} problem={problem} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({ fields: { gap: 10 }, trouble: { marginTop: 12 } })
