/*
 * Records one repayment of a loan, either a monthly instalment or a lump sum, with one form
 * serving both kinds. The parent holds the draft and decides whether the form is open; folded, it
 * is just a button. On saving, the typed text becomes paise and a trimmed day, which make both the
 * request and its idempotency key, and the answer goes up through onRecorded. recordedText then
 * turns that answer into the sentence the screen shows.
 */
import { StyleSheet, Text } from 'react-native'
import { isIsoDate } from '#/billing/calendarDay'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Foot } from '#/ui/compact/Foot'
import { Button } from '#/ui/form/Button'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type Loan, recordEmi, recordPrepayment, type RepaymentResult } from '../client'
import { emiIdempotencyKey, prepaymentIdempotencyKey } from '../rules/instalments'
import type { RepaymentDraft, RepaymentKind } from '../rules/loanDraft'
import { CashLine } from './CashLine'

interface RecordEmiProps {
  loan: Loan
  kind: RepaymentKind
  draft: RepaymentDraft
  onChange: (draft: RepaymentDraft) => void
  isOpen: boolean
  onOpen: () => void
  onCancel: () => void
  onRecorded: (result: RepaymentResult) => void
}

/**
 * The texts are functions, so tr runs when the form renders and not when the module loads. The
 * satisfies clause makes the compiler refuse a RepaymentKind without an entry.
 */
const WORDS = {
  EMI: {
    open: () => tr("Record this month's instalment"),
    title: () => tr('RECORD AN INSTALMENT'),
    why: () =>
      tr(
        'Orvanta works out how much of this pays interest and how much comes off what you owe, then tells you. Recording the same payment twice by mistake is ignored.',
      ),
  },
  PREPAYMENT: {
    open: () => tr('Pay a lump sum off the principal'),
    title: () => tr('PAY A LUMP SUM OFF THE PRINCIPAL'),
    why: () =>
      tr(
        "All of a lump sum comes off what you owe — the month's interest is collected by the instalment. Recording the same payment twice by mistake is ignored.",
      ),
  },
} as const satisfies Record<RepaymentKind, object>

/** One repayment: folded it is a button. */
export function RecordEmi(props: RecordEmiProps) {
  const { loan, kind, draft, onChange, isOpen, onOpen, onCancel, onRecorded } = props
  const t = useTheme()
  const { amount, date, isCash } = draft
  // The name carries both kind and loan id, so the instalment and lump sum forms of the same loan
  // book under different names.
  const { busy, problem, book } = useBooking<RepaymentResult>({
    form: `${kind} of loan ${loan.id}`,
    doing: tr('record loan payments'),
    // The amount told is the sum of the split in the answer, not the typed text: 1500000 principal
    // and 172550 interest make 1672550 paise.
    tell: ({ repayment }) => formatPaise(repayment.principalPaise + repayment.interestPaise),
  })
  const words = WORDS[kind]
  // Null for text that can't be read. Null and zero both leave the form not ready, but only null
  // with some text typed shows the error under the field.
  const amountPaise = rupeesToPaise(amount)
  // The trimmed day is what gets checked, sent and put in the key, so stray spaces can't make a
  // second key for the same payment.
  const paymentDate = date.trim()
  const isReady = Boolean(amountPaise) && isIsoDate(paymentDate)

  async function save(): Promise<void> {
    // Testing amountPaise again narrows it to a number for the lines below, which isReady alone
    // doesn't do for the compiler.
    if (!amountPaise || !isReady) return
    // The key maker and the sender are picked as a pair, so an instalment can't go out under a
    // lump sum's key.
    const [keyOf, send] =
      kind === 'EMI' ? [emiIdempotencyKey, recordEmi] : [prepaymentIdempotencyKey, recordPrepayment]
    // Built from the payment itself, not at random: pressing again with the same loan, day and
    // amount gives the same key, such as emi:ABCDEFGHJKLM:2026-08-05:1672550. Changing the day or
    // the amount makes it another payment.
    const idempotencyKey = keyOf(loan.id, paymentDate, amountPaise)
    const result = await book((keyed) =>
      send(loan.id, { amountPaise, paymentDate, idempotencyKey, ...(isCash && { isCash }) }, keyed),
    )
    // Without a result the parent hears nothing, so the form stays open with its draft.
    if (result) onRecorded(result)
  }

  // This return must stay below the hooks above, which have to run in the same order whether the
  // form is folded or open.
  if (!isOpen) {
    return (
      <Button label={words.open()} kind={kind === 'EMI' ? 'primary' : 'ghost'} onPress={onOpen} />
    )
  }
  return (
    <Card style={styles.card}>
      <Label>{words.title()}</Label>
      <Field
        label={tr('Amount paid, in rupees')}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={(text) => onChange({ ...draft, amount: text })}
        error={
          amount.trim() !== '' && amountPaise === null
            ? tr('Enter the amount like 16725 or 16725.50.')
            : undefined
        }
      />
      <Field
        isDay
        label={tr('Paid on — YYYY-MM-DD')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={date}
        onChangeText={(text) => onChange({ ...draft, date: text })}
        error={isIsoDate(paymentDate) ? undefined : tr('Use the form 2026-08-05.')}
      />
      <CashLine
        label={tr('I paid it in cash')}
        amount={amount}
        isCash={isCash}
        onChange={(next) => onChange({ ...draft, isCash: next })}
      />
      <Text style={[styles.why, { color: t.textSecondary }]}>{words.why()}</Text>
      <ErrorNote message={problem} />
      {(amountPaise ?? 0) === 0 && <Foot>{tr('Type the amount first.')}</Foot>}
      <Button
        label={tr('Record payment')}
        busy={busy}
        disabled={!isReady}
        onPress={() => void save()}
      />
      <Button label={tr('Cancel')} kind="ghost" onPress={onCancel} />
    </Card>
  )
}

/** What became of a payment. */
export function recordedText({ repayment }: RepaymentResult, isKnown: boolean): string {
  const { principalPaise, interestPaise } = repayment
  // Comes first because a repeated payment still carries a split, which would otherwise read as
  // money paid now.
  if (isKnown) return tr('This payment was already recorded — nothing was paid twice.')
  // Without interest, as when a lump sum goes wholly to principal, the sentence leaves it out
  // instead of naming a zero.
  return interestPaise > 0
    ? trf(
        'Recorded. {0} came off what you owe, and {1} was interest.',
        formatPaise(principalPaise),
        formatPaise(interestPaise),
      )
    : trf('Recorded. {0} came off what you owe.', formatPaise(principalPaise))
}

const styles = StyleSheet.create({
  card: { marginTop: 12 },
  why: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 8 },
})
