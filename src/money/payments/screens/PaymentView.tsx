/*
 * Shows one payment with the bills it paid, its refunds and its receipt, and offers the actions
 * that its state, the connection and the user's rights allow. The payment itself is not kept here:
 * it comes from the parent, and every changed version goes up through onChanged and returns as a
 * new prop. Applying, suggesting, cancelling and fetching the receipt run through
 * usePaymentActions, while splitting, refunding and correcting have a sheet each. The rules for
 * what is possible come from the functions in rules/inbox and hasReceipt, so the conditions here
 * combine their answers with online and mayRefund.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { ASK_FOR_REFUND } from '#/documents/sales/credit/rules/mayRefund'
import { CorrectPayment } from '#/sell/issued/change/CorrectPayment'
import { HistoryButton } from '#/sell/issued/history/HistoryButton'
import { shownName } from '#/masters/parties/rules/partyName'
import { canDo } from '#/settings/team/rules/canDo'
import { useConnection } from '#/store/useConnection'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { dateText } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Page } from '#/ui/page/Page'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PaymentDetail, PaymentReceipt } from '../client'
import { ReceiptSheet } from '../parts/ReceiptSheet'
import { RefundSheet } from '../parts/RefundSheet'
import { SplitSheet } from '../parts/SplitSheet'
import { Trouble } from '../parts/Trouble'
import {
  canApplyPayment,
  canCancelPayment,
  canCorrectPayment,
  canRefundPayment,
  PAYMENT_STATUS_TEXT,
  paymentSource,
  waitingWords,
  wentWords,
} from '../rules/inbox'
import { hasReceipt } from '../rules/hasReceipt'
import { Matches } from './Matches'
import { usePaymentActions } from './usePaymentActions'

interface PaymentViewProps {
  /**
   * The version to draw. The parent must pass in what onChanged gives it, or the screen goes on
   * showing the old amounts.
   */
  payment: PaymentDetail
  /** The name of the payment's party on this phone. */
  partyName?: string | undefined
  onBack: () => void
  /**
   * Called with the whole payment after a change, also while a sheet is still open.
   */
  onChanged: (payment: PaymentDetail) => void
}

