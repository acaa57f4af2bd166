/*
 * Lets someone type a loan, confirm it and send it. The draft lives with the caller: each edit
 * goes up through onChange and comes back as a prop, and every render reads it anew with loanBody
 * and paidBefore. While the body is null the record button stays disabled; once there is one, the
 * button opens Confirm, and agreeing there runs save. The caller receives the created loan through
 * onDone.
 */
import { useState } from 'react'
import { isIsoDate, todayIso } from '#/billing/calendarDay'
import { isLast4, percentToBps, wholeNumber } from '#/billing/typedFields'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Foot } from '#/ui/compact/Foot'
import { Button } from '#/ui/form/Button'
import { Choice } from '#/ui/form/Choice'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Field } from '#/ui/form/Field'
import { useBooking } from '#/ui/page/useBooking'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { createLoan, type Loan } from '../client'
import { LOAN_TYPE_LABEL, type LoanType } from '../rules/loanTypes'
import { ratePercent } from '../rules/instalments'
import { loanBody, type LoanDraft, LONGEST_MONTHS, paidBefore } from '../rules/loanDraft'
import { CashLine } from './CashLine'

/**
 * The choices, in the order they are offered. The type checks that each entry is a LoanType, not
 * that all of them are present, so a type added to LOAN_TYPE_LABEL is offered only once it is
 * added here too.
 */
const KINDS: readonly LoanType[] = ['TERM', 'BUSINESS', 'VEHICLE', 'GOLD', 'OVERDRAFT', 'OTHER']

/** The field leaves room below itself. */
const UNDER_FIELD = { marginTop: -6, marginBottom: 14 }

interface NewLoanFormProps {
  /**
   * Holds the raw text of the fields, readable or not; nothing is parsed back into it.
   */
  draft: LoanDraft
  onChange: (draft: LoanDraft) => void
  onDone: (loan: Loan) => void
  onCancel: () => void
}

