/*
 * Lets the amount, mode and day of a recorded payment be put right in a sheet. The sheet opens on
 * a payment id, LoadedPayment reads that payment from the server, and then either the reason why
 * it is locked or the form is shown. The form fills its fields once from the loaded payment, so
 * the id is also the key: another payment mounts anew and does not inherit what was typed. After a
 * save the caller hears first, then a sync starts and the sheet closes.
 */
import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { isoDay } from '#/billing/isoDay'
import { rupeesToPaise } from '#/billing/units'
import { tr, trk } from '#/i18n/tr'
import type { PaymentDetail } from '#/money/payments/client'
import { alert } from '#/platform/alert'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { paiseToRupeeText } from '#/documents/rules/savedLine'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { correctPayment, getTakenPayment } from './client'
import { correctionOf } from './rules/paymentCorrection'

/**
 * The order here is the order of the chips. The first of each pair is the value that is sent, the
 * second the label, translated when drawn.
 */
const MODES = [
  ['CASH', trk('Cash')],
  ['UPI', trk('UPI')],
  ['BANK', trk('Bank')],
  ['CARD', trk('Card')],
  ['CHEQUE', trk('Cheque')],
  ['OTHER', trk('Other')],
] as const

/**
 * The parent owns the id: onClose is expected to set it back to null, as the sheet has no state of
 * its own for being open.
 */
interface CorrectPaymentProps {
  /** The sheet is open while there is one. */
  serverPaymentId: string | null
  onClose: () => void
  onSaved?: ((payment: PaymentDetail) => void) | undefined
}

/** Puts right what was typed wrong when money was recorded. */
export const CorrectPayment = ({ serverPaymentId, onClose, onSaved }: CorrectPaymentProps) => (
  <Sheet visible={serverPaymentId !== null} title={tr('Correct')} onClose={onClose}>
    {serverPaymentId !== null && (
      <LoadedPayment
        key={serverPaymentId}
        id={serverPaymentId}
        onClose={onClose}
        onSaved={onSaved}
      />
    )}
  </Sheet>
)

type Loaded = Pick<CorrectPaymentProps, 'onClose' | 'onSaved'>

/**
 * Reads the payment and decides between waiting, a lock note and the form. The form is mounted
 * only with data, because its fields take their first values from it.
 */
function LoadedPayment({ id, ...then }: Loaded & { id: string }) {
  const { onClose } = then
  const t = useTheme()
  const { data, error } = useLoad(() => getTakenPayment(id), [id])
  // A read that fails while an earlier answer is still held does not count, so a form in use is
  // not closed by it.
  const isUnread = error !== undefined && !data
  // An alert and a close are side effects and cannot happen during the render. Depending on the
  // flag alone keeps a new onClose from raising the same alert twice.
  useEffect(() => {
    if (!isUnread) return
    alert(tr('That did not go through'), errText(error))
    onClose()
    // A sheet that has closed says nothing more.
    // oxlint-disable-next-line react-hooks/exhaustive-deps
  }, [isUnread])
  if (!data) {
    return (
      <Text style={{ fontFamily: fonts.medium, fontSize: textSize.body, color: t.textSecondary }}>
        {tr('Loading…')}
      </Text>
    )
  }
  // A payment without an editLock can be changed; only a lock that says it is not editable brings
  // up the note.
  const { editLock } = data
  return editLock && !editLock.editable ? (
    <Note whole>{editLock.reason || tr('This payment can no longer be changed.')}</Note>
  ) : (
    <PaymentForm payment={data} {...then} />
  )
}

function PaymentForm({ payment, onClose, onSaved }: Loaded & { payment: PaymentDetail }) {
  // This decides only whether the note is shown. The fields are the same for everybody.
  const mayLower = canDo(useMyBoxes(), 'billing.refund')
  const [amount, setAmount] = useState(paiseToRupeeText(payment.amountPaise))
  const [source, setSource] = useState(payment.source)
  const { prefOn } = useTradeView()
  // The payment's own mode stays among the chips even if the shop no longer takes it. Otherwise
  // the chosen value would have no chip, and correcting just the amount would look like a change
  // of mode.
  const taken = MODES.filter(([id]) => id === payment.source || isModeTaken(id, prefOn))
  // The day is that of India, whatever time zone the phone is set to, and is edited as YYYY-MM-DD
  // text.
  const [day, setDay] = useState(indiaDay(payment.receivedAt))
  const { busy: saving, book } = useBooking<PaymentDetail>({
    form: `correct payment ${payment.id}`,
    why: errText,
    failed: tr('Could not save it'),
  })

  async function save(): Promise<void> {
    // The typed rupees become whole paise, so 12.50 is 1250. An amount of 0 is refused together
    // with text that gives no amount.
    const amountPaise = rupeesToPaise(amount)
    if (!amountPaise) {
      alert(tr('Type the amount in rupees.'))
      return
    }
    if (!isoDay(day)) {
      alert(tr('Check the date'), tr('Dates should look like 2026-09-20.'))
      return
    }
    // The correction is built from the payment as it was loaded and the three typed values, after
    // both checks have passed.
    const correction = correctionOf(payment, { amountPaise, source, day: day.trim() })
    const saved = await book((keyed) => correctPayment(payment.id, correction, keyed), {
      replaces: true,
    })
    // Without a saved payment the sheet stays open with what was typed, so the user can try again.
    if (!saved) return
    onSaved?.(saved)
    // Not waited for: the server already has the correction, and the sheet need not stay open for
    // the pass.
    void syncNow()
    onClose()
  }

  return (
    <View style={{ gap: 12 }}>
      {!mayLower && (
        <Note>
          {tr(
            'You can put the amount up, and say today that a UPI or card payment was cash. To lower money that was received, or to change more of how or when it came, ask the shop owner.',
          )}
        </Note>
      )}
      <Input
        placeholder={tr('Amount (₹)')}
        keyboardType="decimal-pad"
        editable={!saving}
        value={amount}
        onChangeText={setAmount}
      />
      <Chips
        options={taken.map(([id, label]) => [id, tr(label)])}
        value={source}
        onChange={setSource}
      />
      <Input
        name={tr('Date')}
        isDay
        placeholder="YYYY-MM-DD"
        aria-label={tr('Date')}
        editable={!saving}
        value={day}
        onChangeText={setDay}
      />
      <Btn
        label={saving ? tr('Saving…') : tr('Save')}
        disabled={saving}
        onPress={() => void save()}
      />
    </View>
  )
}