/** One payment: what it paid, and what can be done with it. */
export function PaymentView({ payment, partyName, onBack, onChanged }: PaymentViewProps) {
  const t = useTheme()
  const { online } = useConnection()
  // Governs refunds and cancelling, the two ways in which money leaves the books. Splitting,
  // correcting and the receipt do not ask for it.
  const mayRefund = canDo(useMyBoxes(), 'billing.refund')
  // One value for three sheets, so two of them cannot be open together. Null means none.
  const [sheet, setSheet] = useState<'split' | 'refund' | 'correct' | null>(null)
  // Apart from the sheets, because the receipt opens when its answer arrives and not at the press
  // of the button.
  const [receipt, setReceipt] = useState<PaymentReceipt | null>(null)
  // The parent gets the new payment first, so the screen shows it at once. The sync is started
  // without waiting for it, and the screen does not depend on how it ends.
  const take = (after: PaymentDetail) => {
    onChanged(after)
    void syncNow()
  }
  // For a sheet that has finished its work. The split and refund sheets also get take as onFound,
  // which passes on a newer payment and leaves the sheet open.
  const close = (after: PaymentDetail) => {
    setSheet(null)
    take(after)
  }
  // busy is null while nothing runs and otherwise tells which action does: the receipt button
  // compares it with 'receipt' to show that it is being prepared. An action that failed leaves its
  // problem for the Trouble box.
  const { busy, problem, accept, suggest, cancel, receiptNow } = usePaymentActions({
    payment,
    onChanged: take,
    onReceipt: setReceipt,
  })

  const { amountPaise, unappliedAmountPaise, allocations, refunds, receipts, reference } = payment
  // Pads the day, as the rows of the list do, so a date reads the same in both places.
  const dayOf = (time: string) => dateText(time, getLang(), { pad: true })
  const { chequeBank, chequeDate } = payment
  // Bank and date are each optional. With both, the line reads as the bank, a dot and 'Cheque
  // dated' with the day; with one, the dot is gone; with neither it is an empty text, and no line
  // is drawn.
  const cheque = [chequeBank, chequeDate && trf('Cheque dated {0}', dayOf(chequeDate))]
    .filter(Boolean)
    .join(' · ')
  const status = PAYMENT_STATUS_TEXT[payment.status]
  // Needed beside the amount left: a payment that was given back in full can have nothing left and
  // yet be on no bill, and must not read 'Fully applied'.
  const isApplied = allocations.length > 0
  // False offline and while any action runs. Buttons are then disabled but keep their place, and a
  // second action cannot start on a payment that the first is still changing.
  const isStill = online && busy === null
  // What is cancelled or all given back can go on no bill any more, and gets no receipt by that.
  const mayGetReceipt = hasReceipt(payment) || payment.status === 'HELD' || canApplyPayment(payment)

  // Of ₹500 with ₹400 on bills, the card warns of ₹100 not applied; at nought left it says 'Fully
  // applied' if there are bills. Rows are keyed by bill and position, since one bill may occur
  // twice. The receipt button can stand disabled with the reason under it, so the user learns what
  // has to happen first. Users without the right to refund get a sentence in place of the two
  // buttons. The sheets are always part of the tree and open by their props.
  return (
    <Page title={formatPaise(amountPaise)} onBack={onBack} online={online}>
      <Card>
        <Text style={[styles.status, { color: t.textTertiary }]}>
          {(status ? tr(status) : payment.status).toUpperCase()}
        </Text>
        <Body strong>{shownName(payment.payerName || partyName || tr('Payer not named'))}</Body>
        <Body dim>
          {[paymentSource(payment), dayOf(payment.receivedAt), reference]
            .filter(Boolean)
            .join(' · ')}
        </Body>
        {cheque !== '' && <Body dim>{cheque}</Body>}
        {payment.notes ? <Body>{payment.notes}</Body> : null}
        {payment.cancelReason ? (
          <Body dim>{trf('Cancelled: {0}', payment.cancelReason)}</Body>
        ) : null}
        {unappliedAmountPaise > 0 && (
          <Body style={{ color: t.warning }}>
            {payment.heldFor
              ? waitingWords(payment)
              : trf('{0} not applied to any bill yet', formatPaise(unappliedAmountPaise))}
          </Body>
        )}
        {unappliedAmountPaise === 0 && isApplied && <Body>{tr('Fully applied')}</Body>}
      </Card>

      {isApplied && (
        <>
          <Section>{tr('APPLIED TO')}</Section>
          <Card style={styles.rows}>
            {allocations.map(({ invoiceId, invoice, amountPaise: part }, at) => (
              <Row key={`${invoiceId} ${at}`} first={at === 0}>
                <View style={styles.words}>
                  <Body strong>{invoice?.invoiceNumber ?? tr('Bill')}</Body>
                </View>
                <Money paise={part} style={[styles.amount, { color: t.textPrimary }]} />
              </Row>
            ))}
          </Card>
        </>
      )}

      {online && canApplyPayment(payment) && (
        <Matches
          payment={payment}
          busy={busy}
          onAccept={accept}
          onSuggest={suggest}
          onSplit={() => setSheet('split')}
        />
      )}
      <Trouble title={tr('Could not apply it')} problem={problem} />

      {(mayGetReceipt || refunds.length > 0) && <Section>{tr('RECEIPT & REFUND')}</Section>}
      {mayGetReceipt && (
        <Btn
          ghost
          label={
            busy === 'receipt'
              ? tr('Preparing…')
              : receipts.length > 0
                ? tr('View / share receipt')
                : tr('Make a receipt')
          }
          disabled={!isStill || !hasReceipt(payment)}
          onPress={receiptNow}
        />
      )}
      {mayGetReceipt && !hasReceipt(payment) && (
        <Body dim style={styles.under}>
          {payment.heldFor
            ? tr('Use this money or give it back where it was taken.')
            : tr('A receipt names the bills it paid — apply this payment first.')}
        </Body>
      )}
      {online && mayRefund && canRefundPayment(payment) && (
        <Btn
          ghost
          danger
          label={tr('Record a refund…')}
          disabled={!isStill}
          onPress={() => setSheet('refund')}
        />
      )}
      {online && canCorrectPayment(payment) && (
        <Btn ghost label={tr('Correct')} disabled={!isStill} onPress={() => setSheet('correct')} />
      )}
      {online && mayRefund && canCancelPayment(payment) && (
        <Btn ghost danger label={tr('Cancel this receipt')} disabled={!isStill} onPress={cancel} />
      )}
      {/* Said before the money is out of the drawer, and not after it. */}
      {online && !mayRefund && (canRefundPayment(payment) || canCancelPayment(payment)) && (
        <Body dim style={styles.under}>
          {tr(ASK_FOR_REFUND)}
        </Body>
      )}
      {refunds.map((refund) => (
        <Body key={refund.id} style={styles.under}>
          {wentWords(refund, dayOf(refund.createdAt))}
        </Body>
      ))}

      {online && (
        <View style={styles.history}>
          <HistoryButton type="payment" id={payment.id} />
        </View>
      )}

      <SplitSheet
        visible={sheet === 'split'}
        payment={payment}
        onClose={() => setSheet(null)}
        onDone={close}
        onFound={take}
      />
      <RefundSheet
        visible={sheet === 'refund'}
        payment={payment}
        onClose={() => setSheet(null)}
        onDone={close}
        onFound={take}
      />
      <CorrectPayment
        serverPaymentId={sheet === 'correct' ? payment.id : null}
        onClose={() => setSheet(null)}
        onSaved={onChanged}
      />
      <ReceiptSheet receipt={receipt} onClose={() => setReceipt(null)} />
    </Page>
  )
}

const styles = StyleSheet.create({
  status: { fontFamily: fonts.bold, fontSize: 11, marginBottom: 4 },
  rows: { paddingVertical: 4 },
  words: { flex: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: 13.5 },
  under: { marginTop: 8 },
  history: { marginTop: 14 },
})
