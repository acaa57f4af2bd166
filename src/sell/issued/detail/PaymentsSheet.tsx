/*
 * Shows the payments of one bill as rows, with receipt buttons for those that have a server id and
 * still stand. Each row is worked out while rendering: stateOf tells why the money does not count,
 * paidOnBill how much of it belongs to this bill, and both shape the detail line under the amount.
 * Receipts are shared or sent through useReceipts, whose single busy flag serves all rows. No
 * payment is changed here: a correction is handed to the caller with the payment's server id.
 */
import { StyleSheet, Text, View } from 'react-native'
import { isGone } from '#/billing/paymentState'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import { SYNC_ERROR, SYNC_SYNCED } from '#/store/schema'
import { Btn } from '#/ui/compact/Btn'
import { shortDateTime } from '#/ui/dates'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useReceipts } from './useReceipts'
import { paidOnBill } from './useIssuedBill'

/**
 * Looked up by a payment's source. The values still have to go through tr when a row is drawn, and
 * a source that has no entry here is shown by its own code.
 */
const MODES: Readonly<Record<string, string>> = {
  CASH: trk('Cash'),
  UPI: trk('UPI'),
  BANK: trk('Bank'),
  CARD: trk('Card'),
  CHEQUE: trk('Cheque'),
  OTHER: trk('Other'),
}

/** What keeps money from counting, if anything does. */
function stateOf(payment: Payment): string | null {
  // The first match wins. A refund is asked about before isGone, so it keeps its own word even
  // where isGone holds for it too.
  if (payment.status === 'REFUNDED') return tr('Refunded')
  if (isGone(payment)) return tr('Cancelled')
  // From here on only the way to the server is in question: refused, still waiting, or synced.
  // Synced gives null, which callers read as "this money counts".
  if (payment.syncState === SYNC_ERROR) return tr('Not accepted')
  return payment.syncState === SYNC_SYNCED ? null : tr('Waiting to sync')
}

interface PaymentsSheetProps {
  bill: Invoice
  payments: readonly Payment[]
  /** Left out for those who may not change what was booked. */
  onCorrect: ((serverPaymentId: string) => void) | undefined
  onClose: () => void
}

/** All money that was taken for a bill, with its receipts. */
export function PaymentsSheet({ bill, payments, onCorrect, onClose }: PaymentsSheetProps) {
  const t = useTheme()
  const receipts = useReceipts(bill.id)
  // While one receipt is being made, the buttons of every row are disabled, not just those of the
  // row that was pressed.
  const isBusy = receipts.busy
  return (
    <Sheet visible title={tr('Payment history')} onClose={onClose}>
      <SheetScroll>
        {payments.length === 0 && (
          <Text style={[styles.detail, { color: t.textSecondary }]}>
            {tr('No payment on this bill yet.')}
          </Text>
        )}
        {payments.map((payment) => {
          const { id, serverId, source, reference } = payment
          const state = stateOf(payment)
          // The payment is passed as a list of one, which gives its own share of this bill and not
          // the sum of all payments.
          const herePaise = paidOnBill([payment], bill)
          // A payment of ₹500.00 with ₹300.00 on this bill reads "₹300.00 of it on this bill". One
          // with a state gets no such part, since its money does not count yet or no longer does.
          const isShared = state === null && herePaise !== payment.amountPaise
          // Parts that are false, null or empty fall out in the filter, so no separator is left
          // standing between nothing.
          const details = [
            isShared && trf('{0} of it on this bill', formatPaise(herePaise)),
            shortDateTime(payment.receivedAt),
            reference,
            state,
          ].filter(Boolean)
          // Gone and refused payments are struck through; one that merely waits to sync is not.
          // The buttons need the server's id, so a payment known only to this phone has none.
          return (
            <View key={id} style={[styles.payment, { borderBottomColor: t.divider }]}>
              <Text
                style={[
                  styles.amount,
                  { color: t.textPrimary },
                  (isGone(payment) || payment.syncState === SYNC_ERROR) && styles.gone,
                ]}
              >
                {`${formatPaise(payment.amountPaise)} · ${tr(MODES[source] ?? source)}`}
              </Text>
              <Text style={[styles.detail, { color: state ? t.warning : t.textTertiary }]}>
                {details.join(' · ')}
              </Text>
              {serverId && !isGone(payment) && (
                <View style={styles.buttons}>
                  <Btn
                    kind="ghost"
                    label={tr('Receipt')}
                    disabled={isBusy}
                    onPress={() => void receipts.share(serverId)}
                  />
                  <Btn
                    kind="ghost"
                    label="WhatsApp"
                    disabled={isBusy}
                    onPress={() => void receipts.whatsapp(serverId)}
                  />
                  {onCorrect && (
                    <Btn
                      kind="ghost"
                      label={tr('Correct')}
                      disabled={isBusy}
                      onPress={() => onCorrect(serverId)}
                    />
                  )}
                </View>
              )}
            </View>
          )
        })}
      </SheetScroll>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  payment: { gap: 3, paddingVertical: 12, borderBottomWidth: StyleSheet.hairlineWidth },
  amount: { fontFamily: fonts.semibold, fontSize: 15 },
  gone: { textDecorationLine: 'line-through' },
  detail: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 },
})