export function NewLoanForm({ draft, onChange, onDone, onCancel }: NewLoanFormProps) {
  // True from the press on the record button until save ends or the question is cancelled. Confirm
  // also needs a body, so asking alone never shows it.
  const [asking, setAsking] = useState(false)
  const { busy, problem, book } = useBooking<Loan>({
    form: 'new loan',
    doing: tr('add loans'),
    tell: ({ lenderName, principalPaise }) => `${lenderName} · ${formatPaise(principalPaise)}`,
  })
  // Read once per render and given to both calls below, so the body and the paid instalments on
  // screen are counted to the same day, even around midnight.
  const today = todayIso()
  // Null as long as one field can't be read or the lender is too short. This single value gates
  // the button, the hint above it, Confirm and save.
  const body = loanBody(draft, today)
  // Null until the start date and the term can be read and at least one instalment has fallen due,
  // so the field for paid instalments appears only for a loan that began earlier. A start on
  // 2026-08-12 over 36 months, seen on 2027-01-20, has five due days, 12 September to 12 January.
  const paid = paidBefore(draft, today)
  // Undefined when no instalment counts as paid or the typed number can't be read, because days is
  // then empty. With the five above it is 2027-01-12.
  const lastPaid = paid?.days.at(-1)
  // Merges into the draft of this render, so two calls in one event would both start from the same
  // draft and the second would drop the first one's change. Change several fields in one call.
  const set = (changes: Partial<LoanDraft>) => onChange({ ...draft, ...changes })
  /** Nothing is said of a field that nobody has touched yet. */
  const wrong = (text: string, isGood: boolean, sentence: string): string | undefined =>
    text.trim() === '' || isGood ? undefined : sentence

  async function save(): Promise<void> {
    // Narrows body for the closure below; Confirm is shown only when there is one.
    if (!body) return
    const loan = await book((keyed) => createLoan(body, keyed))
    // The question closes whether or not a loan came back. Without one, the form stands again with
    // its draft untouched and the problem shown in ErrorNote.
    setAsking(false)
    if (loan) onDone(loan)
  }

  // The start date doesn't go through wrong, so clearing it shows its error at once. In the
  // question, the sentence on paid instalments needs lastPaid, and its "?? 0" only satisfies the
  // type: loanBody gives no body while paid.months is null.
  return (
    <SheetScroll>
      <CannotSave form="POST /loans" />
      <Field
        label={tr('LENDER')}
        placeholder={tr('e.g. SBI, Bajaj Finance')}
        autoCapitalize="words"
        maxLength={140}
        value={draft.lender}
        onChangeText={(lender) => set({ lender })}
      />
      <Choice
        label={tr('KIND')}
        value={draft.loanType}
        options={KINDS.map((value) => ({ value, label: LOAN_TYPE_LABEL[value] }))}
        onChange={(loanType) => set({ loanType })}
      />
      <Field
        label={tr('AMOUNT BORROWED, ₹')}
        keyboardType="decimal-pad"
        value={draft.amount}
        onChangeText={(amount) => set({ amount })}
        error={wrong(
          draft.amount,
          rupeesToPaise(draft.amount) !== null,
          tr('Type the amount like 500000.'),
        )}
      />
      <Field
        label={tr('INTEREST, % A YEAR')}
        placeholder="e.g. 12.5"
        keyboardType="decimal-pad"
        value={draft.rate}
        onChangeText={(rate) => set({ rate })}
        error={wrong(
          draft.rate,
          percentToBps(draft.rate) !== null,
          tr('A rate like 12 or 12.5 — up to two decimals.'),
        )}
      />
      <Field
        label={tr('TERM, MONTHS')}
        placeholder="e.g. 36"
        keyboardType="number-pad"
        value={draft.months}
        onChangeText={(months) => set({ months })}
        error={wrong(
          draft.months,
          wholeNumber(draft.months, LONGEST_MONTHS) !== null,
          tr('Whole months, 1 to 480.'),
        )}
      />
      <Field
        isDay
        label={tr('START DATE (YYYY-MM-DD)')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={draft.startDate}
        onChangeText={(startDate) => set({ startDate })}
        error={isIsoDate(draft.startDate.trim()) ? undefined : tr('Write the date as 2026-04-01.')}
      />
      {paid && (
        <>
          <Field
            label={tr('Instalments already paid')}
            keyboardType="number-pad"
            maxLength={3}
            value={paid.text}
            onChangeText={(paidMonths) => set({ paidMonths })}
            error={
              paid.months === null
                ? trf('Type a number from 0 to {0}: so many have fallen due.', paid.dueMonths)
                : undefined
            }
          />
          <Foot style={UNDER_FIELD}>
            {tr('Is one of them under Expenses already? Cancel it there, or it counts twice.')}
          </Foot>
        </>
      )}
      <Field
        label={tr('LAST 4 DIGITS OF LOAN A/C (OPTIONAL)')}
        keyboardType="number-pad"
        maxLength={4}
        value={draft.digits}
        onChangeText={(digits) => set({ digits })}
        error={wrong(draft.digits, isLast4(draft.digits), tr('Exactly four digits.'))}
      />
      <CashLine
        label={tr('The money came to me in cash')}
        amount={draft.amount}
        isCash={draft.isCash}
        onChange={(isCash) => set({ isCash })}
      />
      <ErrorNote message={problem} />
      {asking && body ? (
        <Confirm
          text={[
            trf(
              'Record {0} from {1} at {2} a year for {3} months, starting {4}? The amount, rate, term and start date can NEVER be changed after this.',
              formatPaise(body.principalPaise),
              body.lenderName,
              ratePercent(body.annualRateBps),
              body.tenureMonths,
              body.startDate,
            ),
            paid &&
              lastPaid &&
              trf(
                'Instalments already paid: {0}, the last of them on {1}.',
                paid.months ?? 0,
                lastPaid,
              ),
          ]
            .filter(Boolean)
            .join(' ')}
          confirmLabel={tr('Record loan')}
          busy={busy}
          onConfirm={() => void save()}
          onCancel={() => setAsking(false)}
        />
      ) : (
        <>
          {!body && (
            <Foot>{tr('Fill in the lender, the amount, the interest and the term first.')}</Foot>
          )}
          <Button label={tr('Record loan')} disabled={!body} onPress={() => setAsking(true)} />
          <Button label={tr('Cancel')} kind="ghost" onPress={onCancel} />
        </>
      )}
    </SheetScroll>
  )
}
